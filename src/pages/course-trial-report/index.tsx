import React from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import type {RouteParams} from '#/data/routes';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DesignA} from './DesignA';
import {DesignB} from './DesignB';

/** How the kid did in experience lessons. An experiment chooses the design. */
export function CourseTrialReport() {
  const {params} = useRoute<RouteProp<Partial<RouteParams>, 'course-trial-report'>>();
  const Design = UserExpGroupManager.getInstance().checkOldTrialReportSync() ? DesignA : DesignB;
  return <Design lesson_id_list={params?.lesson_id_list} isCloseFrontPage={Boolean(params?.isCloseFrontPage)} />;
}
