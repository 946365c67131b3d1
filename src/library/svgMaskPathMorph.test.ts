import {firstPath, svgMaskPathMorph} from './svgMaskPathMorph';

const canvas = {x: 375, y: 667};
const tab = {canvas, position: {x: 82, y: 614}, size: {x: 60, y: 53}, borderRadius: 15};
const morph = (animation: number, previousPath: string, to: Parameters<typeof svgMaskPathMorph>[0]['to']) =>
  svgMaskPathMorph({animation, previousPath, to});

test('the hole goes from the middle to the target, and from there to the next one', () => {
  const start = firstPath(canvas);
  expect(start).toMatch(/^M0,0H375V667H0V0ZM187.5,333.5H188.5a/);
  expect(morph(0, start, tab)).toBe(start);

  const over = morph(1, start, tab);
  expect(over).toBe(
    'M0,0H375V667H0V0ZM97,614H127a15,15 0 0 1 15,15V652a15,15 0 0 1 -15,15H97a15,15 0 0 1 -15,-15V629a15,15 0 0 1 15,-15Z',
  );
  // Halfway to a target 100 further left and 40 larger, without round corners.
  const next = {...tab, position: {x: -18, y: 614}, size: {x: 100, y: 93}, borderRadius: 0};
  expect(morph(0.5, over, next)).toContain('M39.5,614H104.5a7.5,7.5 ');
});

test.each([
  ['an offset on each side', {maskOffset: 5, borderRadius: 0}, 'M77,609H147a0,0 '],
  ['corners of their own', {borderRadiusObject: {topLeft: 4}}, 'M86,614H127a15,15 '],
  ['a circle around the longer side', {shape: 'circle'}, 'M112,610.5H112a30,30 '],
] as const)('the hole can have %s', (_, form, text) => {
  expect(morph(1, firstPath(canvas), {...tab, ...form})).toContain(text);
});

test('an elastic animation never gives the hole a negative size', () => {
  const point = {...tab, position: {x: 112, y: 614}, size: {x: 0, y: 0}, borderRadius: 0};
  expect(morph(1.2, morph(1, firstPath(canvas), tab), point)).toContain('H118a0,0 0 0 1 0,0V614a');
});
