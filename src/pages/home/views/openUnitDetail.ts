import type {RouteParams} from '#/data/routes';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';

/** Opens the details of a unit over the home. */
export const openUnitDetail = (course_id: number, params?: RouteParams['course-detail']['sensorsdataparams']) =>
  readyNavigator()?.navigate('course-detail', {
    id: course_id,
    presentation: 'containedTransparentModal',
    animation: 'fade',
    sensorsdataparams: {course_id, ...params},
  });
