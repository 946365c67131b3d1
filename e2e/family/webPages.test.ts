/*
 * Takes a parent through the web pages that the app shows in frames: contact, a survey, feedback,
 * and the withdrawal of consent. Answers are checked in what the server received, its log or its
 * inbox, and not just on the screen. The withdrawal comes last because it closes the app and
 * leaves the next start without a user.
 */
import {prepareDevices} from '../driver';
import {passGate} from '../gate';
import {roadOf} from '../road';

const {openAtHome, readInbox, readLog, readAccounts} = prepareDevices();

test('parents contact the developers, answer their questions, and withdraw their consent', async () => {
  const device = await openAtHome({gallery: 'Overlays'});
  const {page: desk, app, see, advance, panel, press, errors} = device;
  const road = roadOf(device, {readInbox});
  // The locator is resolved anew at each use, so page means whichever web page was opened last.
  const page = app.locator('iframe').last().contentFrame();
  const button = (name: string | RegExp) => page.getByRole('button', {name});
  const follow = (route: string) => device.openLink(`zavazedev://apppage?page=${route}`);
  async function choose(name: string | RegExp) {
    await see(button(name));
    await advance(600);
    await button(name).click();
  }

  await follow('ContactUsWeb');
  await choose(/^复制客服微信号/);
  await see('已复制微信号');
  await see(desk.getByText(/copies: vellora_parents/));
  await choose(/^发邮件/);
  await see(desk.getByText(/opens mailto:/));
  await panel('Back');
  await road.seeHome();

  // The back key leads through the steps before it leaves.
  await follow('UserResearch');
  await choose('开始');
  await choose('妈妈');
  await see(page.getByText('孩子一般什么时候学？'));
  // Two choices led to the third step, so two back presses return through the second to the first.
  for (const step of ['谁常陪孩子学习？', '想听听您的想法']) {
    await panel('Back');
    await see(page.getByText(step));
    await advance(600);
  }
  for (const answer of ['开始', '爸爸', '周末', '会动脑筋', '提交', '完成']) await choose(answer);
  await road.seeHome();
  expect(JSON.stringify(await readLog())).toContain('会动脑筋');

  await press('Overlays');
  await press('Web: feedback');
  const [account] = await readAccounts();
  await see(page.getByText((account as {user_code: string}).user_code));
  await page.getByRole('textbox').fill('第二关没有声音');
  await choose('发送');
  await see(page.getByText('收到啦，谢谢您！'));
  expect(JSON.stringify(await readInbox())).toContain('第二关没有声音');
  await panel('Back');
  await advance(1000);

  await follow('PrivacySettingWeb');
  await passGate(device);
  await see(page.getByText('我们收集什么'));
  await advance(1000);
  // The first tap only brings up the warning; the second, on a button of the same name, confirms
  // it.
  await road.tap('撤回同意');
  await see('学习记录会全部删除');
  await road.tap('撤回同意');
  await see(desk.locator('#closed'));

  // The next start has no user. It asks for consent and registers a new guest.
  const {length} = await readAccounts();
  await desk.locator('#closed button').click();
  await road.tap('同意并继续');
  await see(app.locator('[data-route=LoginLaunch]'));
  // length was read after the withdrawal, so the one account more is the new guest.
  expect(await readAccounts()).toHaveLength(length + 1);
  expect(errors).toEqual([]);
});
