import {weakMapMemoize} from '@reduxjs/toolkit';
import {isHdMode} from '#/common/ScreenUtils';
import {landscapeRows} from '#/common/rules/home';
import {applyHomeLook, homeItemsOffset} from '#/common/screenRecords';
import type {CategoryNode, CourseTree} from '#/data/types/course';

/** The rows of the landscape home. Empty in the portrait layout, whose rows also depend on the kid's progress. */
export const hdHomeItemsSelector = weakMapMemoize((category: CategoryNode, tree: CourseTree) => {
  if (!isHdMode()) return [];
  applyHomeLook(false);
  return landscapeRows(category, tree, homeItemsOffset);
});
