import {type Who, cast} from './cast';
import {C, g, rc, shade, type N} from './kit';
import {put} from './items';
import type {Picture} from './render';
import {day} from './scenes';

const W = 339;
const H = 140;
const friends: Who[] = ['rabbit', 'blue', 'red', 'orange'];

/** The motif of a skill, on an easel in the meadow, with a friend who presents it. `place` chooses the friend. */
export function unitCard(ground: string, drawn: N[], place: number): Picture {
  const isLeft = place % 2 === 0;
  const x = isLeft ? 214 : 125;
  const board: N[] = [
    g(0, 0, [rc(-112, -84, 224, 176, 18, shade(C.white, 0.18)), rc(-112, -88, 224, 174, 18, C.white)]),
    put(-105, -81, [rc(0, 0, 210, 160, 12, ground), ...drawn]),
  ];
  const friend = cast(friends[place % friends.length]!, 'joy', isLeft ? 22 : 118, isLeft ? 118 : 22, isLeft ? 4 : -4);
  return {
    w: W,
    h: H,
    kids: [
      ...day(W, H, 0.62),
      put(x, 66, [rc(-86, 40, 12, 60, 5, '#c98a50'), rc(74, 40, 12, 60, 5, '#c98a50')], 0.66),
      put(x, 66, board, 0.66, isLeft ? 2 : -2),
      put(isLeft ? 26 : 229, 16, [friend], 0.63),
    ],
  };
}
