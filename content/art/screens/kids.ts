// The form that adds a kid to the account.
import {head, type Mood, type Who} from '../cast';
import {g, type N} from '../kit';
import type {Picture} from '../render';
import {ribbon} from './finalTest';

const peeking = (who: Who, mood: Mood, x: number, tilt: number): N =>
  g(0, 0, [head(who, mood, tilt)], {x0: x - 60 * 0.4, y0: 0, sc: 0.4});

/** Friends behind a ribbon with a greeting. */
const name = (words: string): Picture => ({
  w: 214,
  h: 74,
  kids: [
    peeking('blue', 'happy', 57, -6),
    peeking('green', 'joy', 107, 0),
    peeking('orange', 'happy', 157, 6),
    g(0, 0, ribbon(words, 214, 46).kids, {y0: 29}),
  ],
});

export const kidPictures = {
  kid_name_zh: name('你好呀'),
  kid_name_en: name('Hello!'),
} satisfies Record<string, Picture>;
