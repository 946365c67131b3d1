// Measures the script's time for opening a screen. The screen's page in e2e/bench puts `prepare`, `open` and `close`
// into `window[name]`.

const PHONE = {width: 390, height: 844};

/**
 * CPU time in ms of the second opening: the first one loads the modules. `isShown` waits for the screen, and `rest` ms
 * more pass for what it renders later. `check` looks at the open screen.
 */
async function openingCost(browser, address, {name, count, rest, isShown, check, viewport = PHONE}) {
  const page = await browser.newPage({viewport});
  const errors = [];
  page.on('pageerror', error => errors.push(error));
  const call = (method, ...input) =>
    page.evaluate(([bench, operation, args]) => window[bench][operation](...args), [name, method, input]);
  await page.goto(address);
  const prepared = await call('prepare', count);
  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable', {timeDomain: 'threadTicks'});
  const read = async metric =>
    (await tools.send('Performance.getMetrics')).metrics.find(one => one.name === metric).value;
  const open = async () => {
    await page.waitForTimeout(1500);
    const before = await read('ScriptDuration');
    await call('open');
    await isShown(page);
    await page.waitForTimeout(rest);
    return 1000 * ((await read('ScriptDuration')) - before);
  };
  await open();
  await check?.(page, prepared);
  await call('close');
  const script = await open();
  await page.close();
  if (errors.length) throw errors[0];
  return {script, prepared};
}

const openLevels = (browser, address, count) =>
  openingCost(browser, address, {
    name: 'levelsBench',
    count,
    // By then, the pages beside the first one have rendered too.
    rest: 1500,
    isShown: page => page.getByTestId('level-7002').waitFor({state: 'attached'}),
    async check(page, levels) {
      const tabs = await page.getByRole('tab').count();
      if (tabs !== levels) throw new Error(`${tabs} tabs for ${levels} levels`);
    },
  });

const openWardrobe = (browser, address, count) =>
  openingCost(browser, address, {
    name: 'wardrobeBench',
    count,
    rest: 0,
    // The cheapest outfit comes first.
    isShown: page => page.getByRole('button', {name: '100', exact: true}).first().waitFor(),
    check(_, outfits) {
      if (outfits !== count) throw new Error(`${outfits} outfits in place of ${count}`);
    },
  });

const openReports = (browser, address, count) =>
  openingCost(browser, address, {
    name: 'reportsBench',
    count,
    viewport: {width: 1280, height: 800},
    // The lists render their rows little by little.
    rest: 2000,
    isShown: page => page.getByText('%').first().waitFor(),
  });

module.exports = {openLevels, openReports, openWardrobe};
