import {settings} from '../../common/settings';

const {website, mailbox, facebook, kidSafeSeal} = settings.contactLinks;

/** Where the contact page leads outside the app, by the key that it posts. */
export const contactLinks = {
  Website: website,
  Email: `mailto:${mailbox}`,
  Facebook: `${facebook}/ZavazEdev/`,
  Wechat: 'weixin://',
  Kidsafeseal: `${kidSafeSeal}/certifiedproducts/tibbo_math_app.html`,
};
