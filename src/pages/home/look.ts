import {FIRST_DEMO_LEVEL} from '#/common/Constants';
import {byLang} from '#/utils';

/** Width of the cards and the level bar, in design units. */
export const PATH_WIDTH = 335;

/** "第 3 单元"; the units of a demo level have no numbers. */
export const unitNumber = (levelId: number, index: number) =>
  levelId < FIRST_DEMO_LEVEL ? byLang(`第 ${index + 1} 单元`, `Unit ${index + 1}`) : '';
