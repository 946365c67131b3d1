import {C, rc, tx} from '../../../art/kit';
import type {Random} from '../../Random';
import {dot, paintAt, pale, sheet} from '../arithmetic/drawing';
import type {Draft} from '../Maker';
import {byKeys} from '../shared/answering';
import {mistakeCards} from '../shared/options';
import {ground} from '../shared/pictures';

const subjects = [
  {zh: '数学课', en: 'Maths'},
  {zh: '音乐课', en: 'Music'},
  {zh: '美术课', en: 'Art'},
  {zh: '体育课', en: 'PE'},
  {zh: '阅读课', en: 'Reading'},
  {zh: '科学课', en: 'Science'},
];
const clock = (minutes: number) => `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`;

/** Four lessons of a morning, with breaks between them. */
export function timetable(random: Random): Draft {
  let now = 8 * 60 + random.pick([0, 10, 20, 30]);
  const lessons = random
    .shuffled(subjects)
    .slice(0, 4)
    .map(name => {
      const [start, end] = [now, now + random.pick([30, 35, 40, 45])];
      now = end + random.pick([5, 10, 15, 20]);
      return {name, start, end};
    });
  const show = [
    ground(random),
    sheet({x: 12, y: 10, w: 296, h: 180}),
    rc(12, 10, 296, 34, 12, pale(C.sky)),
    tx({zh: '课程', en: 'Lesson'}, 46, 27, 16, C.ink, 'start'),
    tx({zh: '开始', en: 'Starts'}, 184, 27, 16),
    tx({zh: '结束', en: 'Ends'}, 264, 27, 16),
    ...lessons.flatMap(({name, start, end}, i) => {
      const y = 63 + 35.5 * i;
      return [
        ...(i % 2 ? [rc(18, y - 16, 284, 32, 8, C.cloud)] : []),
        dot(32, y, 6, paintAt(i + 1)),
        tx(name, 46, y, 18, C.ink, 'start'),
        tx(clock(start), 184, y, 19),
        tx(clock(end), 264, y, 19),
      ];
    }),
  ];
  const form = random.whole(0, 4);
  const index = random.whole(0, form === 4 ? 2 : 3);
  const {name, start, end} = lessons[index]!;
  const common = {text: '', show, size: form + 4 * random.part()};
  if (form < 2) {
    const times = random.shuffled(lessons.flatMap(lesson => [lesson.start, lesson.end]));
    return {
      ...common,
      ask: {zh: `${name.zh}什么时候${form ? '结束' : '开始'}？`, en: `When does ${name.en} ${form ? 'end' : 'start'}?`},
      by: 'choice',
      ...mistakeCards(random, clock(form ? end : start), [form ? start : end, ...times].map(clock)),
    };
  }
  if (form === 2) {
    const time = clock(start + 5 * random.whole(1, 5));
    return {
      ...common,
      ask: {zh: `${time}正在上什么课？`, en: `Which lesson is on at ${time}?`},
      by: 'choice',
      answer: name.en,
      options: lessons.map(lesson => ({value: lesson.name.en, label: lesson.name})),
    };
  }
  return {
    ...common,
    ask:
      form === 3
        ? {zh: `${name.zh}上了多少分钟？`, en: `How many minutes does ${name.en} last?`}
        : {zh: `${name.zh}下课后休息多少分钟？`, en: `How many minutes is the break after ${name.en}?`},
    ...byKeys(random, form === 3 ? end - start : lessons[index + 1]!.start - end, [], {step: 5}),
    unit: {zh: '分钟', en: 'min'},
  };
}
