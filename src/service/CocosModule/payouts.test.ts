import {waitFor} from '@testing-library/react';
import {LearningType, RewardActionType} from '#/data/DataType';
import '#/flows/reactions';
import {GameManager} from '#/managers/GameManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {changeCurCoins, updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {setServer} from '#/testing/backend';
import {CocosModule} from '.';

const answer = jest.spyOn(CocosModule, 'callCocosZorCallback').mockImplementation();
const server = jest.spyOn(FunService.getInstance(), 'syncUserActionLog');
const rewards = RewardSystemManager.getInstance();
const balance = () => store.getState().user.curCoins;

beforeAll(async () => {
  for (const level of ['log', 'debug', 'warn'] as const) jest.spyOn(console, level).mockReturnValue();
  setServer(await startBackend());
  DataDB.init();
  store.dispatch(updateUser((await FunService.getInstance().registerGuest()).data!));
});

const {PracticeCategory, OralCalculation, Tingsuan, ChapterReview, ChapterTest} = LearningType;
const oral = {oralLevelB: 5, oralLevelA: 8, oralLevelAPlus: 10};
const tingsuan = {tingsuanLevelB: 5, tingsuanLevelA: 8, tingsuanLevelAPlus: 10};
const review = (chapterReviewTimes: number, chapterReviewContinuousRight: number) => ({
  chapterReviewTimes,
  chapterReviewContinuousRight,
});

// With the rules that ship with the app. All cases run one after the other, for the same kid.
test.each<[name: string, type: LearningType, run: Partial<typeof CocosModule>, earned: object]>([
  ['a first star', PracticeCategory, {oldProblemSetStar: 0, newProblemSetStar: 1}, {addCoins: 3}],
  ['two stars more', PracticeCategory, {oldProblemSetStar: 1, newProblemSetStar: 3}, {addCoins: 5 + 7}],
  ['a repetition', PracticeCategory, {oldProblemSetStar: 3, newProblemSetStar: 2}, {addCoins: 1}],
  [
    'two grades at once',
    OralCalculation,
    {...oral, oldOralCalRightNum: 0, newOralCalRightNum: 8, isFirstTimeFinishOralCal: true},
    {
      rightAnswersCoins: 8,
      bLevelAchievementCoins: 10,
      aLevelAchievementCoins: 20,
      aPlusLevelAchievementCoins: 0,
      breakRecordCoins: 5,
      isBreakRecord: false,
      isAchieve: true,
      addCoins: 10 + 20,
    },
  ],
  [
    'a record without a new grade',
    OralCalculation,
    {...oral, oldOralCalRightNum: 8, newOralCalRightNum: 9, isFirstTimeFinishOralCal: false},
    {isBreakRecord: true, isAchieve: false, addCoins: 0},
  ],
  [
    'the best grade',
    Tingsuan,
    {...tingsuan, oldTingsuanCalRightNum: 9, newTingsuanCalRightNum: 10},
    {isBreakRecord: true, aPlusLevelAchievementCoins: 35, addCoins: 35},
  ],
  [
    'a first review',
    ChapterReview,
    review(1, 4),
    {continuousRightAnswersCoins: 4, finishCoins: 10, nextCoins: 5, addCoins: 14},
  ],
  [
    'a second one with a short row',
    ChapterReview,
    review(2, 2),
    {continuousRightAnswersCoins: 0, finishCoins: 5, nextCoins: 2, addCoins: 5},
  ],
  ['a third one', ChapterReview, review(3, 0), {finishCoins: 2, nextCoins: 2, addCoins: 2}],
  ['one past the last rule', ChapterReview, review(4, 0), {finishCoins: 2, nextCoins: 2, addCoins: 2}],
  ['what pays nothing', ChapterTest, {}, {}],
])(
  '%s: the engine gets the earned coins, and the server calculates the same balance',
  async (_name, type, run, earned) => {
    Object.assign(CocosModule, run);
    const curCoins = await rewards.getCurCoins();
    await CocosModule.getPracticeRewardCoins({learning_type: type, node_id: 5}, 2);
    expect(answer).toHaveBeenLastCalledWith(2, expect.objectContaining({...earned, curCoins}));
    const {addCoins = 0} = earned as {addCoins?: number};
    expect(balance()).toBe(curCoins + addCoins);
    expect(await server.mock.results.at(-1)!.value).toMatchObject({data: {coins: curCoins + addCoins}});
  },
);

test('a rank in a game against others pays by its rule', async () => {
  GameManager.getInstance().startGame({gameId: 'nim.3'});
  CocosModule.gameLevel = 4;
  const {Rank} = RewardActionType;
  const places = [50, 30].map((coins, i) => ({action_type: Rank, rank: i + 1, coins}));
  jest.spyOn(rewards, 'getRewardObj').mockResolvedValue({rewards: places});
  const pay = jest.spyOn(rewards, 'syncUserActionLog').mockResolvedValue();
  const curCoins = await rewards.getCurCoins();
  await CocosModule.getPKCoins({rank: 3}, 2);
  expect(answer).toHaveBeenLastCalledWith(2, {curCoins, addCoins: 0});
  await CocosModule.getPKCoins({rank: 2}, 2);
  expect(answer).toHaveBeenLastCalledWith(2, {curCoins, addCoins: 30});
  const reward_item = {game_stage: 4, rank: 2, chapter: '3'};
  expect(pay.mock.calls).toEqual([[[{module_name: 'nim', action_type: Rank, reward_item}], 30]]);
});

test('coins of a lesson are added to the balance, even if it was not loaded yet', async () => {
  const curCoins = await rewards.getCurCoins();
  rewards.resetSetting();
  store.dispatch(changeCurCoins(0));
  const win = (...won: {id: number; count?: number}[]) => CocosModule.getReward({rewards: won, is_show: false});
  expect(win({id: 1, count: 5})).toEqual({rewards: [{id: 1, count: curCoins + 5}]});
  expect(win({id: 7})).toBeUndefined();
  // The server pays the coins that come with an outfit.
  const raise = jest.spyOn(RootPopUpManager.getInstance(), 'showDressRewardAnim').mockImplementation();
  const outfit = win({id: 1, count: 5}, {id: 1012});
  const {callback, ...shown} = raise.mock.lastCall![0];
  expect(shown).toEqual({dressId: '1012', coins: 0});
  callback!();
  expect(await outfit).toEqual({rewards: [{id: 1, count: 5}, {id: 1012}]});
  expect(balance()).toBe(curCoins + 5);
  await waitFor(() => expect(balance()).toBe(curCoins + 10));
});
