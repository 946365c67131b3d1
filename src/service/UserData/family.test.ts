import {groupBy, isEqual, mapValues, maxBy, mean, sortBy, sum, sumBy} from 'es-toolkit';
import {checkInsOf} from '../../../backend/handlers/checkIns';
import {balanceOf} from '../../../backend/ledger';
import type {Kid} from '../../../backend/store';
import {idsAround} from '../../../content/data/challenges';
import {addLevel} from '../../../host/engine/levelRecord';
import {GRADE_MAP} from '#/common/Constants';
import {worthOf} from '#/common/rules/rewards';
import {
  STORE_DEVICES,
  STORE_TREECONFIG_PREFIX,
  STORE_UNSENT_FURNITURE,
  STORE_UNSENT_OUTFITS,
  STORE_UNSENT_USER_INFO,
} from '#/common/StorageKeys';
import {payForVideo} from '#/component/FinishVideo/payout';
import {LearningType, ProblemSetLogType, RewardActionType} from '#/data/DataType';
import {closingSections, ResType, SectionId, SERVER_PRIVATE_DATA_PREFIX, sectionGameKey} from '#/data/Enumerations';
import type {ById} from '#/data/types/ById';
import type {LessonGrade, LessonNode, SectionRecord} from '#/data/types/course';
import type {GamePrivateData, GameRecord, RewardRequest} from '#/data/types/game';
import type {DevicesState} from '#/data/types/store';
import {changeUserInfo} from '#/flows/changeUserInfo';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {GameManager} from '#/managers/GameManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {ParentTerminalManager} from '#/managers/ParentTerminalManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {initDevicesInfo} from '#/state/actions/DevicesActions';
import {updateTrees} from '#/state/courses';
import {store} from '#/state/DataStore';
import {restore} from '#/state/restore';
import {useDailiesStore} from '#/state/useDailiesStore';
import {RandomFamily, START} from '#/testing/randomFamily';
import {SEEDS} from '#/testing/randomPhone';
import {finishStage} from '#/testing/lessonGame';
import {startPractice} from '#/testing/practice';
import {smallCatalogue, smallCourse} from '#/testing/smallCourse';
import {getTodayDateStringPad} from '#/utils/Utils';

/** The tournament of that week. */
const TOURNAMENT = idsAround(START.getTime() / 1000, 0)[0]!;

/** What the family knows of a kid. */
interface Person {
  /** Most stars, by stage. */
  best: Record<string, number>;
  chosen: Record<string, Chosen>;
  /** Times of what was earned; each counts once. */
  earned: Record<string, number[]>;
  /** Of check-ins. */
  days: Set<string>;
  score: number;
}
/** `now`: what holds for the family. `unsent`: by phone, what the server has not accepted yet. */
interface Chosen {
  now?: unknown;
  unsent: unknown[];
}

const user = () => store.getState().user;

// ───── Of which the best counts ─────

const FIRST = smallCourse.lessons[1]!;
const SECOND = smallCourse.lessons[1283]!;
const TEST = smallCourse.lessons[961]!;
const gamesOf = ({sections}: LessonNode) =>
  sections.filter(({id}) => id !== SectionId.video && id !== SectionId.report && id !== SectionId.unitTest);

function finish(lesson: LessonNode, section: number, id: number, star: number) {
  if (lesson === FIRST && !family.userIn.best[VIDEO]) watchVideo();
  reach(`${lesson.lesson_id} ${section} ${id}`, star);
  if (closingSections.includes(section)) family.userIn.days.add(getTodayDateStringPad());
  finishStage(lesson, section, id, star);
}
function playStage() {
  const lesson = family.random.pick([FIRST, SECOND]);
  const section = family.random.pick(gamesOf(lesson));
  finish(lesson, section.id, family.random.pick(section.children).level_id, family.random.whole(1, 3));
}
function playLesson() {
  const lesson = family.random.pick([FIRST, SECOND]);
  const star = family.random.whole(1, 3);
  for (const {id, children} of gamesOf(lesson)) for (const {level_id} of children) finish(lesson, id, level_id, star);
}
/** Comes before the games of its lesson. */
const VIDEO = `${FIRST.lesson_id} ${SectionId.video} 1`;
function watchVideo() {
  const star = family.random.whole(1, 3);
  reach(VIDEO, star);
  payForVideo({lessonId: FIRST.lesson_id, sectionId: SectionId.video, star});
}

