import React from 'react';
import {PageRoot} from '#/pages/PageRoot';
import {LandscapeReport} from './LandscapeReport';
import {PortraitReport} from './PortraitReport';

/** The kid's recent study reports. */
export const Report = () => (
  <PageRoot titleBar={null} landscapeView={<LandscapeReport />} portraitView={<PortraitReport />} />
);
