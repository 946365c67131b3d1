import {settings} from '../../common/settings';
import {contactLinks} from '#/data/contactLinks';

/** What the contact page shows, and where it leads when it opens in no screen of its own. */
export const contact = {
  links: contactLinks,
  mailbox: settings.contactLinks.mailbox,
  weChatAccount: settings.contactLinks.weChatAccount,
};
