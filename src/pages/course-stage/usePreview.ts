import {useRoute, type RouteProp} from '@react-navigation/native';
import type {RouteParams} from '#/data/routes';

/** Whether a new kid chooses the level to begin with. */
export const usePreview = () => useRoute<RouteProp<RouteParams, 'course-stage'>>().params?.previewLevel === true;
