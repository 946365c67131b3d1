import type {OnLessonClicked} from '#/pages/main/Utils';

/** What every row of the path is given. */
export type ExtraData = {onLessonClick?: OnLessonClicked; currentLevelId: number; headerHeight: number};
