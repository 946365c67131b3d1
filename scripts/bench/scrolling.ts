import type {Page} from 'playwright-core';
import {cpuOf} from './cpu';
import {onPage, type Place} from './page';

/**
 * Points per frame, which is 1,500 points a second. All compared lists scroll the same distance, even if a busy machine
 * takes longer.
 */
const STEP = 25;

/** Per second of scrolling down. */
async function scroll(page: Page, name: string, frames: number) {
  const {time, thread} = await cpuOf(page, async () => {
    const reached = await page.getByTestId(name).evaluate(
      async (list, [step, count]) => {
        for (let frame = 1; frame <= count; frame++) {
          await new Promise(requestAnimationFrame);
          list.scrollTop = frame * step;
        }
        return list.scrollTop;
      },
      [STEP, frames] as const,
    );
    if (reached !== STEP * frames) throw new Error(`The list ends at ${reached}`);
  });
  return {time: (60 * time) / frames, thread: (60 * thread) / frames};
}

/** Through a long level. */
export const scrollHome = (place: Place, hasMedals: boolean) => (which: 'path' | 'offers' | 'plain') =>
  onPage(place, 'home', async (page, call) => {
    await call(`show('${which}', ${hasMedals})`);
    const list = page.getByTestId('home-path');
    await list.waitFor();
    await page.waitForTimeout(500);
    await list.evaluate(element => (element.scrollTop = 0));
    // Waits until the first rows have rendered and their medals have settled.
    await page.waitForTimeout(3000);
    // An entry whose animation has not loaded would cost nothing.
    if (which === 'offers') await page.getByRole('button', {name: '惊喜活动'}).locator('svg').waitFor();
    return scroll(page, 'home-path', 300);
  });

/** Through a hundred players. */
export const scrollBoard = (place: Place) => (which: 'board' | 'plain') =>
  onPage(place, 'board', async (page, call) => {
    await call(`show('${which}')`);
    await page.getByTestId('board').waitFor();
    await page.waitForTimeout(2000);
    return scroll(page, 'board', 170);
  });
