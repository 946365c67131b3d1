import {mapValues, sortBy} from 'es-toolkit';
import type {Kid} from '../../../backend/store';
import {STORE_ACTION_HISTORY, STORE_GAME_ACTION_LOGS} from '#/common/StorageKeys';
import {GameActionLogType, RewardActionType} from '#/data/DataType';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {ApolloManager} from '#/managers/ApolloManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import * as games from '#/state/actions/GameActions';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {RandomPhone, LEVEL, SECTION, SEEDS} from '#/testing/randomPhone';

const GAME = 'count';

// ───── Actions of users: each has a number of its own ─────

interface Deed {
  do(time: number): unknown;
  /** What the current user finds of it later. */
  left(kid: Kid): unknown;
}
const timesOf = (logs: {client_timestamp: number}[] = []) => logs.map(log => log.client_timestamp);

/** The server gets every action. */
const results: Record<string, Deed> = {
  lessons: {
    do: time =>
      ApolloManager.getInstance().mutateGraphQL(
        `mutation ($section_logs: [GenericScalar]!) {
          addCourseLessonSectionLog(lesson_id: 1, section_logs: $section_logs) {status}
        }`,
        {section_logs: [{section_id: 1, stars: 3, client_timestamp: time}]},
      ),
    left: ({sections}) => timesOf(sections),
  },
  stages: {
    do(time) {
      const log = {action_type: GameActionLogType.FinishStage, game_schema: '', game_module: GAME};
      const more = {game_stage: 1, difficulty: 1, grades: 1, game_duration: 1, stars: 1};
      ActionLogManager.getInstance().addGameActionLog({...log, ...more, client_timestamp: time});
    },
    left: ({stages}) => timesOf(stages),
  },
  coins: {
    do(time) {
      const log = {module_name: GAME, action_type: RewardActionType.Replay, reward_item: {time}, client_timestamp: 0};
      return RewardSystemManager.getInstance().syncUserActionLog([log], 1);
    },
    left: ({ledger = []}) => ledger.flatMap(({key}) => Number(/"time":(\d+)/.exec(key)?.[1]) || []),
  },
};
/** The phone keeps only the last action. */
const marks: Record<string, Deed> = {
  game: {
    do: time => store.dispatch(games.updateOneGameInfo({[GAME]: {1: {max_score: time}}})),
    left: () => store.getState().game.gameData[GAME]?.[1]?.max_score,
  },
  chapter: {
    do: time => store.dispatch(games.changeGameChapterLastPlay({[GAME]: String(time)})),
    left: () => store.getState().game.gameChapterLastPlay[GAME],
  },
  section: {
    do: time => PackageManager.getInstance().setGamePrivateData(SECTION, 'user_data', time),
    left: () => PackageManager.getInstance().getGamePrivateData(SECTION, 'user_data'),
  },
  unit: {
    do: time => MiniCourseManager.getInstance().setRecentCourseId(time, LEVEL),
    left: () => MiniCourseManager.getInstance().getRecentCourseId(LEVEL),
  },
  text: {
    do: time => store.dispatch(updateUser({favoriteTexts: [String(time)]})),
    left: () => store.getState().user.favoriteTexts?.[0],
  },
};

type Person = Record<string, number | number[]>;
const newPerson = (): Person => ({...mapValues(results, () => []), ...mapValues(marks, () => 0)});

const phone = new RandomPhone(newPerson);

function act(time: number) {
  const deeds = {...results, ...marks};
  const name = phone.random.pick(Object.keys(deeds));
  const done = phone.userIn[name];
  phone.userIn[name] = Array.isArray(done) ? [...done, time] : time;
  return deeds[name]!.do(time);
}

/** The current user's data on the phone and on the server. */
async function found(): Promise<Person> {
  await phone.finish(ApolloManager.getInstance().flushGraphQLTask());
  const isWaiting = () =>
    [STORE_GAME_ACTION_LOGS, STORE_ACTION_HISTORY].some(key => DataDB.getUserItemList(key).length);
  for (let tries = 0; isWaiting() && tries < 5; tries++) {
    ActionLogManager.getInstance().syncGameActionLogs();
    await RewardSystemManager.getInstance().syncUserActionLog([], 0);
    await phone.wait(10_000);
  }
  const kid = phone.kidIn();
  return {
    ...mapValues(results, ({left}) => sortBy(left(kid) as number[], [Number])),
    ...mapValues(marks, ({left}) => Number(left(kid) ?? 0)),
  };
}

test('each user keeps their own data through changes of user, lost replies and kills', async () => {
  for (let seed = 0; seed < SEEDS; seed++) {
    await phone.live(seed, act);
    const left = await phone.visitAll(async () => {
      const who = phone.userIn;
      expect({seed, ...(await found())}).toEqual({seed, ...who});
    });
    expect({seed, left}).toEqual({seed, left: []});
  }
});
