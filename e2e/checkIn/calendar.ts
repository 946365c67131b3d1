import {coinsPaid} from '../backend';
import type {DeviceOptions} from '../driver';
import {prepareUnits} from '../skip/units';

/** A kid for whom all unit tests are open, which is the shortest way to a check-in, and the steps on the calendar. */
export function prepareCheckIns(layout: DeviceOptions['layout']) {
  const {openAtHome, open, readAccounts, withSteps} = prepareUnits();

  function withCalendar(device: Awaited<ReturnType<typeof open>>) {
    const kid = withSteps(device);
    const {app, page, see, advance} = kid;
    const day = (date: number) => app.getByLabel(String(date), {exact: true}).filter({visible: true});
    const gift = (days: number) => app.getByRole('button', {name: `${days}个贴纸的礼物`, exact: true});

    async function tap(what: Parameters<typeof kid.tap>[0]) {
      await kid.tap(what);
      await advance(900);
    }
    return {
      ...kid,
      tap,
      readPaid: () => coinsPaid(readAccounts()),
      /** Checks the text that is shown while a finger rests on a day. */
      async expectLesson(date: number, lesson: string) {
        await day(date).hover({force: true});
        await page.mouse.down();
        await see(day(date).getByText(lesson));
        await page.mouse.up();
        await advance(300);
        expect(await day(date).getByText(lesson).count()).toBe(0);
      },
      async openGift(days: number) {
        await tap(gift(days));
        await advance(3000);
        await tap('好的');
      },
    };
  }
  return {
    atHome: async () => withCalendar(await openAtHome({family: 'whiteList', layout})),
    /** The same device after `days`, started again. */
    async openLater(device: Awaited<ReturnType<typeof open>>, days: number) {
      const time = (await device.page.evaluate(() => Date.now())) + days * 86_400_000;
      const storage = await device.page.context().storageState({indexedDB: true});
      await device.close();
      const later = withCalendar(await open({layout, time, storage}));
      await later.seeHome();
      return later;
    },
  };
}
