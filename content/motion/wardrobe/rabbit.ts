// The rabbit that wears the kid's outfits. The app replaces the empty pictures named here by those of the outfits.
import {DressPart} from '#/data/Enumerations/rewards';
import {arm, hand, leg, tail, torso} from '../../art/cast';
import {headParts} from '../../art/heads';
import {g, type N} from '../../art/kit';
import {SHADOW, slotBoxes, slotFiles} from '../../art/outfits/slots';
import type {Keys, Layer, Rig} from '../lottie';
import {greeting, idle, joined, jump, type Move, rest} from './moves';

const folder = 'images/dress/';
const SIZE = 4.4;
/** Room for tall hats above, and for raised arms on both sides. */
const MARGIN = {x: 12, y: 42};

const calm = headParts('rabbit');
const merry = headParts('rabbit', 'joy');
const mirrored = (nodes: N[]) => [g(0, 0, nodes, {flip: 60})];
const opposite = (keys: Keys): Keys => keys.map(([frame, ...value]) => [frame, ...value.map(each => 1 - each)]);

/** The `index`th picture of a part, carried by a bone. */
function worn(part: DressPart, bone: string, index = 0, shift = {x: 0, y: 0}): Layer {
  const [x, y, w, h] = slotBoxes[part][index]!;
  return {bone, picture: {folder, file: slotFiles(part)[index]!, x: x + shift.x, y: y + shift.y, w, h}};
}

function rabbit(...moves: Move[]): Rig {
  const tracks = joined(moves);
  const at = (track: keyof typeof rest): Keys => tracks[track] ?? [[0, ...rest[track]]];
  // What the hand holds stays upright, and leans to the head as the arm is raised, or it would leave the picture.
  const upright: Keys = at('rightArm').map(([frame, turn = 0]) => [frame, 0.4 * (turn + 22) - turn]);
  const [shoulder, held] = [{x: 84, y: 108}, hand(22)];
  const palm = {x: shoulder.x, y: shoulder.y + 27};
  const [shadowX, shadowY, shadowW, shadowH] = SHADOW.box;
  const laugh = at('laugh');
  return {
    w: 640,
    h: 1000,
    frames: moves.reduce((sum, {frames}) => sum + frames, 0) + 1,
    bones: {
      place: {at: [0, 0], move: [[0, MARGIN.x * SIZE, MARGIN.y * SIZE]], size: [[0, SIZE]]},
      ground: {at: [60, 181], on: 'place', size: at('shadow')},
      feet: {at: [60, 181], on: 'place', move: at('hop'), steady: true},
      springs: {at: [60, 181], on: 'feet', size: at('stretch')},
      spins: {at: [60, 104], on: 'springs', size: at('spin')},
      tail: {at: [82, 150], on: 'spins', turn: at('tail')},
      'left leg': {at: [47, 155], on: 'spins', turn: at('leftLeg')},
      'right leg': {at: [73, 155], on: 'spins', turn: at('rightLeg')},
      chest: {at: [60, 160], on: 'spins', size: at('breath')},
      'left arm': {at: [36, 108], on: 'chest', turn: at('leftArm'), move: at('leftShoulder')},
      'right arm': {at: [shoulder.x, shoulder.y], on: 'chest', turn: at('rightArm'), move: at('rightShoulder')},
      hand: {at: [palm.x, palm.y], on: 'right arm', turn: upright},
      head: {at: [60, 96], on: 'chest', turn: at('nod'), move: at('bow')},
      'left ear': {at: [43, 40], on: 'head', turn: at('leftEar')},
      'right ear': {at: [77, 40], on: 'head', turn: at('rightEar')},
      eyes: {at: [60, 64], on: 'head', size: at('lids'), move: at('look')},
    },
    layers: [
      {bone: 'ground', picture: {folder, file: SHADOW.file, x: shadowX, y: shadowY, w: shadowW, h: shadowH}},
      {bone: 'tail', nodes: tail('rabbit')},
      {bone: 'left leg', nodes: [leg('rabbit')]},
      {bone: 'right leg', nodes: mirrored([leg('rabbit')])},
      worn(DressPart.shoe, 'left leg'),
      worn(DressPart.shoe, 'right leg', 1),
      {bone: 'chest', nodes: torso('rabbit')},
      worn(DressPart.cloth, 'chest'),
      {bone: 'left arm', nodes: [arm('rabbit', 0)]},
      {bone: 'right arm', nodes: mirrored([arm('rabbit', 0)])},
      worn(DressPart.cloth, 'left arm', 1),
      worn(DressPart.cloth, 'right arm', 2),
      worn(DressPart.shoulder_bag, 'chest'),
      worn(DressPart.handpiece, 'hand', 0, {x: palm.x - (120 - held.x), y: palm.y - held.y}),
      {bone: 'left ear', nodes: calm.ears.slice(0, 1)},
      {bone: 'right ear', nodes: calm.ears.slice(1)},
      {bone: 'head', nodes: calm.skull},
      {bone: 'eyes', nodes: calm.eyes, seen: opposite(laugh)},
      {bone: 'head', nodes: merry.eyes, seen: laugh},
      {bone: 'head', nodes: calm.mouth, seen: opposite(laugh)},
      {bone: 'head', nodes: merry.mouth, seen: laugh},
      {bone: 'head', nodes: calm.nose},
      worn(DressPart.earphone, 'head'),
      worn(DressPart.earphone, 'head', 1),
      worn(DressPart.glass, 'head'),
      worn(DressPart.cap, 'head'),
    ],
  };
}

export const wardrobeRabbits = {
  dressing_All: rabbit(idle(1.5), greeting, jump),
  dressing_idle01: rabbit(idle(1.5)),
  dressing_idle01_new: rabbit(idle(6)),
};
