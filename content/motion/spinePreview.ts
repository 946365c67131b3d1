// Skeletons for testers to copy into the app's folder "SpinePreview": a rabbit with a few outfits and animations, and
// one without any animation.
import {pick} from 'es-toolkit';
import {arm, torso} from '../art/cast';
import {headParts} from '../art/heads';
import {g, type N} from '../art/kit';
import {cap, dungarees, hoodie, roundGlasses, strawHat, type Layers} from '../art/outfits';
import {greeter} from './greeting/puppet';
import type {Puppet} from './spine';

const rabbit = greeter('rabbit');
const {skull, nose} = headParts('rabbit');

/** Each slot of the body, drawn with what is worn there. */
const dressed = ([top = [], left = [], right = []]: Layers, [hat = []]: Layers, [glasses = []]: Layers = []) => ({
  torso: [...torso('rabbit'), ...top],
  leftArm: [arm('rabbit', 0), ...left],
  rightArm: [g(0, 0, [arm('rabbit', 0)], {flip: 60}), ...right],
  head: [...skull, ...hat],
  nose: [...nose, ...glasses],
});
const outfits: Record<string, Record<string, N[]>> = {
  sports: dressed(hoodie('#4f8cff'), cap('#ff6b6b', '#ffd325')),
  garden: dressed(dungarees('#5a7bd8', '#ffd76b'), strawHat('#ff8fb1', '#ffffff'), roundGlasses('#7a4fd0')),
};
const parts = Object.entries(outfits).flatMap(([skin, slots]) =>
  Object.entries(slots).map(([slot, nodes]) => ({skin, slot, name: `${skin}_${slot}`, nodes})),
);
const skinOf = (skin: string) =>
  Object.fromEntries(parts.filter(part => part.skin === skin).map(({slot, name}) => [slot, name]));

const sample: Puppet = {
  ...rabbit,
  pictures: {...rabbit.pictures, ...Object.fromEntries(parts.map(({name, nodes}) => [name, {nodes}]))},
  clips: pick(rabbit.clips, ['idle', 'wave', 'jump', 'dance']),
  skins: Object.fromEntries(Object.keys(outfits).map(skin => [skin, skinOf(skin)])),
};

export const previewSkeletons = {sample, empty: {...greeter('blue'), clips: {}}};
