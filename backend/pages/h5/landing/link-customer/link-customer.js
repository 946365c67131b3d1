// How parents reach the customer service, which answers in WeChat. Only the Chinese app opens this page.
import {call} from '../../shared/app.js';
import {button, card, friend, make, onCdn, scene, showPage} from '../../shared/views.js';

const note = make('p.status');
note.role = 'status';

async function openCustomerService() {
  const isInstalled = await call('wechat', {function: 'isWXAppInstalled', args: []});
  if (isInstalled) return void (await call('launchMiniProgram', {uri: 'help'}));
  const {weChatAccount} = await (await fetch(onCdn('h5/contact.json'))).json();
  note.textContent = `这台设备上没有微信，请在手机微信里添加 ${weChatAccount}。`;
  note.scrollIntoView({block: 'center'});
}

showPage(
  '联系客服',
  scene(make('.words', make('strong', '需要帮忙吗？')), friend('rabbit_wave', 'left'), friend('owl_search', 'right')),
  make(
    'main',
    card('客服时间', make('p', '每天 9:00 到 21:00，老师在微信里回复您。')),
    card('这样问，解决得更快', make('p', '说说孩子的年级、在哪个页面，再发一张截图。')),
    make('footer', button('main', openCustomerService, '去微信找客服'), note),
  ),
);
