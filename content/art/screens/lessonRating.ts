// The rating of a lesson, and the invitation to the survey.
import {cast, hand, head, type Mood} from '../cast';
import {put} from '../items';
import {C, el, ln, mix, rc, sh, shade} from '../kit';
import {glyph, spark, star} from '../parts';
import type {Picture} from '../render';
import {gift} from './banners';

const ASKING = 128;
const {x, y} = hand(ASKING);

/** The disc makes the white head visible on a white background. */
const answer = (mood: Mood, w = 40): Picture => {
  const radius = w / 2;
  const size = w / 128;
  const middle = 50 - radius;
  return {
    w,
    h: 50,
    kids: [
      el(radius, middle, radius, radius, mix(C.sky, C.white, 0.6)),
      put(radius - 60 * size, middle - 47 * size, [head('rabbit', mood)], size),
    ],
  };
};

export const lessonRatingPictures = {
  rabbit_dislike_very: answer('cry'),
  rabbit_dislike: answer('sad'),
  rabbit_commonly: answer('calm'),
  rabbit_like: answer('happy'),
  rabbit_like_very: answer('joy', 46),
  /** Reaches over the edge of its band, so its feet are not cut. */
  rating_rabbit: {
    w: 113,
    h: 118,
    kids: [
      star(96, 24, 8, C.white),
      spark(12, 42, 6, C.white),
      put(
        24,
        6,
        [
          cast('rabbit', 'joy', ASKING, 24, 4),
          // A card with a heart to choose from.
          put(
            x - 6,
            y - 12,
            [
              rc(-17, -20, 34, 42, 7, shade(C.white, 0.12)),
              rc(-17, -22, 34, 42, 7, C.white),
              sh('M0 12C-15 1 -12 -11 -5 -11Q-1 -11 0 -6Q1 -11 5 -11C12 -11 15 1 0 12Z', C.red),
            ],
            0.9,
            -10,
          ),
        ],
        0.59,
      ),
    ],
  },
  rating_selected: {w: 25, h: 25, kids: [el(12.5, 12.5, 11.5, 11.5, C.yellow), glyph('tick', 12.5, 12.7, 16, C.white)]},
  rating_not_select: {w: 25, h: 25, kids: [el(12.5, 12.5, 10.7, 10.7, C.white, {s: C.line, w: 1.6})]},
  close_cross: {w: 14, h: 14, kids: [ln('M2.2 2.2L11.8 11.8M11.8 2.2L2.2 11.8', C.ink, 2.2)]},
  survey_gift: {
    w: 92,
    h: 60,
    kids: [spark(12, 22, 7, C.yellow), star(80, 18, 7, C.yellow), put(6.4, -6.5, [...gift.box, ...gift.lid], 1.1)],
  },
} satisfies Record<string, Picture>;
