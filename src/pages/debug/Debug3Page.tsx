import React from 'react';
import {PageRoot} from '#/pages/PageRoot';

export function Debug3Page() {
  return <PageRoot />;
}
