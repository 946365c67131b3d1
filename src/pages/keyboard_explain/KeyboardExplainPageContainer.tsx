import React from 'react';
import {PageRoot} from '#/pages/PageRoot';

export function KeyboardExplainPageContainer() {
  return <PageRoot />;
}
