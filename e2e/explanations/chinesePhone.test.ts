/*
 * Covers explanations on the Chinese phone, for typed formulas and for cards before the camera.
 * The first kid explains and saves a formula, which must outlast a restart. Then the other kid,
 * who must find both lists empty, scans four cards. The request log shows how often the app really
 * asked for an explanation.
 */
import {prepareChild} from './child';

const {atHome, countRequests} = prepareChild({family: 'twoKids'});
type Child = Awaited<ReturnType<typeof atHome>>;

/** From the explanations to the home of another kid, and to its explanations. */
async function changeKids({app, road, tap, goBack, see, advance, button, openExplanations}: Child) {
  await goBack();
  await tap('我的');
  await tap('一年级');
  await tap(app.getByRole('radio', {name: '豆豆'}));
  await tap(button('确定'));
  await see('切换成功');
  await advance(4000);
  await goBack();
  await tap('首页');
  await road.seeHome();
  await openExplanations();
}

/** After a refusal the system settings allow the camera. Wrong cards are pointed out, a good one is explained once. */
async function scanCards({page, see, tap, panel, advance, button, goBack, readSteps}: Child) {
  const scan = () => tap(button('扫一扫'));
  const hold = (card: string) => page.getByLabel('Card before the camera').selectOption(card);
  await scan();
  await panel('Deny');
  await see('没有相机访问权限');
  await tap('去设置');
  await panel('Camera allowed');
  await panel('Back to the app');
  await goBack();

  // The typed formula has already been counted, so the scans are measured from here.
  const before = await countRequests();
  await scan();
  for (const card of ['Foreign code', 'Broken link']) {
    await hold(card);
    await see('未知二维码');
    // Both cards give the same message. Without this wait the second `see` could find the message
    // of the first card.
    await advance(2500);
  }
  await hold('No solution');
  await see('暂不支持该算式');
  await hold('(3.2+1.8)×4');
  await advance(5000);
  expect(await readSteps()).toContain('=20');
  // Four cards, but two requests: one for each of the two formulas and none for the unknown codes.
  // The last card stays before the camera for 5000 ms, which must not send its formula again.
  expect(await countRequests()).toBe(before + 2);
  await goBack();
  await see('推荐讲解');
}

test('typed formulas and scanned cards are explained, and stored for this kid only', async () => {
  const child = await atHome();
  await child.explain();
  await child.confirmOffline();
  await child.panel('Restart');
  await child.road.seeHome();
  await child.openExplanations();
  // `explain` confirms the same formula again after a retry, and `confirmOffline` once more, yet
  // the history has it once.
  expect(await child.readKept()).toEqual({history: 1, favourites: 1});

  await changeKids(child);
  expect(await child.readKept()).toEqual({history: 0, favourites: 0});
  await scanCards(child);
  expect(child.errors).toEqual([]);
  await child.close();
});
