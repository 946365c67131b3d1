import React from 'react';
import {colors} from '#/common/theme';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {PageRoot} from './PageRoot';

/** For a screen whose parameters name nothing that can be shown. */
export const EmptyPage = () => (
  <PageRoot style={{backgroundColor: colors.paper}}>
    <ListEmptyComponent />
  </PageRoot>
);
