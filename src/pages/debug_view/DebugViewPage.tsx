/*
 * Shows the animation test page as the whole debug view.
 */
import React from 'react';
import {AnimationTestPage} from './sub_pages/AnimationTestPage';

export const DebugViewPage = () => <AnimationTestPage />;
