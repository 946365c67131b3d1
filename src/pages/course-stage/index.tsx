import React from 'react';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {V8} from './V8';
import {V922} from './V922';

/** All levels of the course, to go on with the current one or to switch. */
export function CourseStage() {
  return UserExpGroupManager.getInstance().newCourseStageExpGroupSync() ? <V922 /> : <V8 />;
}
