// Measures the first start, and the script's time for the start of a returning child. It relies only on what is on the
// screen, and not on the test driver, so it can measure an older commit too: copy scripts/bench there.
import type {BrowserContext} from 'playwright-core';
import {countCpu, readCpu} from './cpu';
import {PHONE, type Place} from './page';

/** In ms. */
const TIMEOUT = 120_000;
/** By page: what it shows at the end of its start. The app shows the card of the next lesson. */
const signs = {app: '[data-route=Main] [role=button][aria-selected=true]', empty: '#root div'};
export type Started = keyof typeof signs;

/** From the request for the page to the first text that is rendered. */
export const firstScreen =
  ({browser, address}: Place) =>
  async (name: Started) => {
    const page = await browser.newPage({viewport: PHONE});
    await page.addInitScript(`(function look() {
      if (document.getElementById('root')?.textContent.trim()) window.firstScreen = performance.now();
      else requestAnimationFrame(look);
    })()`);
    await page.goto(`${address}/${name}.html`);
    const time = await (await page.waitForFunction<number>('window.firstScreen')).jsonValue();
    await page.close();
    return {time};
  };

/** Goes through the Chinese guide as a guest, in real time. The context then has the storage of a returning child. */
async function firstStart(context: BrowserContext, address: string) {
  const page = await context.newPage();
  page.setDefaultTimeout(TIMEOUT);
  // The app chooses between two launch pages at random. This sets the one that doesn't begin with the login.
  const name = 'login_lunch_9_9_0_20250625';
  const groups = JSON.stringify([{exp_name: name, group: `${name}/A`, log_name: 'exp_2'}]);
  await page.addInitScript(text => (localStorage['store/localUserExpGroups'] ??= JSON.stringify(text)), groups);
  await page.goto(`${address}/?panel=0`);
  const app = page.frameLocator('#app');
  const texts = ['同意并继续', '开始学习', '其他', '下一步', '学前', '下一步', '中班', '下一步', '从这轮开始'];
  for (const text of texts) {
    const target = app.getByText(text, {exact: true}).filter({visible: true}).last();
    await target.waitFor();
    // Waits for the page to slide in. `force`, because some buttons are always moving.
    await page.waitForTimeout(2000);
    await target.click({force: true});
    await page.waitForTimeout(1000);
  }
  await app.locator(signs.app).waitFor();
  // By then, the downloads of the first start have finished.
  await page.waitForTimeout(5000);
  await page.close();
}

/** From the request for the page until its sign shows. */
export async function comeBack({browser, address}: Place) {
  const context = await browser.newContext({viewport: PHONE});
  await firstStart(context, address);
  return async (name: Started) => {
    const page = await context.newPage();
    const tools = await countCpu(page);
    await page.addInitScript(sign => {
      const watcher = new MutationObserver(() => {
        if (!document.querySelector(sign)) return;
        watcher.disconnect();
        console.timeStamp('shown');
      });
      watcher.observe(document, {childList: true, subtree: true, attributeFilter: ['aria-selected']});
    }, signs[name]);
    // `console.timeStamp` makes the browser report its metrics at that moment.
    const shown = new Promise<ReturnType<typeof readCpu>>((resolve, reject) => {
      tools.on('Performance.metrics', ({title, metrics}) => title === 'shown' && resolve(readCpu(metrics)));
      setTimeout(() => reject(new Error(`${name} does not show ${signs[name]}`)), TIMEOUT).unref();
    });
    const [cost] = await Promise.all([shown, page.goto(`${address}/${name}.html`)]);
    await page.close();
    return cost;
  };
}
