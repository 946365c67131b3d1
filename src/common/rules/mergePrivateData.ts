import {isPlainObject, mapValues, pickBy} from 'es-toolkit';
import {GameKey, SectionId, isExtendCourseGameKey, isSectionGameKey} from '#/data/Enumerations';
import type {ById} from '#/data/types/ById';
import type {SectionRecord} from '#/data/types/course';
import {playedLevels} from './home';

const numberOf = (value: unknown) => Number(value) || 0;

/** The newer record, with each number and flag that is higher in the older one. */
const withHigher = <Fields extends object>(newer: Fields, older: Fields): Fields => ({
  ...newer,
  ...pickBy(older, (value, name) => numberOf(value) > numberOf(newer[name as keyof Fields])),
});

/** What the child reached in a section or a lesson: of each stage the better result. */
function withBestStages(newer: SectionRecord, older?: SectionRecord) {
  if (!isPlainObject(newer) || !isPlainObject(older)) return newer;
  const levels = [...playedLevels(newer)];
  for (const stage of playedLevels(older)) {
    const at = levels.findIndex(({id}) => id === stage.id);
    if (at < 0) levels.push(stage);
    else if (numberOf(stage.star) > numberOf(levels[at]!.star)) levels[at] = stage;
  }
  return {...withHigher(newer, older), ...(levels.length > 0 && {levels})};
}

/**
 * Merges two values of an entry of a game's private data, so that no star of a lesson is lost. Of a unit test, and of
 * entries of an unknown form, the newer value counts.
 */
export function mergePrivateEntry(gameKey: string, name: string, newer: unknown, older: unknown) {
  if (!isPlainObject(newer) || !isPlainObject(older)) return newer;
  if (gameKey === GameKey.practice) return withHigher(newer, older);
  if (isExtendCourseGameKey(gameKey) && name === 'game') return withBestStages(newer, older);
  const isSection = isSectionGameKey(gameKey) && !gameKey.endsWith(`_${SectionId.unitTest}`);
  if (!isSection || name !== 'user_data') return newer;
  return mapValues(newer as ById<SectionRecord>, (record, id) =>
    withBestStages(record, (older as ById<SectionRecord>)[id]),
  );
}
