import React from 'react';
import {PageRoot} from '#/pages/PageRoot';

export function NovicePageContainer() {
  return <PageRoot />;
}
