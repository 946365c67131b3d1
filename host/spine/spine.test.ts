import type {Skeleton} from '../../content/motion/spine/format';
import {parseAtlas} from './atlas';
import {fit, picturesOf} from './draw';
import {Track} from './Track';

const size = {width: 4, height: 4};
/** An arm of length 10 that points right from (0, 20), with a hand at its end. */
const skeleton: Skeleton = {
  skeleton: {x: -50, y: 0, width: 100, height: 100},
  bones: [{name: 'root'}, {name: 'arm', parent: 'root', y: 20}, {name: 'hand', parent: 'arm', x: 10}],
  slots: [{name: 'hand', bone: 'hand', attachment: 'open'}],
  skins: [
    {name: 'default', attachments: {hand: {open: size, fist: size}}},
    {name: 'winter', attachments: {hand: {open: {...size, path: 'mitten'}}}},
  ],
  animations: {
    raise: {
      bones: {arm: {rotate: [{}, {time: 1, angle: 90}], scale: [{curve: 'stepped'}, {time: 1, x: 2}]}},
      slots: {
        hand: {attachment: [{time: 0.6, name: 'fist'}], color: [{color: 'ffffffff'}, {time: 1, color: 'ffffff00'}]},
      },
    },
    push: {
      bones: {
        arm: {
          translate: [
            {curve: 0.5, c2: 0, c3: 1, c4: 1},
            {time: 2, x: 40},
          ],
        },
      },
    },
    empty: {},
  },
};

function play(name: string, loop = false) {
  const ends: string[] = [];
  const track = new Track(skeleton, ended => ends.push(ended));
  track.setAnimation(name, loop);
  /** In a view of 200 × 300 with 100 of padding on top. */
  function hand(skin = 'default') {
    const [{path, alpha, matrix}] = picturesOf(
      skeleton,
      track.pose(),
      skin,
      fit(skeleton, 200, 300, [100, 0, 0, 0]),
    ) as [ReturnType<typeof picturesOf>[number]];
    return [path, alpha, Math.round(matrix[4]), Math.round(matrix[5])];
  }
  return {track, ends, hand};
}

test.each([
  ['raise', 0, 'default', ['open', 1, 120, 260]],
  ['raise', 0.5, 'winter', ['mitten', 0.5, 114, 246]],
  ['raise', 3, 'winter', ['fist', 0, 100, 220]],
  ['push', 1, 'unknown', ['open', 1, 142, 260]],
])('"%s" after %s s in the skin "%s" puts the hand in its place', (name, seconds, skin, expected) => {
  const {track, hand} = play(name);
  track.advance(seconds);
  expect(hand(skin)).toEqual(expected);
});

test('an animation ends once, a loop after each round, and a replaced one never', () => {
  const endsAfter = (name: string, loop: boolean, steps: number[]) => {
    const {track, ends} = play(name, loop);
    return steps.map(seconds => (track.advance(seconds), ends.length));
  };
  expect(endsAfter('raise', false, [0.9, 0.2, 5])).toEqual([0, 1, 1]);
  expect(endsAfter('raise', true, [0.9, 0.2, 0.5, 0.5])).toEqual([0, 1, 1, 2]);
  expect(endsAfter('empty', false, [1, 1])).toEqual([1, 1]);

  const {track, ends, hand} = play('raise');
  track.advance(0.5);
  track.setAnimation('push', false);
  // The new animation takes over from the pose that it finds.
  expect(hand().slice(2)).toEqual([114, 246]);
  track.advance(2);
  expect([ends, hand().slice(2)]).toEqual([['push'], [200, 260]]);
  expect(() => track.setAnimation('constructor', false)).toThrow('no animation');
});

test('an atlas names regions on several sheets; one that cannot be drawn is refused', () => {
  const sheet = (file: string, region: string, rotate = false) =>
    `\r\n${file}\r\nsize: 64,64\r\n${region}\r\n  rotate: ${rotate}\r\n  xy: 2, 4\r\n  size: 8, 16\r\n`;
  const place = {x: 2, y: 4, width: 8, height: 16};
  expect(Object.fromEntries(parseAtlas(sheet('a.png', 'ear') + sheet('b.png', 'tail')))).toEqual({
    ear: {sheet: 'a.png', ...place},
    tail: {sheet: 'b.png', ...place},
  });
  expect(() => parseAtlas(sheet('a.png', 'ear', true))).toThrow('rotated');
  expect(() => parseAtlas('a.png\near')).toThrow('no place');
});
