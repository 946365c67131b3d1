import type {Page} from 'playwright-core';
import {cpuOf} from './cpu';
import {onPage, type Place} from './page';

type Look = {
  isShown(page: Page, count: number): Promise<void>;
  /** Time in ms for what it renders later. */
  rest?: number;
  viewport?: {width: number; height: number};
};
const screens = {
  levels: {
    async isShown(page, count) {
      await page.getByTestId('level-7002').waitFor({state: 'attached'});
      await page
        .getByRole('tab')
        .nth(count - 1)
        .waitFor({state: 'attached'});
    },
    // By then, the pages beside the first one have rendered too.
    rest: 1500,
  },
  // The cheapest outfit comes first.
  wardrobe: {isShown: page => page.getByRole('button', {name: '100', exact: true}).first().waitFor()},
  // The lists render their rows little by little.
  reports: {isShown: page => page.getByText('%').first().waitFor(), rest: 2000, viewport: {width: 1280, height: 800}},
} satisfies Record<string, Look>;
export type Screen = keyof typeof screens;

/** `count`: of the things that the screen lists. The first opening is not measured, because it loads the modules. */
export const openScreen = (place: Place, name: Screen) => (count: number) => {
  const {isShown, rest = 0, viewport}: Look = screens[name];
  const measure = async (page: Page, call: (expression: string) => Promise<number>) => {
    const prepared = await call(`prepare(${count})`);
    if (prepared !== count) throw new Error(`${prepared} ${name} in place of ${count}`);
    const open = async () => {
      await call('open()');
      await isShown(page, count);
      await page.waitForTimeout(rest);
    };
    await page.waitForTimeout(1500);
    await open();
    await call('close()');
    await page.waitForTimeout(1500);
    return cpuOf(page, open);
  };
  return onPage(place, name, measure, viewport);
};
