import React from 'react';
import {PageRoot} from '#/pages/PageRoot';

export function Debug2Page() {
  return <PageRoot />;
}
