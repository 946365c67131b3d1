// A page of the survey service. The app's bridge does not answer it, so it only has the data in its address.
import {button, byLang, card, friend, make, scene} from '../https-cdn/h5/shared/views.js';

const query = new URLSearchParams(location.search);
document.documentElement.lang = query.get('lang') ?? 'zh';

const questions = byLang(
  [
    ['孩子多久学习一次？', '每天', '每周几次', '偶尔'],
    ['课程的难度合适吗？', '偏简单', '正合适', '偏难'],
    ['孩子最喜欢什么？', '闯关课程', '思维游戏', '收集奖牌'],
  ],
  [
    ['How often does your child learn?', 'Every day', 'A few times a week', 'Now and then'],
    ['How hard are the lessons?', 'Too easy', 'Just right', 'Too hard'],
    ['What does your child like best?', 'The lessons', 'The puzzle games', 'Winning medals'],
  ],
);
const participant = `${byLang('问卷编号：', 'Participant: ')}${query.get('openid') ?? '–'}`;

function show(picture, content) {
  document.body.replaceChildren(scene(friend(picture, 'middle')), make('main', content, make('p.note', participant)));
}

function thank() {
  const words = make('p', byLang('我们会认真阅读每一份回答。', 'We read every answer.'));
  show('rabbit_cheer', card(byLang('谢谢您的参与！', 'Thank you for taking part!'), words));
}

function ask(step) {
  if (step === questions.length) return thank();
  const [question, ...answers] = questions[step];
  const options = answers.map(answer => button('option', () => ask(step + 1), answer));
  return show('rabbit_wave', card(question, make('p', `${step + 1} / ${questions.length}`), options));
}

ask(0);
