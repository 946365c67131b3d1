/*
 * Checks that each kid has its own progress, on one device and then on a second. The test notes
 * what the home shows for the first kid, adds a second one who plays a lesson, and compares both
 * homes after switching, renaming and a restart. The second device must show the same kids and
 * homes, and then deletes one. `parentAt` wraps a device with these steps in the language of its
 * build.
 */
import {seedLogins} from '../../backend/seedLogins';
import {APP_SCHEME} from '../../src/common/Constants';
import {prepareDevices} from '../driver';
import type {HomeOptions} from '../homes';
import {roadOf} from '../road';

const {open, openAtHome, readInbox} = prepareDevices();

/** What a parent does on the pages of the kids. */
function parentAt(device: Awaited<ReturnType<typeof open>>, login?: object) {
  const {page, app, advance, see, panel, build} = device;
  const road = roadOf(device, {readInbox, login});
  const say = (zh: string, en: string) => (build === 'zh' ? zh : en);
  // Pages below may hold a control of the same name, so the last visible match is taken, the one
  // latest in the document.
  const control = (role: 'button' | 'radio', name: string) =>
    app.getByRole(role, {name, exact: true}).filter({visible: true}).last();
  const kid = (name: string) => control('radio', name);

  async function tap(what: Parameters<typeof road.tap>[0]) {
    await road.tap(what);
    await advance(900);
  }
  const press = (name: string) => tap(control('button', name));
  const write = (placeholder: string, name: string) =>
    app.getByPlaceholder(placeholder).filter({visible: true}).last().fill(name);

  async function openKids() {
    // Opens the page by the app's own link, so it works from wherever the device is.
    await page.getByLabel('Link', {exact: true}).fill(`${APP_SCHEME}://apppage?page=kids`);
    await panel('Open link');
    await see(say('添加孩子', 'Add a child'));
    await advance(900);
  }
  async function backHome() {
    await panel('Back');
    await road.seeHome();
  }
  /** On a kid's first day on a phone the Chinese home asks the parent to follow the service account. */
  async function closeOffer() {
    // The English build has no such offer; waiting for it would run into the limit of `see`.
    if (build !== 'zh') return;
    await see('去关注');
    await advance(900);
    await backHome();
  }
  const nextStep = () => press(say('下一步', 'Next'));
  const done = () => press(say('完成', 'Done'));

  return {
    ...device,
    road,
    say,
    kid,
    openKids,
    backHome,
    closeOffer,
    // Gives the names in the order of the page, which the test compares between devices.
    readKids: () =>
      app
        .getByRole('radio')
        .filter({visible: true})
        .evaluateAll(all => all.map(one => one.ariaLabel)),

    // The Chinese form has one step more between the name and the class. `done` needs a choice to
    // be made first, and the new kid's button proves that it was stored.
    async addToddler(name: string) {
      await press(say('添加孩子', 'Add a child'));
      await write(say('请输入孩子的名字', "Your child's name"), name);
      await nextStep();
      if (build === 'zh') {
        await nextStep();
        await press('中班');
      } else await tap('Kindergarten');
      await done();
      await see(kid(name));
    },
    // For a kid that is not the current one: the edit button leads through the same steps as
    // adding. The current kid has a page with single fields instead, see `renameCurrent`.
    async rename(from: string, to: string) {
      await press(say(`修改${from}`, `Edit ${from}`));
      await write(say('请输入孩子的名字', "Your child's name"), to);
      await nextStep();
      if (build === 'zh') await nextStep();
      await done();
      await see(kid(to));
    },
    // Saving stays on the kid's page, so the new name is first seen there and, after going back,
    // in the list.
    async renameCurrent(from: string, to: string) {
      await press(say(`修改${from}`, `Edit ${from}`));
      await tap(say('名字', 'Name'));
      await write(say('请输入名字', 'Name'), to);
      await press(say('保存', 'Save'));
      await see(to);
      await panel('Back');
      await see(kid(to));
      await advance(900);
    },
    async switchTo(name: string) {
      await tap(kid(name));
      await tap(say('确定', 'OK'));
      await see(say('切换成功', 'Switched'));
      // The message alone is not enough: the kid's button must also be the checked one.
      await see(kid(name).and(app.locator('[aria-checked=true]')));
      await advance(4000);
    },
    // The first press turns to deleting, the second picks the kid by name, and the third confirms.
    // Going back at the end returns to the list.
    async remove(name: string) {
      await press(say('删除', 'Delete'));
      await press(say(`删除 ${name}`, `Delete ${name}`));
      await tap(say('确定', 'OK'));
      await see(say('删除成功', 'Deleted'));
      await panel('Back');
      await advance(900);
    },
  };
}

/**
 * The login is passed on to `roadOf` on both devices. The English family has no ready one.
 */
const families: [string, HomeOptions, object | undefined][] = [
  ['Chinese phone', {family: 'twoKids'}, seedLogins.twoKids],
  ['English tablet', {build: 'en', layout: 'tablet'}, undefined],
];

test.each(families)('on the %s each kid keeps what it has learnt', async (_, home, login) => {
  const parent = parentAt(await openAtHome(home), login);
  const {road} = parent;
  // Kept as the measure for the first kid: its home must equal this after every switch and
  // restart.
  const first = await road.readHome();
  await parent.openKids();
  // The test takes the first in the list for the kid whose home was just read, and later switches
  // back to it by this name.
  const [name = ''] = (await parent.readKids()) as string[];
  await parent.addToddler('Dora');
  await parent.switchTo('Dora');
  await parent.backHome();
  await parent.closeOffer();
  await road.playFirstLesson(0);
  await parent.panel('Back');
  const second = await road.readHome();
  // A new kid starts without medals, so one lesson gives exactly one, whatever the first kid has.
  expect(second.medals).toHaveLength(1);
  expect(second).not.toEqual(first);

  await parent.openKids();
  // Must come before the renaming, since `renameCurrent` and `rename` expect different pages for
  // the current kid and the others.
  await parent.switchTo(name);
  await parent.renameCurrent(name, 'Ann');
  await parent.rename('Dora', 'Dodo');
  // Read after both renamings, so the second device has to show the new names.
  const kids = await parent.readKids();
  await parent.backHome();
  expect(await road.readHome()).toEqual(first);
  await parent.panel('Restart');
  expect(await road.readHome()).toEqual(first);
  expect(parent.errors).toEqual([]);
  await parent.close();

  const {build, layout} = home;
  // Opened without a family, so everything it shows of the kids has to come through the login.
  const other = parentAt(await open({build, layout}), login);
  await other.road.comeBack();
  await other.road.seeHome();
  if (login) await other.road.closePrizeOffer();
  await other.closeOffer();
  await other.openKids();
  expect(await other.readKids()).toEqual(kids);
  await other.switchTo('Dodo');
  await other.backHome();
  await other.closeOffer();
  // The second kid's lesson was played on the first device, so its medal must have come from the
  // backend.
  expect(await other.road.readHome()).toEqual(second);
  await other.openKids();
  // Switches away first, so the kid to be deleted is not the current one.
  await other.switchTo('Ann');
  await other.remove('Dodo');
  expect(await other.readKids()).toEqual(kids.filter(one => one !== 'Dodo'));
  expect(other.errors).toEqual([]);
  await other.close();
});
