import React from 'react';
import {PageRoot} from '#/pages/PageRoot';
import {LandscapeGrowing} from './LandscapeGrowing';

/** How the kid gets on. Only the HD layout has this page. */
export const Growing = () => <PageRoot titleBar={null} landscapeView={<LandscapeGrowing />} />;
