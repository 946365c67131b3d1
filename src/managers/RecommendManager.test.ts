import {STORE_RECOMD_PRACTICE} from '#/common/StorageKeys';
import {ApolloManager} from '#/managers/ApolloManager';
import {LocalDataManager} from '#/managers/LocalDataManager';
import {OralCalcManager} from '#/managers/OralCalcManager';
import {PackageManager} from '#/managers/PackageManager';
import {RecommendManager} from '#/managers/RecommendManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {loadUser} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {startPractice} from '#/testing/practice';

const manager = RecommendManager.getInstance();
const enterGrade = (grade_sem_id: string) => store.dispatch(updateUser({grade_sem_id}));
const enter = (account: string) => {
  DataDB.login(false, 1, account);
  loadUser();
};
/** Simulates a restart by loading the stored data again. */
const restart = loadUser;

beforeEach(async () => {
  DataDB.removeAllItems();
  DataDB.init();
  loadUser();
  enterGrade('11_0');
  await startPractice();
});

test('recommended games belong to a grade, and are available without a network too', async () => {
  const ask = jest.spyOn(FunService.getInstance(), 'getRecommendGamesV5');
  manager.initRecommendsWithLocalSets([['shipped']], '21_1');
  ask.mockResolvedValueOnce({data: ['new']});
  await manager.updateRecommendGames('11');
  ask.mockResolvedValueOnce({});
  await manager.updateRecommendGames('21');
  restart();
  const games = () =>
    ['11_0', '21_0', '31_0'].map(grade => {
      enterGrade(grade);
      return manager.getRecommendGames();
    });
  expect(games()).toEqual([['new'], ['shipped'], []]);

  // A reply that arrives after a change of user.
  ask.mockResolvedValueOnce({data: ['late']});
  const late = manager.updateRecommendGames('11');
  enter('parent');
  await late;
  expect(games()).toEqual([[], [], []]);
});

test('recommended sections are the server’s, else the first ones', async () => {
  const ask = jest.spyOn(ApolloManager.getInstance(), 'getRecommendPractice');
  ask.mockResolvedValueOnce({error: {message: []}} as never);
  await manager.updateRecommendPractice();
  expect(manager.getRecommendPractice({'11_0': 10})).toBe(10);
  ask.mockResolvedValueOnce({data: {'11_0': 30}});
  await manager.updateRecommendPractice();
  restart();
  expect(manager.getRecommendPractice()).toBe(30);
  ask.mockResolvedValueOnce({data: {'21_0': 5}});
  await manager.updateRecommendPractice();
  expect([manager.getRecommendPractice(), DataDB.getUserItemObj(STORE_RECOMD_PRACTICE)]).toEqual([
    undefined,
    {'21_0': 5},
  ]);
});

test('the last chapter and the last sums are remembered, for each grade and kid', () => {
  const sums = OralCalcManager.getInstance();
  const places = () => ['11_0', '11_1'].map(LocalDataManager.getChapterPos);
  expect([places(), sums.getGradeRecentDisplayOralNodeId()]).toEqual([[0, 0], 61]);
  LocalDataManager.setChapterPos('11_1', 2);
  sums.changeGradeRecentDisplayOralNodeId(63);
  enterGrade('21_0');
  expect(sums.getGradeRecentDisplayOralNodeId()).toBeUndefined();
  enterGrade('11_0');
  restart();
  expect([places(), sums.getGradeRecentDisplayOralNodeId()]).toEqual([[0, 2], 63]);
  enter('parent');
  expect([places(), sums.getGradeRecentDisplayOralNodeId()]).toEqual([[0, 0], 61]);
});

test('sums start in the practice game', () => {
  const open = jest.spyOn(PackageManager.getInstance(), 'navigateToGamePage').mockImplementation();
  OralCalcManager.getInstance().startOralCalc({node_id: 71}, 'TingsuanEntry', 'tingsuan');
  expect(open.mock.calls).toMatchObject([
    [{gameKey: 'fun_practice', extra: {actionsBeforeRunGame: {showOralExercise: [71, 'tingsuan']}}}],
  ]);
});