const RESULT = {right: 8, wrong: 0, duration: 60, un_answer: 0, combo: 0, retry: 0, questionCount: 8, maxRight: 8};
function playGame() {
  const [mode, level, star] = [family.random.pick(['1', '2']), family.random.whole(1, 3), family.random.whole(1, 3)];
  reach(`count ${mode} ${level}`, star);
  const record = store.getState().game.gameData.count ?? {};
  PackageManager.getInstance().changeGameKey('count');
  const after = addLevel(record[mode], level, {...RESULT, id: level, star, score: 10 * star});
  void GameManager.getInstance().handleGameUserDataChange({...record, [mode]: after});
  PackageManager.getInstance().clearGame();
}

function reach(stage: string, star: number) {
  const {best} = family.userIn;
  best[stage] = Math.max(star, best[stage] ?? 0);
}

type Records = ById<SectionRecord> | undefined;
/** By lesson, section and stage, or by game, mode and level. A video's stage has no id. */
function starsOf(records: (game: string) => Records, count: GameRecord = {}) {
  const stages = [FIRST, SECOND].flatMap(({lesson_id, sections}) =>
    sections.flatMap(({id: section}) =>
      (records(sectionGameKey(lesson_id, section))?.[section]?.levels ?? []).map(({id = 1, star}) => [
        `${lesson_id} ${section} ${id}`,
        star,
      ]),
    ),
  );
  const played = Object.entries(count).flatMap(([mode, {levels = []}]) =>
    levels.flatMap(({star}, i) => (star ? [[`count ${mode} ${i + 1}`, star]] : [])),
  );
  return Object.fromEntries([...stages, ...played]);
}

const withStars = ({sections}: LessonNode) => sections.filter(({id}) => id !== SectionId.report);
/** Stars of the sections in which every stage was played, and the medal of a lesson in which all of them were. */
function medalsOf(best: Person['best']) {
  return [FIRST, SECOND].map(lesson => {
    const stars = withStars(lesson).map(({id, children}) => {
      const stages = children.map(({level_id}) => best[`${lesson.lesson_id} ${id} ${level_id}`] ?? 0);
      return stages.every(Boolean) ? Math.round(mean(stages)) : 0;
    });
    const medal = ['B-', 'B', 'A', 'A+'][[5, 7, 9].filter(least => sum(stars) >= least).length];
    return {stars, medal: stars.every(Boolean) ? medal : undefined};
  });
}

// ───── Of which the latest counts ─────

