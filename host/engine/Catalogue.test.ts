/*
 * Runs games of the catalogue against a simulated app and checks which calls they send to it.
 * `put` stores a game's settings and `playApp` prepares the start data and the app's answers; both
 * must come before `run`, which starts the game. `press` then works the buttons, among them those
 * that end a run at once with a given result. `newCalls` returns what was sent since it was last
 * called, so a call without a use of its result discards what came before the step under test.
 */
import {screen, waitFor} from '@testing-library/dom';
import {games} from '../../content/data/gameTree';
import {settingsOf} from '../../content/data/games/Game';
import {playApp, press, put, usePanel} from './testing';

usePanel();

/**
 * One mode of a game. The number in `id` counts from 1 and is also the chapter that the app asks
 * for. A duel is a kind of its own, whatever the type of its game.
 */
type Mode = {id: string; game: (typeof games)[number]; kind: string};
const modes = games.flatMap(game =>
  game.modes.map((mode, i): Mode => ({
    game,
    id: `${game.key}.${i + 1}`,
    kind: mode.isDuel ? 'duel' : game.type,
  })),
);
const ofKind = (...kinds: string[]) => modes.filter(({kind}) => kinds.includes(kind));

async function begin({game, id}: Mode) {
  const chapter = id.split('.')[1]!;
  await put(game.key, settingsOf(game));
  const results = {'ZorService.getAppReward': {addCoins: 5}};
  // With no earlier record, the first star is already an improvement, and so each won game asks
  // for its reward.
  const app = playApp({chapter, level: 0, user_data: {}}, results);
  app.run(game.key, game.key);
  return {...app, chapter, end: () => app.engine.call('exitGameFromApp', '{}')};
}
const waitForGame = () => waitFor(() => expect(document.querySelector('.pause')).toBeTruthy());
const aNumber = expect.any(Number);
/** The app sends them on to the server. */
const answersOf = ({game}: Mode) =>
  game.modes[0]!.play.kind === 'pile'
    ? []
    : [{eventName: 'finish_level', eventData: {detail: expect.stringContaining('"problem_id"')}}];

test.each(ofKind('levels'))('$id: a level is won, and its stars reach the app', async mode => {
  const {newCalls, chapter, end} = await begin(mode);
  await press('1');
  newCalls();
  await press('3 ★');
  // Arrays must agree in length and order here, so an additional call fails the test too. The
  // result is logged first, then the record is kept, and the reward is requested last.
  expect(newCalls()).toMatchObject([
    ...answersOf(mode),
    {name: 'finishStage', module_name: mode.game.key, difficulty: chapter, game_stage: 1, stars: 3},
    {eventName: 'finish_stage'},
    {name: 'userData', [chapter]: {max_score: aNumber, levels: [{star: 3, score: aNumber}]}},
    {name: 'ZorService.getAppReward'},
  ]);
  end();
});

test.each(ofKind('endless', 'progress'))('$id: a round is played, and its score reaches the app', async mode => {
  // These modes have no levels to choose from, so the game begins without a press.
  const {newCalls, chapter, end} = await begin(mode);
  await waitForGame();
  newCalls();
  await press('3 ★');
  expect(newCalls()).toMatchObject([
    ...answersOf(mode),
    {name: 'finishStage', module_name: mode.game.key, difficulty: chapter},
    {eventName: 'finish_stage'},
    {name: 'userData', [chapter]: {max_score: aNumber}},
    {name: 'ZorService.getAppReward'},
  ]);
  end();
});

test.each(ofKind('duel'))('$id: a duel pays by rank, won and lost', async mode => {
  const {newCalls, end} = await begin(mode);
  await waitForGame();
  await press('3 ★');
  // The record is sent before the request for coins, which is therefore the last call.
  expect(newCalls().at(-1)).toMatchObject({name: 'getPKCoins', rank: 1});
  await press('再玩一次');
  await press('1 ★');
  expect(newCalls().at(-1)).toMatchObject({name: 'getPKCoins', rank: 2});
  end();
});

const progress = {type: 'progress', chapters: {1: {skills: [211], n: 10}}} as const;
const endless = {type: 'endless', chapters: {1: {skills: [211], lives: 3}}} as const;

const outcome = {oldRank: 48, currentRank: 31, userCount: 151, bestScore: 10, preScore: 9000, nickname: 'A'};
test.each(modes.filter(({id}) => ['sum_race.1', 'make_ten.1'].includes(id)))(
  '$id in a tournament: each run sends its score, shows what became of the rank, and can be repeated',
  async ({game}) => {
    await put(game.key, settingsOf(game));
    const replies = {getChallengeRet: outcome, reChallenge: {canReChallenge: true}};
    const {run, newCalls, engine} = playApp({chapter: '1', level: 5, challengeId: 7, user_data: {}}, {}, replies);
    run(game.key, game.key);
    await waitForGame();
    // In a tournament this button ends each run with five more right answers than the last, 5 and
    // then 10, so the second score is higher.
    for (const score of [65, 140]) {
      newCalls();
      await press('score');
      expect(newCalls()).toEqual(
        expect.arrayContaining([
          {name: 'initChallengeRet', score},
          {name: 'getChallengeRet', isFinish: true},
        ]),
      );
      // The last number is the places gained: 48 - 31 = 17.
      expect((await screen.findByRole('status')).textContent).toMatch(/第48名第31名17/);
      await press('分享');
      await press('再玩一次');
      await waitForGame();
      // The next run starts only after the app has allowed it, and sends nothing else until its
      // game is on the screen.
      expect(newCalls()).toMatchObject([
        {name: 'shareGame', shareConfigKey: 'challenge_achievement'},
        {name: 'reChallenge', challenge_id: 7},
      ]);
    }
    engine.call('exitGameFromApp', '{}');
  },
);

test('a tournament game can be left even if the rank never arrives', async () => {
  await put('sum_race', endless);
  // No reply to `getChallengeRet` is given, so the promise of the rank stays open and the card
  // keeps its waiting text.
  const {run, newCalls} = playApp({chapter: '1', level: 0, challengeId: 7, user_data: {}});
  run('sum_race', 'sum_race');
  await waitForGame();
  await press('3 ★');
  expect((await screen.findByRole('status')).textContent).toBe('正在看排名……');
  await press('完成');
  expect(newCalls().at(-1)).toMatchObject({name: 'exitGame'});
});

// Ten right answers add 2 per cent each: 40 becomes 60, and 94 would become 114 but stops at 100.
// An endless game compares scores instead, and this run stays below 9000.
test.each([
  {what: 'grows in per cent', settings: progress, before: 40, after: 60},
  {what: 'ends at 100%', settings: progress, before: 94, after: 100},
  {what: 'keeps its best score', settings: endless, before: 9000, after: undefined},
])('a game without levels $what', async ({settings, before, after}) => {
  await put('fair_share', settings);
  const {run, newCalls, engine} = playApp({chapter: '1', level: 0, user_data: {1: {max_score: before}}});
  run('fair_share', 'fair_share');
  await waitForGame();
  newCalls();
  await press('3 ★');
  const record = newCalls().find(({name}) => name === 'userData')?.[1];
  // Without an improvement `after` is undefined, and so is `record`, because no `userData` call
  // was sent at all.
  expect(record).toEqual(after && {max_score: after});
  engine.call('exitGameFromApp', '{}');
});
