import {call} from '../../shared/app.js';
import {byLang, card, friend, link, make, onCdn, openDocument, scene} from '../../shared/views.js';

const {links, mailbox, weChatAccount} = await (await fetch(onCdn('h5/contact.json'))).json();

/** Only the app's contact screen receives the keys that the page posts to its own window. It replaces `postMessage`. */
const isOnContactScreen = () => !/\[native code]/.test(String(window.postMessage));

const copied = make('p.copied');
copied.role = 'status';

/** On the common web page, these actions replace the contact screen's. */
const actions = {
  async Copy() {
    await navigator.clipboard.writeText(weChatAccount);
    copied.textContent = byLang('已复制微信号', 'WeChat ID copied');
  },
  Privacy: () => openDocument('privacy'),
  Terms: () => openDocument('terms'),
};
const openOutside = url => call('urlNavigationService', {function: 'linkingOpenUrl', args: [{url}]});

function choose(key) {
  if (isOnContactScreen()) window.postMessage(key, '*');
  else void (actions[key] ? actions[key]() : openOutside(links[key]));
}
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
    card(
      byLang('和我们聊聊', 'Talk to us'),
      row('mail', 'Email', ['发邮件', 'Write an email'], [mailbox, mailbox]),
      row('login', 'Copy', ['复制客服微信号', 'Copy our WeChat ID'], [weChatAccount, weChatAccount]),
      row('chat', 'Wechat', ['打开微信', 'Open WeChat'], ['粘贴微信号，添加客服', 'Paste the ID to add us']),
      copied,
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