interface Choice {
  /** Without it, the server compares the times of the choices. */
  storageKey?: string;
  /** Its name in the unsent entry that the phone stores. */
  field?: string;
  choose(): unknown;
  onPhone(): unknown;
  onServer(kid: Kid): unknown;
}
/** When the last unit test ended. */
let testedAt = 0;
const isThing = (id: number) => id % 1000 > 0;
const choices: Record<string, Choice> = {
  outfit: {
    storageKey: STORE_UNSENT_OUTFITS,
    choose() {
      const id = family.random.pick([1001, 1002, 1003, 1000]);
      DressUpManager.getInstance().changeDress(id);
      return [id].filter(isThing);
    },
    onPhone: () => user().cur_dress?.filter(isThing),
    onServer: ({worn = []}) => worn.filter(isThing),
  },
  room: {
    storageKey: STORE_UNSENT_FURNITURE,
    choose() {
      const ids = [family.random.pick([15_001, 17_001, 18_001])];
      void FurnitureManager.getInstance().changeFurnitures(ids);
      return ids;
    },
    onPhone: () => user().cur_furniture,
    onServer: ({room}) => room,
  },
  grade: {
    storageKey: STORE_UNSENT_USER_INFO,
    field: 'child_grade',
    choose() {
      const [place, semester] = [family.random.whole(0, 3), family.random.whole(0, 1)];
      const child_grade = GRADE_MAP[place]!;
      UserData.changeGradeSemester(place, child_grade, semester);
      void changeUserInfo({child_grade, semester_id: String(semester)});
      return `${child_grade}_${semester}`;
    },
    onPhone: () => user().grade_sem_id,
    onServer: ({profile = {}}) => `${profile.child_grade}_${profile.semester_id}`,
  },
  level: {
    storageKey: STORE_UNSENT_USER_INFO,
    field: 'level',
    choose() {
      const level = family.random.pick([7001, 7002, 7003]);
      void changeUserInfo({level});
      return level;
    },
    onPhone: () => user().miniCourse?.currentLevelId,
    onServer: ({profile}) => profile?.level,
  },
  use: {
    choose: () => setLimits(minutes(), null),
    onPhone: () => store.getState().devices.limitDurationItem?.value ?? -1,
    onServer: ({limits}) => limits?.eye_care_time,
  },
  play: {
    choose: () => setLimits(null, minutes()),
    onPhone: () => store.getState().devices.gameLimitDurationItem?.value ?? -1,
    onServer: ({limits}) => limits?.game_daily_limit_time,
  },
  test: {
    choose() {
      const [star, is_success, grade] = family.random.pick([
        [3, true, 'A+'],
        [1, false, 'C'],
      ] as const);
      // A test takes longer than that.
      if (Math.abs(Date.now() - testedAt) < 10_000) return family.userIn.chosen.test!.now;
      testedAt = Date.now();
      family.userIn.days.add(getTodayDateStringPad());
      finishStage(TEST, SectionId.unitTest, 7101, star, JSON.stringify([{is_success, duration: 1}]));
      return grade;
    },
    onPhone: () => MiniCourseManager.getInstance().getLessonFinishedStatus(TEST.lesson_id),
    onServer: ({sections = []}) =>
      maxBy(
        sections.filter(({section_id}) => section_id === SectionId.unitTest),
        log => log.client_timestamp,
      )?.stars === 3
        ? 'A+'
        : 'C',
  },
};
const minutes = () => family.random.pick([-1, 15, 20, 30, 60]);
function setLimits(ofUse: number | null, ofPlay: number | null) {
  void ParentTerminalManager.getInstance().uploadUserConfig(ofUse, ofPlay);
  return ofUse ?? ofPlay;
}

function choose() {
  const name = family.random.pick(Object.keys(choices));
  const chosen = family.userIn.chosen[name]!;
  const value = choices[name]!.choose();
  if (choices[name]!.storageKey) chosen.unsent[family.phone] = value;
  else chosen.now = value;
}

/** What the server has accepted from this phone replaces what held before. */
function noteSent() {
  for (const [id, {chosen}] of family.people) {
    const [account = '', subid] = id.split('_');
    for (const [name, {storageKey, field = ''}] of Object.entries(choices)) {
      const {unsent} = chosen[name]!;
      const value = unsent[family.phone];
      const stored = DataDB.getItemList(DataDB.keyOf(subid, account) + storageKey);
      if (value === undefined || stored.some(entry => JSON.stringify(entry).includes(field))) continue;
      chosen[name]!.now = value;
      delete unsent[family.phone];
    }
  }
}

// ───── What adds up ─────

interface Earning {
  earn(time: number): void;
  onServer(kid: Kid): number[];
}
const earnings: Record<string, Earning> = {
  sets: {
    earn(updateTime) {
      const result = {learning_type: LearningType.PracticeCategory, stars: 1, problem_count: 8};
      const log = {node_id: 101, type: ProblemSetLogType.FINISH, updateTime, ...result};
      KnowledgeManager.getInstance().addProblemSetLog([log]);
    },
    onServer: ({practice = []}) => practice.map(({client_timestamp}) => client_timestamp),
  },
  answers: {
    earn(time) {
      const answer = {problem_id: 611_000 + time, text: '1 + 1', answer: '3', is_success: false, duration: 1};
      ActionLogManager.getInstance().addProblems([answer], 7001);
    },
    onServer: ({answers = []}) => answers.map(({problem_id}) => problem_id % 1000),
  },
  coins: {
    earn(time) {
      const log = {module_name: 'count', action_type: RewardActionType.Replay, reward_item: {time}};
      void RewardSystemManager.getInstance().syncUserActionLog([log], 1);
    },
    onServer: ({ledger = []}) => ledger.flatMap(({key}) => Number(/"time":(\d+)/.exec(key)?.[1]) || []),
  },
};

