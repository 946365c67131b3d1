// A frame can only be controlled if its page has the app's origin. So the backend serves both the survey service's
// pages and those that ship with the app. The app sees the survey's pages under their real host, and its own as files.
import {settings} from '../../common/settings';
import {address as fileAddress} from './files';

const foreign = () => `https://${settings.surveyHost}/`;
const served = () => `${location.origin}/https-outside/`;
const move = (address: string, from: string, to: string) =>
  address.startsWith(from) ? to + address.slice(from.length) : address;

const SHIPPED = 'file:///android_asset/';
export const isFile = (address: string) => address.startsWith('file:');

/** Where the frame finds a page. */
export const servedAddress = (address: string) =>
  isFile(address) ? location.origin + fileAddress(address) : move(address, foreign(), served());
/** The address of the frame as it is reported to the app. */
export const reportedAddress = (address: string) =>
  move(move(address, `${location.origin}${fileAddress(SHIPPED)}`, SHIPPED), served(), foreign());
