import type {OpenDevice} from '../driver';
import type {Backend} from '../backend';
import {roadOf} from '../road';

/** What a parent does on the pages of the kids. */
export function parentAt(device: OpenDevice, {readInbox}: Pick<Backend, 'readInbox'>) {
  const {page, app, advance, see, say, panel, build} = device;
  const road = roadOf(device, {readInbox});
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

  const openMyPage = () => tap(say('我的', 'Me'));
  async function openKids() {
    await openMyPage();
    // The card shows the grade.
    await tap(say('学前', 'Kindergarten'));
    await see(say('添加孩子', 'Add a child'));
  }
  async function leaveMyPage() {
    await (build === 'zh' ? tap('首页') : panel('Back'));
    await road.seeHome();
  }
  async function backHome() {
    await panel('Back');
    await advance(900);
    await leaveMyPage();
  }
  /** On a phone that is new to a kid, the Chinese home may ask the parent to follow the service account. */
  async function closeOffer() {
    await advance(1500);
    if (!(await app.getByText('去关注').isVisible())) return;
    await panel('Back');
    await road.seeHome();
  }
  const nextStep = () => press(say('下一步', 'Next'));
  const done = () => press(say('完成', 'Done'));

  const readKids = () =>
    app
      .getByRole('radio')
      .filter({visible: true})
      .evaluateAll(all => all.map(one => one.ariaLabel ?? ''));
  async function addToddler(name: string) {
    await press(say('添加孩子', 'Add a child'));
    await write(say('请输入孩子的名字', "Your child's name"), name);
    await nextStep();
    if (build === 'zh') {
      await nextStep();
      await press('中班');
    } else await tap('Kindergarten');
    await done();
    await see(kid(name));
  }
  async function switchTo(name: string) {
    await tap(kid(name));
    // A double tap switches once.
    await control('button', say('确定', 'OK')).dblclick({force: true});
    await see(say('切换成功', 'Switched'));
    await see(kid(name).and(app.locator('[aria-checked=true]')));
    await advance(4000);
  }
  /** From my page to the new kid's home. Returns the name of the first kid. */
  async function moveToNewKid(name: string) {
    await leaveMyPage();
    await openKids();
    const [first = ''] = await readKids();
    await addToddler(name);
    await switchTo(name);
    await backHome();
    return first;
  }

  return {
    ...device,
    road,
    control,
    openMyPage,
    leaveMyPage,
    openKids,
    backHome,
    closeOffer,
    readKids,
    switchTo,
    moveToNewKid,

    /** A guest has no kids yet: my page leads to the login, and then shows the kid. */
    async signUp() {
      await openMyPage();
      await tap(say('一键登录', 'Log in'));
      if (build === 'zh') await road.logInByCode();
      else await road.fillEmailForm('Sign up');
      await see(say('学前', 'Kindergarten'));
    },
    /** What the phone has stored for the current kid. */
    readKid: () =>
      page.evaluate(() => {
        const read = (key: string) => JSON.parse(localStorage[`store/${key}`]);
        const own = (key: string) => JSON.parse(read(read('current_user_key') + key));
        const {curCoins, hasNewUnreadPushMsg} = own('store_user');
        const {limitDurationItem, gameLimitDurationItem} = own('store_devices');
        const outfits: {id: number; state: number}[] = own('store_dress_config_graphql');
        return {
          coins: curCoins,
          outfits: outfits.filter(({state}) => state > 0).map(({id}) => id),
          limits: [limitDurationItem?.value, gameLimitDurationItem?.value],
          hasNews: hasNewUnreadPushMsg,
        };
      }),

    /** The app asks every ten seconds what has changed elsewhere. */
    poll: () => advance(12_000),

    async rename(from: string, to: string) {
      await press(say(`修改${from}`, `Edit ${from}`));
      await write(say('请输入孩子的名字', "Your child's name"), to);
      await nextStep();
      if (build === 'zh') await nextStep();
      await done();
      await see(kid(to));
    },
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
