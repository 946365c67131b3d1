/*
 * Tests the device driver itself: what may move the page's clock, and whether a new device opens
 * after the shared browser has crashed. The first test starts three requests at once and notes
 * when each ends by the page's clock.
 */
import {prepareDevices} from './driver';

const {open, admin} = prepareDevices();

test("a slow machine does not advance the page's clock, a lever's delay does; hanging requests do not", async () => {
  const {page, advance, close} = await open({gallery: 'Glyphs'});
  await page.route('**/health?slow', route => void setTimeout(() => route.continue(), 1000));
  await admin('next', {match: '/api/3.0/health', delay_ms: 3000});
  // Three times, for the three addresses with `/never` below: a fetch, a picture and a frame. None
  // gets an answer, and `advance` must not wait for them.
  await admin('next', {match: '/never', silent: true, times: 3});
  const times = await page.evaluateHandle(() => {
    const ends: Record<string, number> = {};
    const began = Date.now();
    const paths = {slow: '/api/cn/health?slow', delayed: '/api/3.0/health', silent: '/api/cn/never'};
    for (const name of ['slow', 'delayed', 'silent'] as const) {
      // Used for success and failure alike, so the aborted request gets a time too.
      const note = () => (ends[name] = Date.now() - began);
      fetch(paths[name], {signal: AbortSignal.timeout(5000)}).then(note, note);
    }
    new Image().src = '/https-cdn/never.png';
    document.body.append(Object.assign(document.createElement('iframe'), {src: '/https-cdn/never.html'}));
    return ends;
  });
  await advance(6000);
  // The slow request costs 1000 ms of real time but 0 on the page's clock. The lever's delay
  // counts as 3000, and the silent request ends with its own timeout at 5000.
  expect(await times.jsonValue()).toEqual({slow: 0, delayed: 3000, silent: 5000});
  await close();
});

test('a browser that has crashed does not fail the next test', async () => {
  const {page} = await open({gallery: 'Glyphs'});
  const browser = page.context().browser()!;
  // Listens before the crash is sent, or the event could be missed.
  const crashed = new Promise(resolve => browser.once('disconnected', resolve));
  const session = await browser.newBrowserCDPSession();
  // The browser dies before it can answer, so the rejected call is expected and must not fail the
  // test.
  session.send('Browser.crash').catch(() => {});
  await crashed;
  const {page: next, close} = await open({gallery: 'Glyphs'});
  expect(await next.title()).toBeTruthy();
  await close();
});
