import {coinsPaid} from '../backend';
import {prepareDevices} from '../driver';
import type {HomeOptions} from '../homes';
import {answerQuestion, OPEN_QUESTION} from '../quiz';
import {roadOf} from '../road';

/** Steps of both builds, from the chapters to the report of a practice section. */
export function preparePractice(home: HomeOptions) {
  const {openAtHome, readInbox, readAccounts} = prepareDevices();

  return async function atHome() {
    const device = await openAtHome(home);
    const {app, see, advance, panel, say, button} = device;
    const road = roadOf(device, {readInbox});
    const game = app.locator(OPEN_QUESTION);
    const next = button(say('下一关', 'Next'));

    async function tap(what: Parameters<typeof road.tap>[0], rest = 1500) {
      await road.tap(what);
      await advance(rest);
    }

    /** Every question with its right answer. */
    async function playByHand() {
      await see(game);
      while (!(await next.isVisible())) {
        await answerQuestion(device);
        await advance(2000);
        await see(game.or(next));
      }
      await advance(2500);
    }
    /** Goes on to the next set in the game, and ends it at once with three stars. */
    async function playNext() {
      await tap(next);
      await see(game);
      await panel('3 ★');
      await advance(3000);
    }
    /** Of each skill in the section, such as "3/3". */
    const readStars = async () => {
      const names = await app
        .getByRole('button', {name: /^\d+\. .*\/3/})
        .evaluateAll(all => all.map(each => each.ariaLabel));
      return names.map(name => /\d\/3/.exec(name ?? '')?.[0]);
    };
    async function openLink(name: string) {
      await device.openLink(name);
      await advance(3000);
    }
    const openCoins = () => openLink('Wardrobe');
    const readPaid = () => coinsPaid(readAccounts());

    return {...device, road, tap, playByHand, playNext, readStars, openLink, openCoins, readPaid};
  };
}
