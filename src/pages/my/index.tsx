import React from 'react';
import {wrapErrorBoundary} from '#/component/ErrorBoundary';
import {RootPage} from '#/component/RootPage';
import {MyPageView_landscape} from './Landscape';
import {MyPageView} from './Portrait';

const landscape = () => <MyPageView_landscape />;
const portrait = () => <MyPageView />;
const MyPage = () => <RootPage landscapeRender={landscape} portraitRender={portrait} />;

/** The parents' page: the current kid, and rows to reports, messages and settings. */
export const MyPageContainer = wrapErrorBoundary(MyPage);
