import {settings} from '../../common/settings';
import {contactLinks} from '#/data/contactLinks';

/** What the contact page shows, and the links that it opens itself when it is not on the app's contact screen. */
export const contact = {
  links: contactLinks,
  mailbox: settings.contactLinks.mailbox,
  weChatAccount: settings.contactLinks.weChatAccount,
};
