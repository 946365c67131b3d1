import {addStage, findStage, retake} from '../../host/engine/sectionRecord';
import {coinsForStars, StarStrategy} from '#/common/rules/rewards';
import {SectionId, sectionGameKey} from '#/data/Enumerations';
import type {ById} from '#/data/types/ById';
import type {LessonNode, SectionRecord} from '#/data/types/course';
import {ApolloManager} from '#/managers/ApolloManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {PackageManager} from '#/managers/PackageManager';
import {CocosModule} from '#/service/CocosModule';

const addLog = `mutation addCourseLessonSectionLog($lesson_id: Int, $section_logs: [GenericScalar]!) {
  addCourseLessonSectionLog(lesson_id: $lesson_id, section_logs: $section_logs) {status}
}`;

function logSection(lesson_id: number, section_id: number, {star: stars, levels = []}: SectionRecord) {
  const client_timestamp = Math.floor(EnvManager.getInstance().getAppTime() / 1000);
  const log = {section_id, stars, levels, right: 8, wrong: 0, duration: 60, detail: levels[0]?.detail};
  const sent = ApolloManager.getInstance().mutateGraphQL(addLog, {
    lesson_id,
    section_logs: [{...log, client_timestamp}],
  });
  void Promise.allSettled([sent]);
  CocosModule.trackEvent({eventName: 'finish_section', eventData: {section_id, lesson_id, stars}});
}

/** Reports, as the engine does at the end of a stage, its record, the result of its section and the coins. */
export function finishStage({lesson_id, sections}: LessonNode, section: number, id: number, star: number, detail = '') {
  const packages = PackageManager.getInstance();
  const game = sectionGameKey(lesson_id, section);
  const before = packages.getGamePrivateData<ById<SectionRecord>>(game, 'user_data')?.[section] ?? {};
  const stages = sections.find(each => each.id === section)!.children.map(({level_id}) => level_id);
  const played = {id, star, right: 8, wrong: 0, duration: 60, ...(detail && {detail})};
  const after = section === SectionId.unitTest ? retake(before, played) : addStage(before, stages, played);
  packages.setGamePrivateData(game, 'user_data', {[section]: after});
  if (after.star) logSection(lesson_id, section, after);

  const best = before.best ?? before.star ?? 0;
  const isForAll = after.star > best;
  const strategies_id = isForAll ? StarStrategy.section : StarStrategy.stage;
  const [stars, known] = isForAll ? [after.star, best] : [star, before.best ?? findStage(before, id)?.star];
  const data = {topic: 'mini_course', chapter: String(lesson_id), level: isForAll ? section : id, strategies_id};
  const rewards = [{id: 1, count: coinsForStars(strategies_id, stars, known)}];
  void CocosModule.getReward({rewards, is_show: false, data: {...data, star: stars}});
}
