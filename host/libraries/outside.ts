// A frame can only work with pages of its own origin, so the backend serves the survey service's pages too. The app
// sees them under their foreign host alone.
import {settings} from '../../common/settings';

const foreign = () => `https://${settings.surveyHost}/`;
const served = () => `${location.origin}/https-outside/`;
const move = (address: string, from: string, to: string) =>
  address.startsWith(from) ? to + address.slice(from.length) : address;

/** Where the frame finds a page. */
export const servedAddress = (address: string) => move(address, foreign(), served());
/** What the app is told of the frame's address. */
export const reportedAddress = (address: string) => move(address, served(), foreign());
