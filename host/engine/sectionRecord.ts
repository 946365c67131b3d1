import type {SectionRecord} from '../../src/data/types/course';

type Stage = NonNullable<SectionRecord['levels']>[number] & {id: number; star: number};

export const findStage = (record: SectionRecord, id: number) => record.levels?.find(stage => stage.id === id);

/**
 * Keeps the best of each stage, in the order of `ids`, which are all stages of the section. It has stars once all of them
 * have: as many as they have on average, and never fewer than before.
 */
export function addStage(record: SectionRecord, ids: number[], played: Stage): SectionRecord & {star: number} {
  const levels = ids.flatMap(id => {
    const known = findStage(record, id);
    if (id === played.id && played.star >= (known?.star ?? 0)) return [played];
    return known ? [known] : [];
  });
  const stars = levels.map(({star = 0}) => star);
  const isDone = stars.length === ids.length && stars.every(Boolean);
  const average = stars.reduce((sum, star) => sum + star, 0) / ids.length;
  return {star: Math.max(isDone ? Math.round(average) : 0, record.star ?? 0), levels};
}

/** A unit test's newest result counts, also when it is worse. */
export const retake = ({star = 0, best = star}: SectionRecord, played: Stage) => ({
  star: played.star,
  levels: [played],
  best: Math.max(best, played.star),
});
