import type {CourseNode} from '#/data/types/course';
import {openUnitDetail} from '#/pages/home/views/openUnitDetail';
import {AnalyticsModule} from '#/service/AnalyticsModule';

export function openUnit({course_id, course_type}: CourseNode) {
  AnalyticsModule.appClick({$element_name: 'unit-list-item-detail', course_id});
  openUnitDetail(course_id, {$element_content: course_type});
}
