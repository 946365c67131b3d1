import {STORE_SECTIONS_CORRECT_RATES} from '#/common/StorageKeys';
import type {SectionInfo} from '#/data/types/practice';
import {DataDB} from '#/service/DataDB';
import {storedRecords} from '#/service/storedRecords';

/** A section's accuracy when its report was last opened. */
interface SeenAccuracy {
  sectionId: number;
  rate: number;
}
type Answers = Pick<SectionInfo, 'node_id' | 'right' | 'answeredNum'>;

const seenAccuracies = () => storedRecords<SeenAccuracy>(DataDB.getCurrentUserKey() + STORE_SECTIONS_CORRECT_RATES);

/** From 0 to 1, in hundredths. */
export const accuracyOf = ({right, answeredNum}: Pick<Answers, 'right' | 'answeredNum'>) =>
  answeredNum > 0 ? Math.round((100 * right) / answeredNum) / 100 : 0;

/** Whether the report was never opened, or the accuracy has risen since. */
export function hasBetterAccuracy(section: Answers) {
  const seen = seenAccuracies().find(({sectionId}) => sectionId === section.node_id);
  return !seen || seen.rate < accuracyOf(section);
}

export function keepSeenAccuracy(section: Answers) {
  const others = seenAccuracies().filter(({sectionId}) => sectionId !== section.node_id);
  const seen: SeenAccuracy = {sectionId: section.node_id, rate: accuracyOf(section)};
  DataDB.setUserItemList(STORE_SECTIONS_CORRECT_RATES, [...others, seen]);
}
