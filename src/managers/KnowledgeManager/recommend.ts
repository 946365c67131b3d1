import {sortBy} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {STORE_RECOMMEND_SECTION_IDS_NEW, STORE_RECOMMEND_SECTION_IS_NEW} from '#/common/StorageKeys';
import {EventName} from '#/data/EventNames';
import {EventManager} from '#/managers/EventManager';
import {RecommendManager} from '#/managers/RecommendManager';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {daysBetween} from '#/utils/Utils';
import type {KnowledgeManager} from './index';

// The sections that a kid has practised recently, and the recommended ones.

/** The sections of a period, the last finished first. */
interface RecentSections {
  title: string;
  order: number;
  data: {node_id: number}[];
}

/** The period of `time`, by calendar days. */
export function calTimeDiff(time: number, now: number): Pick<RecentSections, 'title' | 'order'> {
  const days = daysBetween(time, now);
  if (days <= 0) return {title: Strings.today, order: 0};
  if (days === 1) return {title: Strings.yesterday, order: 1};
  if (days <= 7) return {title: Strings.recentlySevenDays, order: 2};
  return {title: Strings.earlier, order: 3};
}

export function getGradeRecentlyList(this: KnowledgeManager, gradeSemId: string) {
  const now = Date.now();
  const groups = new Map<string, RecentSections>();
  const sections = (this.gradeTreeList.get(gradeSemId) ?? []).flatMap(id => this.getSectionInfo(id) ?? []);
  for (const {node_id, finishedTime} of sortBy(sections, [section => -section.finishedTime])) {
    const period = calTimeDiff(finishedTime, now);
    const group = groups.get(period.title) ?? {...period, data: []};
    group.data.push({node_id});
    groups.set(period.title, group);
  }
  return sortBy([...groups.values()], ['order']);
}

const isFinished = (section: {totalRate: number}) => section.totalRate === 100;

/** Returns the same section until it is finished, even if others are practised in between. */
export function getGradeCurrentRecentlySectionId(this: KnowledgeManager, gradeSemId: string) {
  const known = this.getSectionInfo(this.gradeRecentlySectionIdMap.get(gradeSemId) ?? 0);
  if (known && !isFinished(known)) return known;
  const recent = this.getGradeRecentlyList(gradeSemId).flatMap(({data}) =>
    data.flatMap(({node_id}) => this.getSectionInfo(node_id) ?? []),
  );
  const open = recent.find(section => !isFinished(section));
  if (open) this.gradeRecentlySectionIdMap.set(gradeSemId, open.node_id);
  return open ?? recent[0];
}

// ───── Recommended sections ─────

const storedByGrade = <Value>(key: string) =>
  storedRecord<Record<string, Value>>(DataDB.getCurrentUserKey() + key) as Partial<Record<string, Value>>;

/** Undefined for a grade that has no list yet. */
export function storedSections(gradeSemId: string) {
  const list = storedByGrade<number[]>(STORE_RECOMMEND_SECTION_IDS_NEW)[gradeSemId];
  return Array.isArray(list) ? list : undefined;
}

function store(key: string, gradeSemId: string, value: unknown) {
  DataDB.setUserItemObj(key, {...storedByGrade(key), [gradeSemId]: value});
}

const currentGrade = () => StoreManager.getInstance().getGradeSemId() ?? '';
const isComplete = (manager: KnowledgeManager, id: number) => (manager.getSectionInfo(id)?.recentIdx ?? 0) < 0;

/**
 * Returns the section itself while one of its sets has no star; else the next such section. After the last section, the
 * search continues with the first.
 */
export function getNextRecommendSectionId(this: KnowledgeManager, gradeSemId: string, sectionId: number) {
  if (!isComplete(this, sectionId)) {
    if (!GLOBAL.isFromRecommendSection) store(STORE_RECOMMEND_SECTION_IS_NEW, gradeSemId, false);
    return sectionId;
  }
  const sections = this.originalSectionIds.get(gradeSemId) ?? [];
  const place = Math.max(sections.indexOf(sectionId), 0);
  const inTurn = [...sections.slice(place), ...sections.slice(0, place)];
  const next = inTurn.find(id => (this.getSectionInfo(id)?.recentIdx ?? -1) >= 0);
  if (next === undefined) return sections.at(-1);
  store(STORE_RECOMMEND_SECTION_IS_NEW, gradeSemId, true);
  return next;
}

/**
 * Called after a problem set of the section. The list keeps its completed sections, and ends with the next one to
 * practise.
 */
export function updateRecommendSection(this: KnowledgeManager, sectionId: number) {
  const gradeSemId = currentGrade();
  const before = storedSections(gradeSemId);
  const next = before ? this.getNextRecommendSectionId(gradeSemId, sectionId) : sectionId;
  const completed = (before ?? []).filter(id => isComplete(this, id));
  store(STORE_RECOMMEND_SECTION_IDS_NEW, gradeSemId, next === undefined ? completed : [...completed, next]);
  EventManager.getInstance().sendEvent(EventName.updateRecommendSectionIds);
}

export function deleteFinishedRecommendSectionIds(this: KnowledgeManager) {
  const gradeSemId = currentGrade();
  const sections = storedSections(gradeSemId);
  if (!sections) return;
  const open = sections.filter(id => this.getSectionInfo(id) && !isComplete(this, id));
  store(STORE_RECOMMEND_SECTION_IDS_NEW, gradeSemId, open);
}

/** The first entry of a new list: the kid's current section, else the server's recommendation. */
function firstRecommendation(manager: KnowledgeManager, gradeSemId: string) {
  const recent = manager.getGradeCurrentRecentlySectionId(gradeSemId)?.node_id;
  if (recent) return recent;
  const recommended = RecommendManager.getInstance().getRecommendPractice(manager.getRecommendSection());
  if (recommended === undefined || !isComplete(manager, recommended)) return recommended;
  return manager.getNextRecommendSectionId(gradeSemId, recommended);
}

/** Never empty while there are sections. */
export function getRecommendSectionIds(this: KnowledgeManager, gradeSemId: string) {
  let sections = storedSections(gradeSemId);
  let begin: number | undefined;
  if (!sections) {
    begin = firstRecommendation(this, gradeSemId);
  } else if (sections.length === 0) {
    const first = this.originalSectionIds.get(gradeSemId)?.[0];
    if (first !== undefined) begin = this.getNextRecommendSectionId(gradeSemId, first);
  }
  if (begin !== undefined) sections = [begin];
  let known = (sections ?? []).filter(id => this.getSectionInfo(id));
  if (known.length === 0 && this.sectionInfoMap.size > 0) known = [Math.min(...this.sectionInfoMap.keys())];
  store(STORE_RECOMMEND_SECTION_IDS_NEW, gradeSemId, known);
  return known;
}

/** For a kid without any data: the first section of each grade and semester. */
export function getRecommendSection(this: KnowledgeManager): Record<string, number> {
  return Object.fromEntries(
    [...this.originalSectionIds].flatMap(([grade, [first]]) => (first ? [[grade, first]] : [])),
  );
}
