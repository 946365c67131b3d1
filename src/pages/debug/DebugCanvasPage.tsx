import React from 'react';
import {PageRoot} from '#/pages/PageRoot';

export function DebugCanvasPage() {
  return <PageRoot />;
}
