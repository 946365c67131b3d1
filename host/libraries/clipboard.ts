import {device} from './device';

/** The device page shows the text in its log. */
const Clipboard = {
  setString(text: string) {
    device.clipboard = text;
    device.note(`copies: ${text}`);
  },
  getString: async () => device.clipboard,
};
export default Clipboard;
