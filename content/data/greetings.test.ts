/** @jest-environment node */
import fs from 'node:fs';
import type {GreetingAnimations} from '#/data/types/popup';
import type {Skeleton} from '../motion/spine/format';
import {commonOffers} from './offers';
import {greetingOfDay} from './offers/greetings';

const offered = commonOffers('zh').greetings!;

test.each(['package', 'package.en'])('each greeting that the server offers can be played from %s', build => {
  const read = (file: string) =>
    fs.readFileSync(
      `content/out/${build}/local_assets/resources_in_writablepath/ResourcePack/resource_3170/${file}`,
      'utf8',
    );
  const {animations}: GreetingAnimations = JSON.parse(read('animations.json'));
  for (const {id} of offered) {
    const {model, intro, actions} = animations[id]!;
    const skeleton: Skeleton = JSON.parse(read(`${model}/${model}.json`));
    const names = [...intro, ...actions].map(({name}) => name);
    expect(Object.keys(skeleton.animations)).toEqual(expect.arrayContaining(names));
    // An action with the name of an intro would never end the dialog.
    expect(new Set(names).size).toBe(names.length);
    // Reading is the whole check: `readFileSync` throws if a voice is not in the pack.
    for (const {audio} of [...intro, ...actions]) read(audio!);
    // Both states of a button must exist, and they must not be the same drawing.
    for (const {image, image1} of actions) expect(read(image)).not.toBe(read(image1));
    for (const {slots = {}} of Object.values(skeleton.animations)) {
      for (const [slot, {attachment = []}] of Object.entries(slots)) {
        // A key without a name hides the slot, so it is dropped here and needs no picture in the
        // skin.
        const shown = attachment.flatMap(({name}) => name ?? []);
        expect(Object.keys(skeleton.skins[0]!.attachments[slot]!)).toEqual(expect.arrayContaining(shown));
      }
    }
  }
});

test('each day has another greeting than the day before, and a holiday its own', () => {
  // A date without a time is parsed as UTC, so the division gives a whole number of days since
  // 1970.
  const on = (date: string) => greetingOfDay(offered, Date.parse(date) / 86_400_000)?.id;
  // The Dragon Boat Festival follows the lunar calendar, hence two different June dates for 1019.
  expect(['2026-06-01', '2026-06-19', '2027-06-09'].map(on)).toEqual([1020, 1019, 1019]);
  const week = [1, 2, 3, 4, 5, 6, 7].map(day => on(`2026-05-0${day}`)!);
  // Festive ids lie above 1012; a size of 7 means that all seven days had an everyday greeting and
  // none came twice.
  expect(new Set(week.filter(id => id <= 1012)).size).toBe(7);
  expect([greetingOfDay([{id: 1020}], 5), greetingOfDay([], 5)]).toEqual([{id: 1020}, undefined]);
});
