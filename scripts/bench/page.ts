import type {Browser, Page} from 'playwright-core';

/** The browser, and the address of the backend that serves the pages. */
export type Place = {browser: Browser; address: string};

export const PHONE = {width: 390, height: 844};

/** Opens a page of e2e/bench for `use`, and rejects if it has thrown an error. `call`: calls the page's own functions. */
export async function onPage<T>(
  {browser, address}: Place,
  name: string,
  use: (page: Page, call: (expression: string) => Promise<number>) => Promise<T>,
  viewport = PHONE,
) {
  const page = await browser.newPage({viewport});
  const errors: Error[] = [];
  page.on('pageerror', error => errors.push(error));
  await page.goto(`${address}/${name}.html`);
  const result = await use(page, expression => page.evaluate(`${name}Bench.${expression}`));
  await page.close();
  if (errors.length) throw errors[0];
  return result;
}
