// Around the film that brings the new courses: stars, and soft hills in two corners of the night.
import {C, el, g, mix, round, sh, shade} from '../kit';
import {letter, widthOf} from '../letter';
import {btn, spark} from '../parts';
import type {Picture} from '../render';

const NIGHT = '#523cb9';

export const upgradePictures = {
  upgrade_bg_t_r: {
    w: 213.5,
    h: 46.5,
    kids: [
      sh('M0 0C24 34 66 10 96 26C126 42 150 46 174 34C194 24 204 30 213.5 40V0Z', mix(NIGHT, C.lilac, 0.3)),
      sh('M78 0C98 20 128 8 150 18C172 28 194 14 213.5 22V0Z', mix(NIGHT, C.lilac, 0.55)),
    ],
  },
  upgrade_bg_b_r: {
    w: 170,
    h: 130,
    kids: [
      sh('M0 130C20 88 56 92 84 70C112 48 136 8 170 0V130Z', mix(NIGHT, '#2c1f78', 0.28)),
      sh('M54 130C72 104 96 106 118 88C138 72 152 62 170 60V130Z', mix(NIGHT, '#2c1f78', 0.5)),
      spark(140, 104, 7, C.mist),
    ],
  },
  upgrade_stars: {
    w: 549.5,
    h: 555,
    kids: [
      el(380, 130, 210, 170, C.lilac, {o: 0.1}),
      el(380, 130, 140, 112, C.lilac, {o: 0.12}),
      ...Array.from({length: 64}, (_, i) => {
        const [x, y] = [round(549 * ((0.21 + i * 0.7549) % 1)), round(555 * ((0.04 + i * 0.5698) % 1))];
        const size = 0.9 + (i % 3) * 0.45;
        return el(x, y, size, size, C.white, {o: 0.25 + 0.5 * (1 - y / 555)});
      }),
      ...[
        [212, 96, 8],
        [356, 44, 6],
        [500, 150, 9],
        [190, 330, 6],
        [524, 380, 7],
      ].map(([x, y, size], i) => g(0, 0, [spark(x!, y!, size!, i % 2 ? C.mist : C.yellow)], {o: 0.9})),
    ],
  },
} satisfies Record<string, Picture>;

function heading(words: string): Picture {
  const size = Math.min(36, (36 * 300) / widthOf(words, 36));
  return {
    w: 306,
    h: 44,
    kids: [letter(words, 153, 37, size, shade(C.violet, 0.5)), letter(words, 153, 33, size, C.white)],
  };
}
const button = (words: string): Picture => ({
  w: 216,
  h: 62,
  kids: [...btn(216, 62, C.yellow, 6), letter(words, 108, 37, 25, C.ink)],
});

const folder = 'images/upgrade-v9';
/** The film's words are pictures, so that both languages share its file. */
export const upgradeWords: Record<string, Picture> = {
  [`${folder}/heading_zh.png`]: heading('新课程来啦'),
  [`${folder}/heading_en.png`]: heading('New courses are here'),
  [`${folder}/button_zh.png`]: button('立即体验'),
  [`${folder}/button_en.png`]: button('Have a look'),
};
