import {SectionId} from '../../src/data/Enumerations/learning';
import {cast, hand, type Mood, type Who} from './cast';
import * as items from './items';
import {put} from './items';
import {C, el, g, mix, rc, type N} from './kit';
import {spark} from './parts';
import type {Picture} from './render';

type Scene = {who: Who; mood: Mood; ground: string; holds: N[]};

/** The friend who waits in each kind of section, and the thing that it holds. */
export const scenes: Partial<Record<SectionId, Scene>> = {
  [SectionId.video]: {who: 'rabbit', mood: 'happy', ground: C.lilac, holds: items.screen},
  [SectionId.explore]: {who: 'blue', mood: 'happy', ground: C.yellow, holds: items.magnifier},
  [SectionId.train]: {who: 'green', mood: 'joy', ground: C.pink, holds: items.ball},
  [SectionId.test]: {who: 'orange', mood: 'joy', ground: C.green, holds: items.pencil},
  [SectionId.buildUp]: {who: 'orange', mood: 'happy', ground: C.teal, holds: items.dumbbell},
  [SectionId.sprint]: {who: 'red', mood: 'joy', ground: C.sky, holds: [...items.stopwatch, ...items.hand]},
  [SectionId.unitTest]: {who: 'rabbit', mood: 'joy', ground: C.orange, holds: items.trophy},
};

const SIDE = 120;
const RAISED = 140;
function draw({who, mood, ground, holds}: Scene): Picture {
  const {x, y} = hand(RAISED);
  return {
    w: SIDE,
    h: SIDE,
    kids: [
      rc(0, 0, SIDE, SIDE, 0, mix(ground, C.white, 0.45)),
      el(60, 128, 66, 42, mix(ground, C.white, 0.2)),
      spark(20, 42, 7, C.white),
      spark(38, 22, 5, C.white),
      g(0, 0, [cast(who, mood, RAISED, 30, 5), put(x - 2, y - 6, holds, 1.05, -8)], {x0: 25, y0: 20, sc: 0.74}),
    ],
  };
}

/** By section id. The app shows them as circles. */
export const sectionPictures = Object.fromEntries(
  Object.entries(scenes).map(([id, scene]) => [id, draw(scene)]),
) as Record<string, Picture>;
