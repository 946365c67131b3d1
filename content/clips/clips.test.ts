/** @jest-environment node */
import {inLanguage, svg} from '../art/kit';
import {skills} from '../questions/skills';
import {lessonOf} from './lessons';
import {linesOf} from './steps';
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
