/*
 * Tests the board through its rendered texts, button labels and clicks rather than through
 * component state. Page plays the parent: it owns the board data and applies a like when RankList
 * reports one. The like tests hold the server's replies back, so that they can tap, close or
 * switch players while a request is pending. The remaining tests check the parsing of the rules
 * and the pull to refresh.
 */
import React, {useState} from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import type {RankEntry} from '#/data/types/challenges';
import {placeholderChallenge} from '#/managers/ChallengeManager';
import {FunService} from '#/service/FunService';
import {renderView, resetUser, setLanguage, setUser} from '#/testing';
import {RankList} from '.';
import {sectionsOf} from './introduction';
import {toggleLikeIn, withLikeToggled} from './likes';
import type {RankListProps} from './types';

/**
 * The nickname doubles as the user_code, so a like for Ann is reported with the code 'Ann'. The
 * signed-in user has the code 'me' instead.
 */
const player = (nickname: string, more: Partial<RankEntry> = {}): RankEntry => ({
  user_code: nickname,
  nickname,
  headimgurl: '',
  score: 70,
  is_liked: false,
  like_count: 4,
  ...more,
});
/**
 * The coins encode the tier: 2000 minus the coins gives the tier's last rank, so 1990 coins can
 * only mean the tier that ends at 10.
 */
const tiers = [1, 2, 3, 10, 100, 1000].map(rank => ({rank, coins: 2000 - rank, rankTitle: `to ${rank}`}));

/** A page with a board. */
function Page({userRank, ...props}: Partial<RankListProps>) {
  // The userRank prop only seeds the state. Later changes come through toggleRankLike below, as
  // they would in a page that holds the data.
  const [board, setBoard] = useState({
    scoreList: [player('Ann'), player('Bo')],
    userRank: userRank ?? player('old name'),
  });
  return (
    <RankList
      {...board}
      rewardList={tiers}
      challengeInfo={placeholderChallenge(7)}
      countDownStr=""
      showChallengeCard={false}
      toggleRankLike={code =>
        setBoard(last => ({
          scoreList: toggleLikeIn(last.scoreList, code),
          userRank: code === 'me' ? withLikeToggled(last.userRank) : last.userRank,
        }))
      }
      {...props}
    />
  );
}

/**
 * The async form of act also lets pending promises and the state updates they cause settle before
 * the test goes on.
 */
const press = (text: string | RegExp) => act(async () => void fireEvent.click(screen.getByText(text)));
const rowOf = (name: string) => screen.getByText(name).closest<HTMLElement>('[role=button]')!;
/** The texts of a row, including the label of its medal. */
const read = (row: HTMLElement) =>
  [...row.querySelectorAll<HTMLElement>('[aria-label], [dir]')].map(
    part => part.ariaLabel ?? part.getAttribute('aria-label') ?? part.textContent,
  );

beforeEach(async () => {
  setLanguage('en');
  resetUser();
  await setUser({user_code: 'me', user_name: 'new name'});
});
// Takes the spy off the shared FunService instance, which would otherwise stay replaced in the
// following tests.
afterEach(() => jest.restoreAllMocks());

test.each<
  [rank: number | null | undefined, place: string, score: string, isRed: boolean, lastOfTier: number | undefined]
>([
  [undefined, '-', 'No score yet', false, undefined],
  [null, '-', 'No score yet', false, undefined],
  [0, '-', 'No score yet', false, undefined],
  [-1, '-', 'No score yet', false, undefined],
  [1, '1', '81', true, 1],
  [2, '2', '81', true, 2],
  [3, '3', '81', false, 3],
  [5, '5', '81', false, 10],
  [100, '100', '81', false, 100],
  [2000, '2000', '81', false, 1000],
])('a kid at rank %s', async (rank, place, score, isRed, lastOfTier) => {
  // The score is 81 in every case, so the rows that expect 'No score yet' prove that a missing or
  // non-positive rank hides an existing score.
  await renderView(<Page userRank={player('old name', {rank: rank!, score: 81})} />);
  expect(read(rowOf('old name'))).toEqual([place, 'old name', score]);
  expect(getComputedStyle(screen.getByText(score)).color === 'rgb(255, 106, 72)').toBe(isRed);
  await press('Prizes');
  expect(screen.queryByText('old name')).toBeNull();
  // The kid's mark precedes the coins of its tier.
  const [, coins] = /You\+(\d+)/.exec(document.body.textContent) ?? [];
  // Rank 5 falls into the tier that ends at 10: the page shows 1990 coins, and 2000 - 1990 = 10.
  // Rank 2000 is beyond the last tier and still gets that of 1000. Without a place there is no
  // match, so coins stays undefined.
  expect(coins && 2000 - Number(coins)).toBe(lastOfTier);
});

