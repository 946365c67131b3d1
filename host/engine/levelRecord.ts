import type {ChapterRecord, LevelRecord} from '../../src/data/types/game';
import type {Result} from './kit/Host';

/** Adds the level's result, of which the best is kept. Skipped levels get an empty one. */
export function addLevel(record: ChapterRecord = {}, level: number, {star, score}: Result): ChapterRecord {
  const {levels: known = [], max_score = 0} = record;
  const levels = Array.from({length: Math.max(known.length, level)}, (_, i): LevelRecord => {
    const before = known[i] ?? {star: 0, score: 0};
    if (i !== level - 1) return before;
    return {...before, star: Math.max(star, before.star ?? 0), score: Math.max(score, before.score ?? 0)};
  });
  return {...record, levels, max_score: Math.max(score, max_score)};
}
