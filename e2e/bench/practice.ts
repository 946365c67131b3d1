// What a long history of practice costs: building the model from stored logs, and merging a reply that repeats them.
import {GLOBAL} from '#/common/Global';
import {STORE_PROBLEM_SET_LOGS} from '#/common/StorageKeys';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import type {ProblemSetLog, WireProblemSetLog} from '#/data/types/practice';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ResManager, ResType} from '#/managers/ResManager';
import {DataDB} from '#/service/DataDB';

const practice = KnowledgeManager.getInstance();
let logs: ProblemSetLog[] = [];
let sent: WireProblemSetLog[] = [];
let stored = '';

/** A start and a result for each play, as the practice game reports them, over all kinds of exercises. */
async function fill(count: number) {
  DataDB.init();
  GLOBAL.shortLang = 'zh';
  await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
  await practice.initData();
  const kinds = [
    [LearningType.PracticeCategory, [...practice.pSetInfoMap.values()]],
    [LearningType.PracticeCategory, [...practice.pSetInfoMap.values()]],
    [LearningType.OralCalculation, [...practice.oralProblemSetInfoMap.values()]],
    [LearningType.ChapterTestNew, [...practice.chapterTestInfoMap.values()]],
  ] as const;
  logs = Array.from({length: count}, (_, i) => {
    const [learning_type, sets] = kinds[i % kinds.length]!;
    const {node_id, ps_id} = sets[i % sets.length]!;
    const updateTime = 1_700_000_000_000 + 60_000 * i;
    if (i % 2) return {node_id, type: ProblemSetLogType.ENTER, updateTime, syncTime: i};
    const result = {ps_id, learning_type, moduleName: LearningType[learning_type], stars: i % 4, score: i % 100};
    const counts = {right: i % 20, problem_count: 20, fast: 3, game_duration: 61, syncTime: count};
    return {node_id, type: ProblemSetLogType.FINISH, updateTime, ...result, ...counts};
  });
  sent = logs.map(({updateTime, moduleName, syncTime, ...log}) => ({
    ...log,
    module_name: moduleName,
    client_timestamp: updateTime,
  }));
  stored = JSON.stringify(logs);
  await work.practice();
  return practice.pSetLogList.length;
}

const work = {
  async practice() {
    // As a text, which has to be parsed as at a start.
    DataDB.setUserItem(STORE_PROBLEM_SET_LOGS, stored);
    await practice.initData();
    practice.saveRemoteLogs(logs.length, sent);
  },
  plain: () => JSON.stringify(JSON.parse(stored)),
};

/** In ms. */
async function measure(name: keyof typeof work) {
  const began = performance.now();
  await work[name]();
  return performance.now() - began;
}

Object.assign(window, {practiceBench: {fill, measure}});
