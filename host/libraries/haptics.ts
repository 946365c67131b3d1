import {device} from './device';

/** A desk does not shake: each feedback leaves a mark on the device page. */
const trigger = (kind: string) => device.note(`vibrates: ${kind}`);

export default {trigger};
