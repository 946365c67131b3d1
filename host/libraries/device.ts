import {Device} from '../page/Device';

type Page = Window & {device?: Device};
const page: Page = window.parent;

/** The phone that the device page holds. Without a page around, as in Jest, the app's window holds one of its own. */
export const device = (page.device ??= new Device(() => window));
