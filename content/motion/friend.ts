import {arm, head, leg, type Mood, scarf, tail, torso, type Who} from '../art/cast';
import {g, two, type N} from '../art/kit';
import type {Bone, Keys, Layer} from './lottie';

type Moves = {
  /** The bone that carries the whole friend. */
  on: string;
  mood?: Mood;
  /** Turns of the arms, as `arm` counts them. */
  left?: Keys;
  right?: Keys;
  tilt?: Keys;
  /** The body's size: it stretches in a jump and squeezes as it lands. */
  breath?: Keys;
  /** Without legs, for a friend who rides. */
  sits?: true;
  /** Worn over the torso. */
  cloth?: N[];
};
const HANGING: Keys = [[0, 22]];
const mirrored = (keys: Keys): Keys => keys.map(([frame, ...value]) => [frame, ...value.map(turn => -turn)]);

/** A friend's bones and layers, in the box of the cast. */
export function friend(
  who: Who,
  {on, mood = 'happy', left = HANGING, right = HANGING, tilt, breath, sits, cloth = []}: Moves,
) {
  const hanging = arm(who, 0);
  const body = `${who} body`;
  const leftArm = `${who} left arm`;
  const rightArm = `${who} right arm`;
  const face = `${who} head`;
  const bones: Record<string, Bone> = {
    [body]: {at: [60, 178], on, size: breath},
    [leftArm]: {at: [36, 108], on: body, turn: left},
    [rightArm]: {at: [84, 108], on: body, turn: mirrored(right)},
    [face]: {at: [60, 96], on: body, turn: tilt},
  };
  const layers: Layer[] = [
    {bone: body, nodes: [...tail(who), ...(sits ? [] : two(leg(who))), ...torso(who), ...cloth]},
    {bone: leftArm, nodes: [hanging]},
    {bone: rightArm, nodes: [g(0, 0, [hanging], {flip: 60})]},
    {bone: body, nodes: [scarf(who)]},
    {bone: face, nodes: [head(who, mood)]},
  ];
  return {bones, layers};
}
