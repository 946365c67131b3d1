import React from 'react';
import {PageRoot} from '#/pages/PageRoot';

export function Debug1Page() {
  return <PageRoot />;
}
