/*
 * Tests two ways into the app. A link opens a login by phone or e-mail, and the code is taken from
 * the backend's inbox. In the other test the login is closed without a network, and the questions
 * that follow must still lead to the home and store the grade.
 */
import type {Account} from '../../backend/store';
import {prepareDevices} from '../driver';
import {roadOf} from '../road';

const {openAtHome, readInbox, readAccounts} = prepareDevices();

test.each([
  {build: 'zh', family: 'kindergarten', link: 'Login by phone and code', kind: 'phone', contact: '13800138000'},
  {build: 'en', family: 'guest', link: 'Login by e-mail and code', kind: 'email', contact: 'parent@example.test'},
] as const)(
  'a link logs a parent in by $kind, with the code from the inbox',
  async ({link, kind, contact, ...home}) => {
    // `home` is what remains of the row, `build` and `family`; the other fields belong to the
    // login.
    const device = await openAtHome(home);
    const {app, see, say, button, advance, openLink} = device;
    const field = (zh: string, en: string) => app.getByLabel(say(zh, en), {exact: true}).filter({visible: true});
    const contactField =
      kind === 'phone' ? field('请输入手机号', 'Phone number') : field('请输入邮箱', 'Email address');

    await openLink(link);
    await see(contactField);
    await advance(900);
    await contactField.fill(contact);
    await button(say('获取验证码', 'Get code')).click();
    await see('60s');
    // The countdown seen above shows that the code was requested, so the message can be looked up
    // by its receiver.
    const message = (await readInbox()).find(({to}: {to: string}) => to === contact);
    // Takes the first four digits in a row from the text. Without a message or a code the field is
    // filled with nothing.
    await field('请输入验证码', 'Enter the code').fill(/\d{4}/.exec(message?.text ?? '')?.[0] ?? '');
    // Two quick clicks must not log in twice: one account with this contact is expected below.
    await button(say('完成', 'Done')).dblclick();
    await roadOf(device, {readInbox}).seeHome();
    expect(await app.locator('[data-route=ManualLogin]').count()).toBe(0);
    // `kind` is also the name of the account's field, so the same filter serves phone and e-mail.
    const accounts = ((await readAccounts()) as Account[]).filter(account => account[kind] === contact);
    expect([accounts.length, device.errors]).toEqual([1, []]);
    await device.close();
  },
);

test('after a cancelled first login the older questions also work offline, and the home has the grade', async () => {
  const device = await openAtHome({layout: 'small'});
  const {page, app, see, press, advance, openLink, panel, button, errors} = device;
  await openLink('Login in place of the first');
  await see(button('关闭'));
  await advance(900);
  // Cut while the login is still open, so the questions have to appear and be answered offline.
  await panel('Cut network');
  await button('关闭').click();
  await see('孩子在读几年级？');
  await advance(900);
  await press('一年级');
  await see('想从哪里开始学？');
  await advance(900);
  // The last of nine answers lies below the edge of this phone.
  const answers = app.getByRole('radio').filter({visible: true});
  expect(await answers.count()).toBe(9);
  await answers.last().scrollIntoViewIfNeeded();
  await answers.last().click();
  await see('首页');
  await advance(1000);
  const grade = await page.evaluate(() => {
    // Values are stored as JSON. The current user's key is read first and serves as the prefix of
    // `store_user`, whose value is again JSON in a string and is parsed a second time.
    const read = (key: string) => JSON.parse(localStorage[`store/${key}`]);
    return JSON.parse(read(read('current_user_key') + 'store_user')).grade_sem_id;
  });
  expect(grade).toBe('21_1');
  // Failed requests are expected without a network; other errors still fail the test.
  expect(errors.filter(text => !/ERR_|Network request failed|Failed to fetch/.test(text))).toEqual([]);
  await device.close();
});
