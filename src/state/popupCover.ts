import {observable} from '#/common/observable';

/** Whether a popup of the queue covers the screen in front. */
export const popupCover = observable(false);

/** Number of open panels that cover it without being in the queue, such as the share sheet. */
export const openPanels = observable(0);

/** Number of mounted overlay hosts. On iOS, each later one belongs to a modal screen, which covers the earlier ones. */
export const overlayHosts = observable(0);
