import {observable} from '#/common/observable';

/** Whether a popup of the queue covers the screen in front. */
export const popupCover = observable(false);
