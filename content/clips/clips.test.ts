/** @jest-environment node */
import {uniqBy} from 'es-toolkit';
import {inLanguage, type N, svg} from '../art/kit';
import {easyToHard} from '../questions/makeQuestion';
import {friends} from '../questions/makers/arithmetic/drawing';
import {goods} from '../questions/makers/arithmetic/shop';
import {textsIn} from '../questions/makers/shared/testing';
import {skills} from '../questions/skills';
import {things} from '../questions/things';
import {lessonOf} from './lessons';
import {linesOf} from './steps';
import {widthOf} from './writing';
import {clip, clipSeconds} from '.';

const textOf = (id: string, seconds: number) =>
  inLanguage(clip(id, seconds), 'en')
    .map(svg)
    .join('')
    .replace(/<[^>]+>/g, ' ');

test('every skill has a film that can be drawn at any time', () => {
  for (const id of skills.keys()) {
    const length = clipSeconds(id);
    for (const part of [0, 0.2, 0.45, 0.7, 1]) {
      const picture = clip(String(id), length * part)
        .map(svg)
        .join('');
      expect(picture).not.toMatch(/NaN|undefined|Infinity/);
    }
  }
  expect(clipSeconds('nothing')).toBe(0);
});

test('the board shows an answer only after its question was worked out', () => {
  // 611 lasts 75 s; its first sum is worked out until 17 s.
  const [sum] = lessonOf(skills.get(611)!);
  expect(textOf('611', 11)).toContain('?');
  expect(textOf('611', 11)).not.toMatch(new RegExp(`\\b${sum!.answer}\\b`));
  expect(textOf('611', 19)).toMatch(new RegExp(`\\b${sum!.answer}\\b`));
});

test('sums that are worked out in writing end with their answer', () => {
  for (const skill of skills.values()) {
    if (skill.maker !== '=' || skill.level < 6) continue;
    for (const {text = '', answer, show} of lessonOf(skill)) {
      if (!/^[^{÷]+=\(\)$/.test(text)) continue;
      expect(
        show(1)
          .map(svg)
          .join('')
          .replace(/<[^>]+>/g, ''),
      ).toContain(answer);
    }
  }
  expect(linesOf('40÷[(7-5)×2]').map(({text}) => text)).toEqual(['40÷[(7-5)×2]', '40÷[2×2]', '40÷4', '10']);
});

const drawn = (nodes: N[]) => nodes.map(svg).join('');
/** What a question's own sentence can name, with its drawing. */
const named: [name: RegExp, drawing: N[]][] = [
  ...things.map(({one, many, draw}): [RegExp, N[]] => [new RegExp(`\\b(${one.en}|${many.en})\\b`), draw]),
  ...goods.map(({en, many = `${en}s`, draw}): [RegExp, N[]] => [new RegExp(`\\b(${en}|${many})\\b`), draw]),
  ...friends.map(({name, face}): [RegExp, N[]] => [new RegExp(name.en), face]),
];

test('a film asks about what it shows, and nothing twice', () => {
  for (const skill of skills.values()) {
    const asked = lessonOf(skill);
    const own = easyToHard(skill.code, 12);
    for (const {ask, show} of asked) {
      const picture = drawn(show(1));
      const isOwn = own.some(question => question.ask.en === ask.en && picture.includes(drawn(question.show)));
      const missing = named.filter(([name, drawing]) => name.test(ask.en) && !picture.includes(drawn(drawing)));
      expect(isOwn ? [] : missing.map(() => `${skill.code}: ${ask.en}`)).toEqual([]);
    }
    expect(uniqBy(asked, ({ask, text, answer, show}) => text ?? ask.en + (answer ?? drawn(show(1))))).toEqual(asked);
  }
});

test.each([1212, 1331, 1413])('%d: a film explains more than one kind of question', code => {
  expect(new Set(lessonOf(skills.get(code)!).map(({ask}) => ask.en.replace(/\d+/g, ''))).size).toBeGreaterThan(1);
});

test.each([
  ['111', 3],
  ['211', 7],
  ['422', 9],
  ['423', 10],
])('the cover of %s shows the number of its title', (id, number) => {
  expect(textOf(id, 0).match(/\d+/g)).toContain(String(number));
});

test.each([721, 722, 723])('%d: a number line names each number once, with room between them', code => {
  for (const {show} of lessonOf(skills.get(code)!)) {
    const labels = textsIn(show(1)).filter(({words}) => /^\d+$/.test(words));
    const gaps = labels.slice(1).map(({x, words, size}, i) => {
      const before = labels[i]!;
      return x - before.x - (widthOf(words) * size + widthOf(before.words) * before.size) / 2;
    });
    expect(Math.min(...gaps)).toBeGreaterThan(1);
  }
});
