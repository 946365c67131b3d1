import {minBy} from 'es-toolkit';
import {balanceOf} from '../../backend/ledger';
import type {Account} from '../../backend/store';
import {APP_SCHEME} from '../../src/common/Constants';
import {prepareDevices} from '../driver';
import type {HomeOptions} from '../homes';
import {answerQuestion, OPEN_QUESTION} from '../quiz';
import {roadOf} from '../road';

/** Right answers needed for a star. */
const ANSWERS = 6;
/** Higher than every score on the board. */
const BEST_SCORE = 450;

/** Steps of both builds, from a tournament's page to its prize, starting as a guest. */
export function prepareContest(home: HomeOptions) {
  const {open, openAtHome, admin, readInbox, readAccounts} = prepareDevices();
  /** The server's data of the kid. The second device begins with its own guest. */
  const readKid = () => minBy(readAccounts() as Account[], ({created}) => created)!.kids[0]!;

  function stepsOn(device: Awaited<ReturnType<typeof open>>) {
    const {app, see, advance, panel, say, button} = device;
    const road = roadOf(device, {readInbox});
    const text = (words: string) => app.getByText(words, {exact: true}).filter({visible: true});
    const routes = (name: string) => app.locator(`[data-route=${name}]`);

    async function tap(what: Parameters<typeof road.tap>[0], rest = 1500) {
      await road.tap(what);
      await advance(rest);
    }

    async function readRules() {
      await tap(app.getByText(say('挑战介绍', 'How it works')).first());
      await see(say('怎么玩', 'How to play'));
      await tap(button(say('关闭', 'Close')));
    }

    /** The kid's own row is above those of all players. */
    const readOwnRow = () => text(readKid().nickname).first().locator('..').innerText();

    /** A double tap on each button opens one login, and one game after it. */
    async function joinAsGuest() {
      expect(await readOwnRow()).toMatch(/^-\n/);
      await text(say('立即参加', 'Join now')).dblclick({force: true});
      await advance(1500);
      expect(await routes(say('login', 'register')).count()).toBe(1);
      await button(say('关闭', 'Close')).last().dblclick({force: true});
      await see(app.locator(OPEN_QUESTION));
      await advance(1500);
      expect(await routes('Cocos').count()).toBe(1);
    }

    /** The score gets lost at first, and reaches the leaderboard after the game. */
    async function playByHand() {
      await admin('next', {match: 'add_rank_log', silent: true});
      for (let count = 0; count < ANSWERS; count++) {
        await see(app.locator(OPEN_QUESTION));
        await answerQuestion(device);
        await advance(1500);
      }
      const done = button(say('完成', 'Done'));
      await see(done, 60_000, 2000);
      await advance(2000);
      await tap(done, 2500);
      await see(text(say('再来一次', 'Play again')), 30_000);
      expect(await readOwnRow()).toMatch(/^[1-9]\d*\n/);
    }

    /** The pictures that a player's rabbit is made of. */
    async function openPlayer(place: number) {
      await tap(
        app.getByRole('button').filter({has: app.getByLabel(String(place), {exact: true}), visible: true}),
        2500,
      );
      const card = text(say(`第${place}名`, `Rank ${place}`)).locator('..');
      return card.locator('image').evaluateAll(all => all.map(each => each.getAttribute('href')));
    }
    async function likePlayer() {
      const first = await openPlayer(1);
      await tap(button(say('关闭', 'Close')));
      const second = await openPlayer(2);
      expect(second.length).toBeGreaterThan(5);
      expect(second).not.toEqual(first);
      await tap(button(/^(点赞|Like) /));
      await see(button(/^(取消点赞|Unlike) /));
      expect(Object.keys(readKid().marks ?? {}).filter(mark => mark.startsWith('like:'))).toHaveLength(1);
      await tap(button(say('关闭', 'Close')));
    }

    /** The kid wins the tournament on another device. The home announces the prize, and leads to it. */
    async function winPrize() {
      const [id] = Object.keys(readKid().scores ?? {}).map(Number);
      await admin('play', {scores: {[id!]: BEST_SCORE}});
      await admin('challenge', {id, phase: 'ended'});
      const before = balanceOf(readKid());
      await panel('Restart');
      await tap(say('去领取', 'Collect'));
      await tap(say('领取奖励', 'Claim reward'));
      await see(say('恭喜你', 'Well done!'));
      expect(balanceOf(readKid())).toBe(before + 500);
    }

    const openWardrobe = () => device.openLink('Wardrobe');
    /** No button of the English tablet leads a guest from the home to an account. */
    async function signUp() {
      await device.openLink(`${APP_SCHEME}://apppage?page=register`);
      await see('Create an account');
      await advance(900);
      await road.fillEmailForm('Sign up');
      await advance(3000);
    }
    async function expectBalance() {
      await see(text(String(balanceOf(readKid()))));
    }

    /** There the prize is the kid's too, and is not offered again. */
    async function comeBack() {
      await road.comeBack();
      await road.seeHome();
      await advance(3000);
      expect(await text(say('去领取', 'Collect')).count()).toBe(0);
    }

    const onPage = {readRules, joinAsGuest, playByHand, likePlayer};
    const afterwards = {winPrize, signUp, comeBack, openWardrobe, expectBalance};
    return {...device, ...onPage, ...afterwards, road, text, tap};
  }

  const {build, layout} = home;
  return {
    atHome: async () => stepsOn(await openAtHome(home)),
    onSecondDevice: async () => stepsOn(await open({build, layout})),
  };
}
