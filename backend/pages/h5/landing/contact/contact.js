import {call} from '../../shared/app.js';
import {byLang, card, friend, link, make, onCdn, openDocument, scene} from '../../shared/views.js';

const {links, mailbox, weChatAccount} = await (await fetch(onCdn('h5/contact.json'))).json();

/** Only the app's contact screen receives the keys that the page posts to its own window. It replaces `postMessage`. */
const isOnContactScreen = () => !/\[native code]/.test(String(window.postMessage));

const status = make('p.status');
status.role = 'status';

const openOutside = url => call('urlNavigationService', {function: 'linkingOpenUrl', args: [{url}]});

/** On the common web page, these actions replace the contact screen's. */
const actions = {
  async Copy() {
    await navigator.clipboard.writeText(weChatAccount);
    status.textContent = byLang('已复制微信号', 'WeChat ID copied');
  },
  /** The English app cannot tell whether WeChat is installed. */
  Wechat() {
    status.textContent = byLang(
      `微信没有打开？请在手机微信里添加 ${weChatAccount}`,
      `WeChat did not open? On your phone, add ${weChatAccount}`,
    );
    return openOutside(links.Wechat);
  },
  Privacy: () => openDocument('privacy'),
  Terms: () => openDocument('terms'),
};

function choose(key) {
  if (isOnContactScreen()) window.postMessage(key, '*');
  else void (actions[key] ? actions[key]() : openOutside(links[key]));
}

/** For "Delete account" in the English settings. The Chinese app has a screen for it. */
const deletion = () =>
  card(
    'Delete your account',
    make('p', `Write to ${mailbox} from the email address of your account and ask us to delete it.`),
    make('p', 'Your children’s progress, coins and badges are deleted with it, and cannot be restored.'),
  );

const row = (sign, key, title, note) => link(sign, () => choose(key), title, note);

document.body.replaceChildren(
  scene(
    make(
      '.words',
      make('strong', byLang('有什么可以帮您？', 'How can we help?')),
      make('p', byLang('每一条消息，我们都会认真回复', 'We read and answer every message')),
    ),
    friend('rabbit_wave', 'left'),
    friend('owl_search', 'right'),
  ),
  make(
    'main',
    location.search.includes('delete') && deletion(),
    card(
      byLang('和我们聊聊', 'Talk to us'),
      row('mail', 'Email', ['发邮件', 'Write an email'], [mailbox, mailbox]),
      row('login', 'Copy', ['复制客服微信号', 'Copy our WeChat ID'], [weChatAccount, weChatAccount]),
      row('chat', 'Wechat', ['打开微信', 'Open WeChat'], ['粘贴微信号，添加客服', 'Paste the ID to add us']),
      status,
    ),
    card(
      byLang('了解更多', 'Find out more'),
      row('site', 'Website', ['官方网站', 'Our website']),
      row('community', 'Facebook', ['Facebook 主页', 'Our Facebook page']),
      row('seal', 'Kidsafeseal', ['kidSAFE 认证', 'kidSAFE certificate']),
      row('privacy', 'Privacy', ['隐私政策', 'Privacy Policy']),
      row('terms', 'Terms', ['用户协议', 'Terms of Service']),
    ),
  ),
);
