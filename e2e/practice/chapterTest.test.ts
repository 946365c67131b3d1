import {preparePractice} from './section';

const atHome = preparePractice({family: 'grade1'});

test('the test of a chapter brings crowns and a report, which survive a worse retake and a restart', async () => {
  const child = await atHome();
  const {app, panel, see, advance, tap, button} = child;
  const card = button(/^测试：/).first();
  const celebration = app.getByTestId('celebration');
  const countCrowns = () => card.getByTestId('crown').count();

  async function openChapters() {
    await tap('发现');
    await tap(app.frameLocator('iframe').getByText('同步练'));
    await see(card);
  }
  /** Confirms a question first, because some skills of the chapter have not been practised yet. */
  async function openTest() {
    await tap(card);
    await tap(button('确定'), 800);
  }
  async function play(stars: number) {
    await tap(button('开始').last());
    await see('1 / 10');
    await panel(`${stars} ★`);
    await advance(3000);
  }

  await openChapters();
  expect(await countCrowns()).toBe(0);
  await openTest();
  await play(2);
  await tap('看看报告');
  await see('80.00%');
  await tap(button('返回').last());
  await see(card.getByTestId('passed'));
  expect([await countCrowns(), child.readPaid()]).toEqual([2, 20]);

  await openTest();
  await see(celebration);
  await advance(5000);
  await play(0);
  await tap(button('离开').last());
  await see('答对：8/10题');

  await panel('Restart');
  await child.road.seeHome();
  await openChapters();
  expect(await countCrowns()).toBe(2);
  await openTest();
  await see(app.getByTestId('idle'));
  expect(await celebration.count()).toBe(0);

  // A game that was left without its report.
  await play(3);
  await tap('完成');
  await tap(button('报告'));
  await see('100.00%');
  expect(child.errors).toEqual([]);
  await child.close();
});