function playTournament() {
  const score = family.random.whole(1, 100);
  family.userIn.score = Math.max(score, family.userIn.score);
  void ChallengeManager.getInstance().addScore(TOURNAMENT, score);
}

function earn(time: number) {
  const name = family.random.pick(Object.keys(earnings));
  family.userIn.earned[name]!.push(time);
  earnings[name]!.earn(time);
}

// ───── On grandmother's phone ─────

/** What a phone sends that has everything and never loses its network. */
async function playElsewhere() {
  const {records = {}, profile} = family.kidIn();
  const {chosen} = family.userIn;
  const key = SERVER_PRIVATE_DATA_PREFIX + sectionGameKey(SECOND.lesson_id, SectionId.train);
  const record = (records[key] ?? {}) as GamePrivateData;
  const section = {star: 3, levels: [{id: 2001, star: 3}]};
  reach(`${SECOND.lesson_id} ${SectionId.train} 2001`, 3);
  chosen.outfit!.now = [1003];
  const level = profile?.level === 7001 ? 7002 : 7001;
  chosen.level!.now = level;
  await Promise.all([
    family.post('/api/cn/set_user_data', {
      key,
      data: {user_data: {[SectionId.train]: section}, __id__: (record.__id__ ?? 0) + 1},
    }),
    family.post('/api/cn/use_dress', {dress_id_list: [1003]}),
    family.query(`mutation {setUserInfo(level: ${level}) {status}}`),
  ]);
}

// ───── The life of the family ─────

const family: RandomFamily<Person> = new RandomFamily<Person>(
  () => ({
    best: {},
    chosen: mapValues(choices, () => ({unsent: []})),
    earned: mapValues(earnings, () => []),
    days: new Set(),
    score: 0,
  }),
  {
    onStart() {
      restore(STORE_DEVICES, (devices: Partial<DevicesState>) => store.dispatch(initDevicesInfo(devices)));
      updateTrees({miniCourseTree: smallCourse});
      DataDB.setItemObj(STORE_TREECONFIG_PREFIX + ResType.velkor_press_tree, smallCatalogue);
      // As the manager's `init` does after it has read the courses from a file, which this phone doesn't have.
      MiniCourseManager.getInstance().initRecommendCourse();
      return startPractice();
    },
  },
);
family.onEnd = noteSent;

const deeds = [playStage, playLesson, watchVideo, playGame, playTournament, choose, choose, choose, earn, earn];

/** The choices that the phone does not show, although the server has not accepted them yet. */
const findForgotten = () =>
  Object.entries(family.userIn.chosen).flatMap(([name, {unsent}]) => {
    const value = unsent[family.phone];
    const shown = choices[name]!.onPhone();
    return value === undefined || isEqual(value, shown) ? [] : [{name, value, shown}];
  });
let forgotten: unknown[] = [];

function act(time: number) {
  noteSent();
  forgotten.push(...findForgotten());
  family.random.pick(deeds)(time);
}

/** The sections and stages that have paid more than their best result is worth, and a coin for each repetition. */
function overpaid({ledger = []}: Kid) {
  const logs = ledger.flatMap(({key, coins}) =>
    key.startsWith('["journey",') ? [{...(JSON.parse(key)[1] as RewardRequest).data!, coins}] : [],
  );
  const groups = groupBy(logs, ({chapter, level, strategies_id}) => `${chapter} ${level} ${strategies_id}`);
  return Object.entries(groups).filter(([, group]) => {
    const worth = Math.max(...group.map(({strategies_id, star}) => worthOf(strategies_id, star)));
    return sumBy(group, ({coins}) => coins) > worth + group.length;
  });
}

