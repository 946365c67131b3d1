// Measures the script's time for scrolling through a long level (e2e/bench/home.tsx) and through a board of players.

/**
 * Points per frame, which is 1,500 points a second. All compared lists scroll the same distance, even if a busy machine
 * takes longer.
 */
const STEP = 25;

/** CPU time in ms per second of scrolling down: for the script alone, and for the page's whole main thread. */
async function costOf(page, list, frames) {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable', {timeDomain: 'threadTicks'});
  const read = async () =>
    Object.fromEntries((await tools.send('Performance.getMetrics')).metrics.map(({name, value}) => [name, value]));
  const before = await read();
  const reached = await list.evaluate(
    async (element, [step, count]) => {
      for (let frame = 1; frame <= count; frame++) {
        await new Promise(requestAnimationFrame);
        element.scrollTop = frame * step;
      }
      return element.scrollTop;
    },
    [STEP, frames],
  );
  const after = await read();
  if (reached !== STEP * frames) throw new Error(`The list ends at ${reached}`);
  const spent = name => (1000 * (after[name] - before[name])) / (frames / 60);
  return {script: spent('ScriptDuration'), thread: spent('TaskDuration')};
}

/** Opens a page on a phone in portrait, and calls `measure` with it. Rejects if the page has thrown an error. */
async function onPage(browser, address, measure) {
  const page = await browser.newPage({viewport: {width: 390, height: 844}});
  const errors = [];
  page.on('pageerror', error => errors.push(error));
  await page.goto(address);
  const cost = await measure(page);
  await page.close();
  if (errors.length) throw errors[0];
  return cost;
}

const scrolling = (browser, address, which, hasMedals) =>
  onPage(browser, address, async page => {
    await page.evaluate(options => window.homeBench.show(...options), [which, hasMedals]);
    const list = page.getByTestId('home-path');
    await list.waitFor();
    await page.waitForTimeout(500);
    await list.evaluate(element => (element.scrollTop = 0));
    // Waits until the first rows have rendered and their medals have settled.
    await page.waitForTimeout(3000);
    // An entry whose animation has not loaded would cost nothing.
    if (which === 'offers') await page.getByRole('button', {name: '惊喜活动'}).locator('svg').waitFor();
    return costOf(page, list, 300);
  });

/** For a hundred players; the page is e2e/bench/board.tsx. */
const boardScrolling = (browser, address, which) =>
  onPage(browser, address, async page => {
    await page.evaluate(name => window.boardBench.show(name), which);
    const list = page.getByTestId('board');
    await list.waitFor();
    await page.waitForTimeout(2000);
    return costOf(page, list, 170);
  });

module.exports = {scrolling, boardScrolling};
