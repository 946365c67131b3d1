import type {SectionInfo} from '#/data/types/practice';
import {Strings} from '#/resource/Strings';

/** How many problem sets a practice section has, and for whom it is. */
export const skillCount = ({children, academicStage = ''}: Pick<SectionInfo, 'children' | 'academicStage'>) =>
  `${Strings.formatString(Strings.skill, children.length, children.length === 1 ? '' : 's')}| ${academicStage}`;
