/// <reference types="node" />
// The pack of the daily greeting: its table, a figure for each character, the voices and the buttons.
import fs from 'node:fs';
import {mapValues, once, range} from 'es-toolkit';
import {PackId} from '#/data/Enumerations/resources';
import {FestiveGreeting, GREETING_TABLE, greeters, type GreeterModel} from '#/data/greeters';
import type {GreetingAnimation, GreetingAnimations} from '#/data/types/popup';
import {actionButton, type Action} from '../art/greeting';
import type {Who} from '../art/heads';
import {picture} from '../art/kit';
import {pixelsPerUnit, png} from '../art/render';
import {greeter} from '../motion/greeting/puppet';
import {spine} from '../motion/spine';
import type {ByLanguage} from '../questions/types';
import {greetingLines, greetingVoice} from '../sound/greetingLines';
import type {Edition} from './next';
import {EVERYDAY_GREETINGS} from './offers/greetings';
import {type Language, languages, type Packs} from './Packs';

/**
 * `satisfies` checks the names but keeps the exact keys, so `Model` covers just these three
 * characters.
 */
const figures = {pipo: 'rabbit', blue: 'blue', red: 'red'} satisfies Partial<Record<GreeterModel, Who>>;
type Model = keyof typeof figures;
/**
 * The order of the keys is the order of the days: pipo, blue, red, then pipo again.
 */
const models = Object.keys(figures) as Model[];

const descriptions: Record<Action, ByLanguage> = {
  high_five: {zh: '击掌', en: 'High five'},
  hug: {zh: '抱一抱', en: 'Hug'},
  dance: {zh: '跳舞', en: 'Dance'},
  wave: {zh: '挥挥手', en: 'Wave'},
  jump: {zh: '翻跟头', en: 'Flip'},
};
/**
 * Five actions taken three at a time: day 0 gets high_five, hug and dance, day 1 wave, jump and
 * high_five. The sets repeat after five days, so reordering `descriptions` changes every everyday
 * plan.
 */
const actions = Object.keys(descriptions) as Action[];

export type GreetingPlan = {model: Model; actions: Action[]};

/** Each day has another character and another three actions. */
const everyday = EVERYDAY_GREETINGS.map((id, day): [number, GreetingPlan] => [
  id,
  {model: models[day % models.length]!, actions: range(3).map(i => actions[(day * 3 + i) % actions.length]!)},
]);
/**
 * The holidays come last, so they would win over an everyday plan with the same id.
 */
const plans: Record<number, GreetingPlan> = {
  ...Object.fromEntries(everyday),
  [FestiveGreeting.dragonBoat]: {model: 'blue', actions: ['wave', 'high_five', 'hug']},
  [FestiveGreeting.childrensDay]: {model: 'pipo', actions: ['dance', 'jump', 'hug']},
};

/**
 * The file names written here must match those that `button` and `voices` produce. An action must
 * not be called 'enter' or 'idle', since the names within a greeting have to be distinct.
 */
const record = (plan: GreetingPlan, language: Language): GreetingAnimation => ({
  name: greeters[plan.model].name,
  model: plan.model,
  intro: [
    {name: 'enter', audio: 'voice/hello.mp3'},
    {name: 'idle', audio: 'voice/idle.mp3'},
  ],
  actions: plan.actions.map(name => ({
    name,
    description: descriptions[name][language],
    audio: `voice/${name}.mp3`,
    image: `btn_${name}_on.png`,
    image1: `btn_${name}.png`,
  })),
});

/**
 * Returns a path and its bytes, ready for `Object.fromEntries`. The suffix "_on" marks the pressed
 * state, which `record` lists as `image`.
 */
function button(action: Action, isPressed: boolean): [string, Uint8Array] {
  const drawn = actionButton(action, isPressed);
  return [
    `btn_${action}${isPressed ? '_on' : ''}.png`,
    png(picture(drawn.w, drawn.h, drawn.kids), pixelsPerUnit(drawn)),
  ];
}

/** By their paths in the pack. All editions and languages have the same. */
const drawings = once(() =>
  Object.fromEntries([
    ...actions.flatMap(action => [button(action, false), button(action, true)]),
    ...models.flatMap(model =>
      Object.entries(spine(model, greeter(figures[model]))).map(
        ([file, bytes]) => [`${model}/${file}`, bytes] as const,
      ),
    ),
  ]),
);

/**
 * The keys of `greetingLines.pack` have to include hello, idle and each action, or a record would
 * point to a voice that is not in the pack. A missing recording stops the build here.
 */
const voices = (language: Language) =>
  Object.fromEntries(
    Object.keys(greetingLines.pack).map(name => [`${name}.mp3`, fs.readFileSync(greetingVoice(name, language))]),
  );

/**
 * The drawings go in once and are shared by the packs of all languages; only the table and the
 * voices are made for each language.
 */
export function addGreetingPack(packs: Packs, edition: Edition) {
  const id = PackId.greetings;
  const drawn = packs.shippedFolder(id, '', drawings());
  for (const language of languages) {
    // Plans of the edition replace those above that have the same id, and add the others.
    const table: GreetingAnimations = {
      animations: mapValues({...plans, ...edition.greetings}, plan => record(plan, language)),
    };
    const file = packs.file(id, {name: GREETING_TABLE, text: JSON.stringify(table), language});
    packs.add(id, [file, drawn, packs.shippedFolder(id, 'voice', voices(language), language)], language);
  }
}
