import type {OnLessonClicked} from '#/pages/main/Utils';

/** Props that all rows of the path share. */
export type ExtraData = {onLessonClick?: OnLessonClicked; currentLevelId: number; headerHeight: number};
