/*
 * Plays the part of a kid who earns coins in a game and spends them in the wardrobe, on a first or
 * a second device. Both get the same steps, built on those of the road, with texts chosen by `say`
 * for the build. The steps rely on each other's end state: `buyFor100` needs an open tab of the
 * wardrobe, and `expectBought` leaves the carpets open.
 */
import {prepareDevices, type OpenDevice} from '../driver';
import type {HomeOptions} from '../homes';
import {answerQuestion, OPEN_QUESTION} from '../quiz';
import {roadOf} from '../road';

/** Steps of both builds, from a game of the catalogue to a new outfit and a carpet, which are kept. */
export function prepareChild(home: HomeOptions) {
  const {openAtHome, readInbox, readLog} = prepareDevices();

  function stepsOn(device: OpenDevice) {
    const {app, see, advance, panel, say, button} = device;
    const road = roadOf(device, {readInbox});
    const tab = (name: string) => app.getByRole('tab', {name, exact: true}).filter({visible: true});
    const outfits = () => tab(say('装扮', 'Outfits'));
    const room = () => tab(say('小屋', 'Room'));
    const carpets = () => tab(say('地毯', 'Carpets'));

    // The rest lets the clock of the test run on after the tap; steps that take longer pass their
    // own.
    async function tap(what: Parameters<typeof road.tap>[0], rest = 900) {
      await road.tap(what);
      await advance(rest);
    }

    /** Three levels of the first mode, the first one by hand; they open the two others. */
    async function openTwoModes() {
      const game = app.locator(OPEN_QUESTION);
      const next = button(say('下一关', 'Next'));
      await tap(button(say('凑十泡泡', 'Bubbles of Ten')));
      await tap(button(say('第1关', 'Level 1')));
      await see(game);
      // The loop doesn't know how many questions a level has. It answers until the button for the
      // next level shows, and after each answer waits for either that or another question.
      while (!(await next.isVisible())) {
        await answerQuestion(device);
        await advance(2000);
        await see(game.or(next));
      }
      // Levels 2 and 3 are not played: the panel ends each with three stars.
      for (let level = 2; level <= 3; level++) {
        await advance(2200);
        await tap(next);
        await see(game);
        await panel('3 ★');
        await see(next);
      }
      for (const mode of [say('超过十', 'Past ten'), say('三个数', 'Three')]) {
        await see(mode);
        await advance(2000);
        await tap(button(say('知道了', 'Got it')));
      }
      await tap(button(say('离开', 'Leave')).or(button(say('返回', 'Back'))), 1500);
      // Three levels with three stars each make 9, so the level played by hand must have earned
      // all of its stars too.
      expect(await app.getByTestId('star').filter({visible: true}).count()).toBe(9);
      await see(button(say('第4关', 'Level 4')).locator('..').getByTestId('marker'));
    }

    // Several things can have the same price; the first one is taken.
    const priced = (coins: number) => button(String(coins)).first();
    async function buyFor100() {
      await tap(priced(100), 1500);
      await tap(say('兑换', 'Get it'), 3000);
    }
    /** The worn outfit, and the carpet in the room. */
    async function expectBought() {
      // A tab that is not shown may still have a chosen item, so only visible ones count.
      const chosen = app.locator('[role=button][aria-selected=true]').filter({visible: true});
      await tap(outfits());
      await see(chosen);
      await tap(room());
      await tap(carpets());
      await see(chosen);
    }
    async function openWardrobe() {
      await device.openLink('Wardrobe');
      await see(room());
      await advance(1500);
    }
    const closeTips = () => tap(button(say('点这里，看看怎样得到金币', 'Tap here to see how to earn coins')));

    return {
      ...device,
      road,
      tap,
      openTwoModes,
      openWardrobe,
      closeTips,
      buyFor100,
      expectBought,
      outfits,
      room,
      carpets,
    };
  }

  return {
    atHome: async () => stepsOn(await openAtHome(home)),
    // It differs from the first device only in `isSecond`; the steps are the same.
    onSecondDevice: async () => stepsOn(await openAtHome({...home, isSecond: true})),
    readLog,
  };
}