const sorted = (times: number[]) => sortBy(times, [Number]);
/** Leaves out what was never chosen. */
const seeChoices = (see: (choice: Choice) => unknown) =>
  mapValues(choices, (choice, name) => (family.userIn.chosen[name]!.now === undefined ? undefined : see(choice)));

/** As the reports show them. */
async function askForMedals() {
  const ask = ({lesson_id}: LessonNode) =>
    family.query<{report: {rating: LessonGrade | null}}>(
      `{report: courseLessonStudyReport2(lesson_id: ${lesson_id}) {rating}}`,
    );
  return (await Promise.all([FIRST, SECOND].map(ask))).map(reply => reply?.report.rating ?? undefined);
}
function lookAtServer(kid: Kid) {
  const records = kid.records as Record<string, {user_data?: Records} | undefined>;
  return {
    best: starsOf(game => records[SERVER_PRIVATE_DATA_PREFIX + game]?.user_data, kid.records.count as GameRecord),
    chosen: seeChoices(({onServer}) => onServer(kid)),
    earned: mapValues(earnings, ({onServer}) => sorted(onServer(kid))),
    days: checkInsOf(kid)
      .map(({date}) => date)
      .toSorted(),
    score: kid.scores?.[TOURNAMENT]?.score ?? 0,
    overpaid: overpaid(kid),
  };
}
function lookAtPhone() {
  const packages = PackageManager.getInstance();
  const courses = MiniCourseManager.getInstance();
  return {
    best: starsOf(game => packages.getGamePrivateData(game, 'user_data'), store.getState().game.gameData.count),
    medals: [FIRST, SECOND].map(lesson => ({
      stars: withStars(lesson).map(({id}) => courses.getSectionData(lesson.lesson_id, id).star ?? 0),
      medal: courses.getLessonFinishedStatus(lesson.lesson_id),
    })),
    chosen: seeChoices(({onPhone}) => onPhone()),
    sets: sorted(KnowledgeManager.getInstance().pSetLogList.map(({updateTime}) => updateTime)),
    days: Object.keys(useDailiesStore.getState().checkInRecordMap).toSorted(),
    coins: user().curCoins,
  };
}

async function expectSame(seed: number) {
  noteSent();
  const kid = family.kidIn();
  const {best, earned, score, ...known} = family.userIn;
  const expected = {best, chosen: mapValues(known.chosen, ({now}) => now), days: [...known.days].toSorted()};
  const medals = medalsOf(best);
  const server = {...lookAtServer(kid), medals: await askForMedals()};
  expect({seed, at: family.phone, server, phone: lookAtPhone()}).toEqual({
    seed,
    at: family.phone,
    server: {...expected, medals: medals.map(({medal}) => medal), earned, score, overpaid: []},
    phone: {...expected, medals, sets: earned.sets, coins: balanceOf(kid)},
  });
}

test('two phones and the server agree on what two kids have reached and chosen, and nothing is lost or paid twice', async () => {
  for (let seed = 0; seed < SEEDS; seed++) {
    const sync = () => family.wait(30_000);
    const syncAndCheck = async () => {
      await sync();
      await expectSame(seed);
    };
    forgotten = [];
    testedAt = 0;
    await family.live(seed, act);
    expect({seed, forgotten}).toEqual({seed, forgotten: []});
    await family.visitKids(sync);
    await family.swap();
    await family.visitKids(syncAndCheck);
    await family.swap();
    await family.visitKids(async () => {
      await syncAndCheck();
      await family.sleepDuring(playElsewhere);
      await syncAndCheck();
    });
    // Both phones now have the same kid, who plays on one and then starts the app of the other.
    for (let time = 41; time <= 60; time++) {
      act(time);
      await family.wait(2000);
    }
    await sync();
    await family.swap();
    await syncAndCheck();
  }
});
