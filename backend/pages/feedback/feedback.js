// The feedback service's page. It knows only the facts that the app has posted.
import {byLang, card, make, sendButton} from '../h5/shared/views.js';

const facts = JSON.parse(document.getElementById('facts').textContent);
document.documentElement.lang = navigator.language.startsWith('zh') ? 'zh' : 'en';

const labels = byLang(
  {
    openid: '用户编号',
    clientInfo: '设备',
    clientVersion: '应用版本',
    os: '系统',
    osVersion: '系统版本',
    netType: '网络',
    imei: '设备编号',
  },
  {
    openid: 'User',
    clientInfo: 'Device',
    clientVersion: 'App version',
    os: 'System',
    osVersion: 'System version',
    netType: 'Network',
    imei: 'Device ID',
  },
);

const text = Object.assign(make('textarea'), {
  maxLength: 2000,
  ariaLabel: byLang('您的反馈', 'Your feedback'),
  placeholder: byLang('遇到了什么问题？有什么建议？', 'What went wrong? What could be better?'),
  oninput: () => void (send.disabled = !text.value.trim()),
});

async function submit() {
  const reply = await fetch('/feedback/message', {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify({openid: String(facts.openid), text: text.value}),
  });
  if (!reply.ok) throw new Error(`Status ${reply.status}`);
  form.replaceChildren(
    make('h2', byLang('收到啦，谢谢您！', 'Thank you, we’ve got it!')),
    make('p', byLang('我们会尽快回复，请留意这里的消息。', 'We will reply soon. Look for our answer here.')),
  );
}
const failure = byLang('没有发出去，请再试一次', 'Not sent. Please try again');
const [status, send] = sendButton(byLang('发送', 'Send'), failure, submit);
send.disabled = true;

const avatar = Object.assign(make('img'), {src: facts.avatar, alt: ''});
const greeting = byLang(`您好，${facts.nickname || '家长'}`, `Hello, ${facts.nickname || 'there'}`);
const form = card(
  '',
  make(
    '.writer',
    facts.avatar && avatar,
    make('div', make('h2', greeting), make('p', byLang('请告诉我们发生了什么', 'Tell us what happened'))),
  ),
  text,
  status,
  send,
);
const rows = Object.entries(labels).flatMap(([name, label]) => [
  make('dt', label),
  make('dd', String(facts[name] || '–')),
]);

document.title = byLang('帮助与反馈', 'Help and feedback');
document.body.replaceChildren(
  make('main', form, card(byLang('随反馈一起发送', 'Sent with your message'), make('dl', rows))),
);
