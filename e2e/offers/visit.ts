import {seedLogins} from '../../backend/seedLogins';
import {prepareDevices} from '../driver';
import type {HomeOptions} from '../homes';
import {roadOf} from '../road';

/** Steps of both layouts for a family at the home, with a server that makes offers. */
export function prepareVisit() {
  const {openAtHome, admin, readInbox, readLog} = prepareDevices();

  return async function visit(options: HomeOptions) {
    const device = await openAtHome(options);
    const {page, app, see, advance, panel, say, button} = device;
    const road = roadOf(device, {readInbox, login: seedLogins.twoKids});
    const dialog = app.locator('[data-route=dialog]');
    const firstPopup = say('谁能拿到最后一个西瓜？', 'Who gets the last melon?');
    const secondPopup = say('每天十分钟', 'Ten minutes a day');
    const sounds: string[] = [];
    page.context().on('request', request => sounds.push(...(/\w+(?=\.mp3)/.exec(request.url()) ?? [])));
    await admin('quiet', {quiet: false});

    const sent = async (field: string) => {
      const {requests}: {requests: {fields: string[]}[]} = await readLog();
      return requests.filter(({fields}) => fields.includes(field)).length;
    };
    async function expectBareHome() {
      await road.seeHome();
      await advance(3000);
      expect(await dialog.or(app.getByText(firstPopup)).or(app.getByText(secondPopup)).count()).toBe(0);
    }

    async function beGreeted() {
      await see(dialog);
      const character = dialog.locator('canvas');
      await see(character);
      const outside = (await character.boundingBox())!.x;
      await advance(2000);
      expect((await character.boundingBox())!.x).toBeLessThan(outside - 100);
      expect(sounds).toEqual(expect.arrayContaining(['hello', 'greet_hint']));
      expect(await app.getByText(firstPopup).count()).toBe(0);
      await road.tap(dialog.getByRole('button', {name: /^(击掌|抱一抱|跳舞|High five|Hug|Dance)$/}).first());
      await advance(1000);
      expect([await dialog.count(), await sent('viewGreetPopup')]).toEqual([1, 1]);
      expect(sounds.at(-1)).toMatch(/^(high_five|hug|dance)$/);
    }

    async function closePopups() {
      await see(firstPopup);
      await advance(500);
      expect(await dialog.or(app.getByText(secondPopup)).count()).toBe(0);
      await road.tap(button(say('关闭', 'Close')).last());
      await see(secondPopup);
      await advance(500);
      await road.tap(say('知道了', 'Got it'));
      await expectBareHome();

      // The third popup waits until the lesson page is open.
      await road.tap(app.getByRole('button').and(app.locator('[aria-selected=true]')).filter({visible: true}).last());
      await see(say('慢慢想，不着急', 'Take your time'));
      await advance(1000);
      await road.tap(say('好的', 'OK'));
      await advance(500);
      await panel('Back');

      // Without other offers, the home pays the reward of the day.
      await see(say('获得10金币', 'You earned 10 coins'));
      await advance(500);
      await road.tap(say('开始学习', 'Start learning'));
      await expectBareHome();
    }

    async function followEntry() {
      // The first entry is that of the seasonal challenge.
      await road.tap(button(say('惊喜活动', 'A surprise')).last());
      await see(app.locator('[data-route=Discover]'));
      await advance(1000);
      await panel('Back');
      await expectBareHome();
    }

    /** The splash of five seconds can be skipped after two. Greeting and popups have had their turn today. */
    async function restartWithSplash() {
      const skip = (seconds: number) => button(`${say('跳过', 'Skip')} ${seconds} s`);
      await panel('Restart');
      await see(skip(5));
      expect(await skip(5).isDisabled()).toBe(true);
      await see(skip(3));
      await skip(3).click();
      expect(await see(button(say('惊喜活动', 'A surprise')))).toBeLessThan(1000);
      await expectBareHome();
    }

    const steps = {expectBareHome, beGreeted, closePopups, followEntry, restartWithSplash};
    return {...device, ...steps, road, admin, dialog};
  };
}
