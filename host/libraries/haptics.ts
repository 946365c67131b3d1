import {device} from './device';

/** A computer cannot vibrate, so each feedback is noted on the device page. */
const trigger = (kind: string) => device.note(`vibrates: ${kind}`);

export default {trigger};
