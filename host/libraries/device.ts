import {Device} from '../page/Device';

type Page = Window & {device?: Device};
const page: Page = window.parent;

/** The phone of the device page. Without that page, as in Jest, the app's window creates its own. */
export const device = (page.device ??= new Device(() => window));
