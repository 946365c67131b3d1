import type {SectionInfo} from '#/data/types/practice';
import {Strings} from '#/resource/Strings';

/** Number of problem sets and academic stage of a practice section. */
export const skillCount = ({children, academicStage = ''}: Pick<SectionInfo, 'children' | 'academicStage'>) =>
  `${Strings.formatString(Strings.skill, children.length, children.length === 1 ? '' : 's')}| ${academicStage}`;