// ───── Likes ─────

const likes = () => screen.getByRole('button', {name: /^(Like|Unlike) /});
const like = () => act(async () => void fireEvent.click(likes()));
const close = () => act(async () => void fireEvent.click(screen.getByRole('button', {name: 'Close'})));

/** Holds back the server's replies until `answer` is called. */
function holdLikes() {
  // A queue of pending requests: answer settles the oldest one first, and throws if none is
  // waiting.
  const waiting: ((data: unknown) => void)[] = [];
  const request = jest
    .spyOn(FunService.getInstance(), 'toggleRankLike')
    .mockImplementation(() => new Promise(done => void waiting.push(data => done({data} as never))));
  return {request, answer: (data: unknown) => act(async () => waiting.shift()!(data))};
}

test('a double tap sends one like, and the next tap removes it', async () => {
  const {request, answer} = holdLikes();
  await renderView(<Page userRank={player('old name', {rank: 2})} />);
  await press('old name');
  await like();
  await like();
  // The second tap came while the first request was pending and sent nothing. The request carries
  // the tournament's id and the signed-in user's code, not the 'old name' code of the entry.
  expect(request.mock.calls).toEqual([[7, 'me']]);
  await answer('ok');
  expect(likes().ariaLabel ?? likes().getAttribute('aria-label')).toBe('Unlike 5');
  await like();
  await answer('ok');
  expect(screen.getByRole('button', {name: 'Like 4'})).toBeTruthy();
  await close();
  // From now on the row shows the local name, which the kid may have changed in the popup.
  expect(rowOf('new name')).toBeTruthy();
});

test('a refused like changes nothing, and can be sent again after reopening the popup', async () => {
  const {request, answer} = holdLikes();
  await renderView(<Page />);
  await press('Ann');
  await like();
  await answer(undefined);
  await like();
  // After a refusal the popup takes no further like, so the second tap adds no call until the
  // popup has been closed and opened again.
  expect(request).toHaveBeenCalledTimes(1);
  await close();
  await press('Ann');
  expect(screen.getByRole('button', {name: 'Like 4'})).toBeTruthy();
  await like();
  expect(request).toHaveBeenCalledTimes(2);
});

test('a late reply does not change the next player, but still updates the list', async () => {
  const {answer} = holdLikes();
  await renderView(<Page />);
  await press('Ann');
  await like();
  await close();
  await press('Bo');
  // This answers Ann's request while Bo is shown. Bo must stay at 4, and Ann must be at 5 when she
  // is opened again.
  await answer('ok');
  expect(screen.getByRole('button', {name: 'Like 4'})).toBeTruthy();
  await close();
  await press('Ann');
  expect(screen.getByRole('button', {name: 'Unlike 5'})).toBeTruthy();
});

// ───── Rules and refresh ─────

test.each([
  ['a:::b;;;c;;;d:::e', [{title: 'a', description: 'b'}, {title: 'c'}]],
  ['a:::b:::x;;;', [{title: 'a', description: 'b'}]],
  ['a:::b', []],
  [undefined, []],
])('the sections of %s', (text, sections) => {
  // A section counts only when ';;;' ends it, so the trailing 'd:::e' is dropped and 'a:::b' alone
  // gives nothing. Parts after a second ':::' are ignored.
  expect(sectionsOf(text)).toEqual(sections);
});

test('pulling the board down refreshes it, and a failed refresh ends too', async () => {
  let fail = (_: Error) => {};
  const onRefresh = jest.fn(() => new Promise((_, reject) => void (fail = reject)));
  await renderView(<Page onRefresh={onRefresh} />);
  const draw = (way: number) =>
    act(async () => {
      const row = rowOf('Ann');
      // A MouseEvent carries clientY but no pointerId, so the id is added by hand to make it pass
      // for a pointer event.
      const mouse = (type: string, clientY: number) =>
        fireEvent(row, Object.assign(new MouseEvent(type, {clientY, bubbles: true}), {pointerId: 1}));
      mouse('pointerdown', 100);
      mouse('pointermove', 100 + way);
      mouse('pointerup', 100 + way);
      fireEvent.click(row, {detail: 1});
    });
  await draw(60);
  // A pull of 60 is too short to refresh. Of the two pulls of 200 that follow, the second one
  // comes during the running refresh and must not start another.
  expect(onRefresh).not.toHaveBeenCalled();
  await draw(200);
  await draw(200);
  expect(onRefresh).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('progressbar')).toBeTruthy();
  await act(async () => fail(new Error('offline')));
  expect(screen.queryByRole('progressbar')).toBeNull();
  // The pulls did not count as presses.
  expect(screen.queryByRole('button', {name: 'Close'})).toBeNull();
});
