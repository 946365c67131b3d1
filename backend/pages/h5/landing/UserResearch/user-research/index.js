// Questions for parents, one a step. The back key leads through the steps, so the page keeps it while one is open.
import {call, closePage, operations, post} from '../../../shared/app.js';
import {button, byLang, card, friend, make, scene, sendButton, takeLanguage} from '../../../shared/views.js';

await takeLanguage();
document.title = byLang('家长调研', 'Parent survey');

/** Each with its answers; the last one is open. */
const questions = byLang(
  [
    ['谁常陪孩子学习？', '妈妈', '爸爸', '爷爷奶奶', '孩子自己学'],
    ['孩子一般什么时候学？', '上学前', '放学后', '睡觉前', '周末'],
    ['您最希望孩子得到什么？', '喜欢数学', '算得又快又准', '会动脑筋', '跟上学校进度'],
    ['还有什么想告诉我们的？'],
  ],
  [
    ['Who learns with your child?', 'Mum', 'Dad', 'A grandparent', 'No one, usually'],
    ['When does your child learn?', 'Before school', 'After school', 'At bedtime', 'At the weekend'],
    ['What matters most to you?', 'Fun with maths', 'Quick, accurate sums', 'Thinking skills', 'Keeping up at school'],
    ['What else would you like to tell us?'],
  ],
);
const answers = {};

function show(picture, step, ...children) {
  document.body.replaceChildren(scene(friend(picture, 'middle')), make('main', ...children));
  scrollTo(0, 0);
  operations.onBack = () => void (step > 0 && open(step - 1));
  void call('setWebHandleBack', {isWebHandleBack: step > 0});
}

function welcome() {
  const text = byLang(
    '四个小问题，一分钟就好。您的回答会帮助我们把课程做得更好。',
    'Four short questions, one minute. Your answers help us make better lessons.',
  );
  const start = button('main', () => open(1), byLang('开始', 'Start'));
  show('rabbit_wave', 0, card(byLang('想听听您的想法', 'We’d love to hear from you'), make('p', text)), start);
}

function thank() {
  const text = byLang('我们会认真阅读每一份回答。', 'We read every answer.');
  const close = button('main', closePage, byLang('完成', 'Done'));
  show('rabbit_cheer', 0, card(byLang('谢谢您！', 'Thank you!'), make('p', text)), close);
}

function lastAnswer(question) {
  const input = Object.assign(make('textarea'), {
    value: answers[question] ?? '',
    maxLength: 500,
    ariaLabel: question,
    placeholder: byLang('可以不填', 'You can leave this empty'),
    oninput: () => void (answers[question] = input.value),
  });
  async function send() {
    await post('submit_research', {answers});
    thank();
  }
  const failure = byLang('网络开小差了，再试一次吧', 'No connection. Please try again');
  return [input, ...sendButton(byLang('提交', 'Send'), failure, send)];
}

/** Step 0 is the welcome, each later one a question. */
function open(step) {
  if (step === 0) return welcome();
  const [question, ...options] = questions[step - 1];
  function choose(answer) {
    answers[question] = answer;
    open(step + 1);
  }
  const bar = make('.step', make('i'));
  bar.firstChild.style.width = `${(100 * step) / questions.length}%`;
  const choices = options.map(answer =>
    button(answers[question] === answer ? 'option.chosen' : 'option', () => choose(answer), answer),
  );
  return show('owl_search', step, card('', bar, make('h2', question), choices.length ? choices : lastAnswer(question)));
}

welcome();
