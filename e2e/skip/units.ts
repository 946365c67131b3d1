import type {Locator} from 'playwright-core';
import {prepareDevices, type OpenDevice} from '../driver';
import {roadOf} from '../road';

type Road = Parameters<typeof roadOf>[1];

/** What a kid does with units on the home. */
function stepsOf(device: OpenDevice, surroundings: Road) {
  const {app, see, advance, panel, say} = device;
  const road = roadOf(device, surroundings);
  const dialog = app.locator('[data-route=dialog]');
  const currentLesson = app.getByRole('button').and(app.locator('[aria-selected=true]')).filter({visible: true});
  const skipMark = app.getByLabel(say('跳到这里', 'Jump here')).or(app.getByText(say('跳到这里', 'Jump here')));

  /** Rows at the edge of the path lie under its bars. */
  async function tapOnPath(what: Locator) {
    await see(what);
    await what.first().evaluate(element => element.scrollIntoView({block: 'center', inline: 'center'}));
    await advance(500);
    await what.first().click({force: true});
  }
  async function play(stars: 1 | 2 | 3, isOffline = false) {
    await see(app.getByRole('button', {name: say('暂停', 'Pause')}));
    if (isOffline) await panel('Cut network');
    await panel(`${stars} ★`);
    // The stars fall into place before the buttons answer.
    await advance(2500);
    await road.tap(say('完成', 'Done'));
    await advance(1500);
  }

  return {
    ...road,
    dialog,
    say,
    readPlace: () => currentLesson.last().innerText(),
    /**
     * Takes the first unit test on the path. A finished one has to be confirmed. `isOffline`: offline from the start of
     * the test.
     */
    async takeUnitTest(stars: 1 | 3, {again = false, isOffline = false} = {}) {
      await tapOnPath(app.getByRole('button').getByText(say('单元测试', 'Unit test'), {exact: true}));
      if (again) await road.tap(say('确定', 'Take it'));
      await road.tap(say('我已开启', 'The sound is on'));
      await play(stars, isOffline);
    },
    async takeSkipTest(stars: 1 | 2) {
      await tapOnPath(skipMark);
      await road.tap(say('进行测试', 'Take the test'));
      await play(stars);
    },
    askToSkip: () => tapOnPath(skipMark),
    /** Ends with the press on the last button. */
    async celebrate(button: string, ...names: string[]) {
      await see(dialog.getByText(button));
      for (const name of names) expect(await dialog.textContent()).toContain(name);
      await road.tap(button);
      await advance(1500);
    },
  };
}

export function prepareUnits() {
  const {readInbox, ...devices} = prepareDevices();
  const withSteps = (device: OpenDevice, login?: Road['login']) => ({
    ...device,
    ...stepsOf(device, {readInbox, login}),
  });
  return {...devices, withSteps};
}
