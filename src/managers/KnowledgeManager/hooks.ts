import {useCallback, useEffect, useMemo, useState} from 'react';
import {cloneDeep} from 'es-toolkit';
import {EventName} from '#/data/EventNames';
import type {OralType} from '#/data/types/practice';
import {useToday} from '#/hooks/useToday';
import {EventManager} from '#/managers/EventManager';
import {StoreManager} from '#/managers/StoreManager';
import {RootStateProxy, useAppStateSelector} from '#/state/AppStore';
import {KnowledgeManager} from './index';
import type {Listener} from './Listeners';

type Registry<Id> = (id: Id, listener: Listener) => void;

/** Reads the record again when `id` or `day` changes, and when the model notifies of a change. */
function useRecord<Id, Value>(id: Id, read: (id: Id) => Value, add: Registry<Id>, remove: Registry<Id>, day?: string) {
  const [version, setVersion] = useState(0);
  useEffect(() => {
    const refresh = () => setVersion(last => last + 1);
    add(id, refresh);
    return () => remove(id, refresh);
  }, [id, add, remove]);
  // The model returns its own record and changes it in place, so only the version shows that it has changed.
  return useMemo(() => ({version, day, value: read(id)}), [id, version, day, read]).value;
}

const manager = KnowledgeManager.getInstance;
const copyOf = <Fields extends object>(record: Fields | undefined) => record && {...record};

const readTest = (nodeId: number) => cloneDeep(manager().getChapterTestInfo(nodeId));
export const useChapterTestInfo = (nodeId: number) =>
  useRecord(nodeId, readTest, manager().addChapterTestListener, manager().removeChapterTestListener);

const oralRecords = {
  kousuan: {
    read: (nodeId: number) => copyOf(manager().getOralProblemSet(nodeId)),
    add: manager().addOralProblemSetInfoListener,
    remove: manager().removeOralProblemSetInfoListener,
  },
  tingsuan: {
    read: (nodeId: number) => copyOf(manager().getTingsuanProblemSet(nodeId)),
    add: manager().addTingsuanProblemSetInfoListener,
    remove: manager().removeTingsuanProblemSetInfoListener,
  },
};
/** A set of mental or of listening sums. */
export function useOralProblemSetInfo(nodeId: number, type: OralType = 'kousuan') {
  const {read, add, remove} = oralRecords[type];
  return useRecord(nodeId, read, add, remove);
}

const readSet = (nodeId: number) => manager().getProblemSet(nodeId);
export const useProblemSetInfo = (nodeId: number) =>
  useRecord(nodeId, readSet, manager().addProblemSetInfoListener, manager().removeProblemSetInfoListener);

const readSection = (nodeId: number) => copyOf(manager().getSectionInfo(nodeId));
export const useSectionInfo = (nodeId: number) =>
  useRecord(nodeId, readSection, manager().addSectionInfoListener, manager().removeSectionInfoListener);

const readRecent = (gradeSemId: string) => manager().getGradeRecentlyList(gradeSemId);
export const useGradeRecentlyLearn = (gradeSemId: string) =>
  useRecord(
    gradeSemId,
    readRecent,
    manager().addGradeRecentlyChangeListener,
    manager().removeGradeRecentlyChangeListener,
    useToday(),
  );

const readGrade = (gradeSemId: string) => manager().getGradeInfo(gradeSemId);
/** The chapters of a grade and semester. */
export const useGradeInfo = (gradeSemId: string) =>
  useRecord(
    gradeSemId,
    readGrade,
    manager().addGradeRecentlyChangeListener,
    manager().removeGradeRecentlyChangeListener,
  );

const readReviews = (chapterId: string) => ({...manager().getChapterReviewTimesInfo(chapterId)});
export const useChapterReviewTimesInfo = (chapterId: string) =>
  useRecord(
    chapterId,
    readReviews,
    manager().addChapterReviewTimesInfoChangeListener,
    manager().removeChapterReviewTimesInfoChangeListener,
    useToday(),
  );

/** The recommended sections of the current grade and semester. */
export function useRecommendSectionIds() {
  const gradeSemId = useAppStateSelector(RootStateProxy.user.grade_sem_id);
  const readCurrent = useCallback(
    () => manager().getRecommendSectionIds(StoreManager.getInstance().getGradeSemId() ?? ''),
    [],
  );
  const [sections, setSections] = useState(readCurrent);
  useEffect(() => {
    const events = EventManager.getInstance();
    const refresh = () => setSections(readCurrent());
    events.addListener(EventName.updateRecommendSectionIds, refresh);
    // Refreshes all screens that use this hook, including this one.
    events.sendEvent(EventName.updateRecommendSectionIds);
    return () => events.removeListener(EventName.updateRecommendSectionIds, refresh);
  }, [gradeSemId, readCurrent]);
  return sections;
}
