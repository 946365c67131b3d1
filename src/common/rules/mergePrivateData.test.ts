import {Random} from '../../../content/questions/Random';
import {GameKey, extendCourseGameKey, sectionGameKey} from '#/data/Enumerations';
import type {SectionRecord} from '#/data/types/course';
import type {GamePrivateData} from '#/data/types/game';
import {mergePrivateData, mergePrivateEntry} from './mergePrivateData';

const section = sectionGameKey(5, 1);
const course = extendCourseGameKey(2, 3);
const [one, two] = [
  {id: 1, star: 1},
  {id: 2, star: 2},
];
const good = {id: 1, star: 3, right: 8, duration: 90};
const broken = [null, one] as never;

interface Case {
  gameKey?: string;
  older: Record<string, unknown>;
  newer: Record<string, unknown>;
  merged: object;
}
test.each<[string, Case]>([
  [
    'each stage keeps its better run, with all numbers of that run',
    {
      older: {1: {star: 3, levels: [good]}, 2: {star: 1}},
      newer: {1: {star: 1, levels: [{...good, star: 1, right: 9}, two], progress: []}},
      merged: {1: {star: 3, levels: [good, two], progress: []}},
    },
  ],
  [
    'a video has one stage, without an id',
    {
      older: {0: {star: 3, levels: [{star: 3}]}},
      newer: {0: {star: 2, levels: [{star: 2}]}},
      merged: {0: {star: 3, levels: [{star: 3}]}},
    },
  ],
  ['broken stages are left out', {older: {1: {levels: broken}}, newer: {1: {}}, merged: {1: {levels: [one]}}}],
  ['a tester resets a section', {older: {1: {star: 3}}, newer: {__id__: 44444}, merged: {__id__: 44444}}],
  [
    'the newest unit test counts, but its stars are not paid for twice',
    {
      gameKey: sectionGameKey(5, 7),
      older: {7: {star: 3, levels: [good]}},
      newer: {7: {star: 1, levels: [one]}},
      merged: {7: {star: 1, levels: [one], best: 3}},
    },
  ],
  [
    'a lesson of a course beside the units',
    {
      gameKey: course,
      older: {levels: [two], complete_lesson: true},
      newer: {levels: [one], complete_lesson: false},
      merged: {levels: [one, two], complete_lesson: true},
    },
  ],
  [
    'the test of such a course',
    {gameKey: course, older: {is_finished: true, star: 3}, newer: {star: 1}, merged: {is_finished: true, star: 3}},
  ],
  [
    'the numbers of reviews, by chapter',
    {gameKey: GameKey.practice, older: {1: 3, 2: 1}, newer: {1: 1, 3: 1}, merged: {1: 3, 2: 1, 3: 1}},
  ],
  ['an entry of an unknown form', {gameKey: 'nim', older: {star: 3}, newer: {star: 1}, merged: {star: 1}}],
])('%s', (_, {gameKey = section, older, newer, merged}) => {
  expect(mergePrivateEntry(gameKey, 'user_data', newer, older)).toEqual(merged);
});

const writesOf = ({__id__ = 0}: GamePrivateData) => __id__;
const starsOf = (record: GamePrivateData) => {
  const {levels = []} = (record.user_data as {1?: SectionRecord} | undefined)?.[1] ?? {};
  return [1, 2, 3].map(id => levels.find(level => level.id === id)?.star ?? 0);
};

/** Two phones play and sync in a random order. Returns the best stars of the phones of this version. */
function live(random: Random, hasOldPhone: boolean) {
  const phones: GamePrivateData[] = [{}, {}];
  const isOld = (phone: number) => hasOldPhone && phone === 1;
  const best = [0, 0, 0];
  let server: GamePrivateData = {};
  let uploads = 0;

  function play(phone: number) {
    const local = phones[phone]!;
    const [stage, won] = [random.whole(1, 3), random.whole(1, 3)];
    const stars = starsOf(local).map((star, i) => (i === stage - 1 ? Math.max(star, won) : star));
    const levels = stars.map((star, i) => ({id: i + 1, star}));
    phones[phone] = {user_data: {1: {levels}}, __id__: writesOf(local) + 1};
    if (!isOld(phone)) best[stage - 1] = Math.max(best[stage - 1]!, won);
  }
  function sync(phone: number) {
    const local = phones[phone]!;
    const isNewer = writesOf(local) > writesOf(server);
    // Older versions take over or send whole records.
    const merged = isOld(phone) ? (isNewer ? local : server) : mergePrivateData(section, local, server);
    if (!isOld(phone) || writesOf(local) !== writesOf(server)) phones[phone] = merged;
    if (merged !== server) uploads++;
    if (writesOf(merged) >= writesOf(server)) server = merged;
  }

  for (let step = 0; step < 20; step++) random.pick([play, sync])(random.whole(0, 1));
  for (const phone of [0, 1, 0]) sync(phone);
  uploads = 0;
  for (const phone of [0, 1]) sync(phone);
  return {best, server: starsOf(server), phones: phones.map(starsOf), uploads};
}

test('in the end, both phones have the best stars of each stage, and send nothing more', () => {
  for (let seed = 0; seed < 300; seed++) {
    const {best, ...reached} = live(new Random(seed), false);
    expect([seed, reached]).toEqual([seed, {server: best, phones: [best, best], uploads: 0}]);
  }
});

test('a phone of an older version deletes no star of the other one', () => {
  for (let seed = 0; seed < 300; seed++) {
    const {best, server, uploads} = live(new Random(seed), true);
    expect([seed, server.map((star, i) => Math.max(star, best[i]!)), uploads]).toEqual([seed, server, 0]);
  }
});
