// The daily greeting: its weekdays, the light behind the character, and the characters as still pictures.
import {range} from 'es-toolkit';
import {cast, type Who} from '../cast';
import {cloudSeat, goldStar} from '../greeting';
import {put} from '../items';
import {C, el, g, shade} from '../kit';
import {letter, widthOf} from '../letter';
import {rays} from '../medals';
import {btn, spark} from '../parts';
import type {Picture} from '../render';

/** White letters with a darker rim on a button of the day's colour. */
function weekday(words: string, colour: string): Picture {
  // Dividing 124 by the width at size 1 gives the largest size that fits. A word 5 wide at size 1
  // gets 24.8, and one 4 wide stays at the cap of 30.
  const size = Math.min(30, 124 / widthOf(words, 1));
  const word = letter(words, 84, 25 + size * 0.35, size, C.white);
  // A copy, so that word itself gets no rim. It is painted first and 0.8 lower; the plain word
  // then covers the inner half of the stroke, which would otherwise thin the letters.
  const outlined = Object.assign({}, word, {s: shade(colour, 0.5), w: 4.5});
  return {
    w: 168,
    h: 56,
    kids: [...btn(168, 56, colour), g(0, 0, [outlined], {y0: 0.8}), word],
  };
}

const days = {
  sunday: ['星期日', 'Sunday', C.red],
  monday: ['星期一', 'Monday', C.sky],
  tuesday: ['星期二', 'Tuesday', '#1fc487'],
  wednesday: ['星期三', 'Wednesday', C.orange],
  thursday: ['星期四', 'Thursday', C.lilac],
  friday: ['星期五', 'Friday', '#ff6f9a'],
  saturday: ['星期六', 'Saturday', '#14b8d6'],
} as const;
/**
 * The names join key and language, as in sunday_zh. They are built at run time, so the compiler
 * can't check them one by one.
 */
const weekdays = Object.fromEntries(
  Object.entries(days).flatMap(([day, [zh, en, colour]]) => [
    [`${day}_zh`, weekday(zh, colour)],
    [`${day}_en`, weekday(en, colour)],
  ]),
);

/** In the box of the animated figure. */
const still = (who: Who): Picture => ({
  w: 270,
  h: 280,
  kids: [
    put(75, 62, [cloudSeat, cast(who, 'joy', 150, 30, 5)]),
    put(30, 120, goldStar, 1.2, -14),
    put(242, 84, goldStar, 1, 12),
  ],
});

/**
 * In the light, ten discs with radii from 126 down to 54 overlap, so their faint 0.035 adds up to
 * about 0.3 in the middle.
 */
export const greetingPictures = {
  ...weekdays,
  greeting_light: {
    w: 300,
    h: 300,
    kids: [
      ...range(10).map(i => el(150, 150, 126 - i * 8, 126 - i * 8, C.mist, {o: 0.035})),
      put(150, 150, [g(0, 0, rays(C.white, 146), {o: 0.07})]),
      ...range(7).map(i =>
        g(150, 150, [spark(150, 14 + (i % 3) * 13, 3.5 + (i % 2) * 2, i % 2 ? C.yellow : C.white)], {rot: i * 51}),
      ),
    ],
  },
  greeter_rabbit: still('rabbit'),
  greeter_blue: still('blue'),
  greeter_green: still('green'),
  greeter_red: still('red'),
  greeter_orange: still('orange'),
} satisfies Record<string, Picture>;
