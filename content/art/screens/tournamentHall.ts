// The hall in which tournaments are held, on tablets. It lies on the page's colour.
import {C, el, round, sh, type N} from '../kit';
import {spark} from '../parts';
import type {Picture} from '../render';

const [W, H] = [1067, 667];

const beam = (x: number, to: number, wide: number): N =>
  sh(`M${x - 12} -10L${to - wide} ${H}H${to + wide}L${x + 12} -10Z`, C.white, {o: 0.07});

/** In the middle the stars are faint, because cards and lists cover it. */
const stars = Array.from({length: 46}, (_, i) => {
  const [x, y] = [round(10 + (W - 20) * ((0.11 + i * 0.7549) % 1)), round(12 + H * 0.84 * ((0.04 + i * 0.5698) % 1))];
  const isAside = x < 70 || x > W - 70;
  return isAside && i % 2 ? spark(x, y, 8, i % 4 > 1 ? C.mist : C.yellow) : el(x, y, 2, 2, C.white, {o: 0.4});
});

export const hallPictures = {
  tournament_stage: {
    w: W,
    h: H,
    kids: [
      beam(90, 380, 150),
      beam(W - 90, W - 380, 150),
      beam(330, 120, 110),
      beam(W - 330, W - 120, 110),
      el(W / 2, H + 60, 760, 190, C.violet, {o: 0.28}),
      el(W / 2, H + 80, 620, 150, C.lilac, {o: 0.4}),
      ...stars,
    ],
  },
} satisfies Record<string, Picture>;
