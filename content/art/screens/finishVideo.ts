// After a video: the stars and coins that it brought, and the buttons that lead on.
import {C, el, g, rc, shade, type N} from '../kit';
import {rays} from '../medals';
import {btn, coin, glyph, spark, star} from '../parts';
import type {Picture} from '../render';

/** Dark enough for white letters of this size. */
const NEXT = '#f78a12';

/** The pressed button's face lies lower, so that little of its edge shows. */
function button(w: number, h: number, colour: string, kids: N[] = [], isPressed = false): Picture {
  const face = btn(w, isPressed ? h - 4 : h, colour, isPressed ? 2 : 6);
  return {w, h, kids: [g(0, 0, [...face, ...kids], isPressed ? {y0: 4} : {})]};
}
const again = (w: number, h: number, isPressed = false) =>
  button(w, h, C.sky, [glyph('refresh', w / 2, (h - 6) / 2 + (isPressed ? 1 : 0), h * 0.52, C.white)], isPressed);

const bigStar = (face: string, edge: string, shine: number): Picture => ({
  w: 84,
  h: 84,
  kids: [star(42, 48, 34, edge), star(42, 43, 34, face), el(31, 30, 6, 4, C.white, {o: shine})],
});

export const finishVideoPictures = {
  finish_next: button(180, 56, NEXT),
  finish_replay: again(73, 56),
  finish_next_part: button(180, 60, NEXT),
  finish_next_part_pressed: button(180, 60, NEXT, [], true),
  finish_replay_part: again(95, 60),
  finish_replay_part_pressed: again(95, 60, true),

  finish_star: bigStar(C.yellow, '#f0a114', 0.7),
  finish_star_missing: bigStar('#8a76f0', shade('#8a76f0'), 0.15),
  finish_coin: {w: 30, h: 30, kids: coin(15, 14.4, 14)},
  /** Light that falls from the stars into their card. */
  finish_party: {
    w: 420,
    h: 280,
    kids: [
      g(0, 0, rays(C.white, 300), {x0: 210, y0: 6, o: 0.09}),
      ...[54, 366].flatMap((x, i) => [
        star(x, 92 + i * 26, 9, i ? C.pink : C.yellow),
        spark(x + (i ? 12 : 20), 140 - i * 78, 10, i ? C.yellow : C.white),
        g(x, 170, [rc(x - 8, 166, 17, 8, 4, i ? C.green : C.blue)], {rot: i ? 40 : -35}),
      ]),
    ],
  },

  /** Knob of the video's bar. */
  video_thumb: {
    w: 28,
    h: 28,
    kids: [el(14, 15, 13, 13, C.yellowEdge), el(14, 13.6, 13, 12.6, C.white), star(14, 14, 6, C.yellow)],
  },
  video_skip: {w: 26, h: 26, kids: [rc(0, 0, 26, 26, 13, C.white, {o: 0.22}), glyph('next', 13.6, 13, 17, C.white)]},
} satisfies Record<string, Picture>;
