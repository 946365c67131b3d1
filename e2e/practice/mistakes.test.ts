import {answerQuestion, OPEN_QUESTION} from '../quiz';
import {preparePractice} from './section';

const atHome = preparePractice({family: 'grade1'});

test('a wrong problem is listed in the book with its picture until it is solved', async () => {
  const child = await atHome();
  const {app, panel, see, advance, tap, button} = child;
  const game = app.locator(OPEN_QUESTION);
  const entry = button(/^错题库\s*\d+$/);
  const readCount = async () => {
    await see(entry);
    return Number(/\d+/.exec(await entry.innerText())?.[0]);
  };

  await child.openLink('Practice set');
  await see(game);
  await panel('1 ★');
  await advance(3000);
  await tap(button('离开'), 2500);
  await child.openLink('Skill drills');
  const count = await readCount();
  expect(count).toBeGreaterThan(0);

  await tap(entry);
  const problems = button('查看错题');
  await see(problems);
  expect(await problems.count()).toBe(count);
  await tap(problems.first());
  const pictures = app.locator('img[src*="/problems/"]:not([src*=".small."])');
  expect(await pictures.evaluateAll(all => all.map(picture => (picture as HTMLImageElement).naturalWidth))).toEqual([
    1035,
  ]);
  await panel('Back');
  await advance(1000);
  await tap(button(/^错题库 L/));
  await see(`${count} 道错题`);
  await panel('Back');
  await advance(1000);

  await tap('消灭错题');
  for (let left = count; left > 0; left--) {
    await see(game);
    await answerQuestion(child);
    await advance(2000);
  }
  await tap('完成', 2500);
  await see('这里没有错题，真棒！');
  await tap(button('返回'));
  expect(await readCount()).toBe(0);
  expect(child.errors).toEqual([]);
  await child.close();
});
