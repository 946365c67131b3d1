/*
 * Walks from the consent question into a policy, on to a second policy linked from it, and back.
 * It drives the browser and a backend of its own without the shared devices, so it also stops both
 * itself.
 */
import {startBackend} from '../scripts/backend';
import {launch, openDevice} from './driver';

test('from a page that a document links to, the back key leads to the document, then to the question, and no further', async () => {
  const [browser, backend] = await Promise.all([launch(), startBackend()]);
  const {app, see, press, panel, advance, errors} = await openDevice(browser, backend.address);
  await see('同意并继续');
  await press('《隐私政策》');
  const title = app.getByText(/^(儿童)?隐私政策$/);
  await see(title);
  await app.frameLocator('iframe').getByRole('link').click();
  await see('儿童隐私政策');

  // The page stays when the network goes.
  await panel('Cut network');
  await panel('Back');
  await advance(100);
  // The pattern of `title` fits both policies, so one single match proves that the linked page is
  // gone.
  expect(await title.allInnerTexts()).toEqual(['隐私政策']);
  await panel('Back');
  // One press more than there are pages: the question must stay and still take the answer below.
  await panel('Back');
  await advance(100);
  expect(await app.locator('iframe').count()).toBe(0);
  await press('同意并继续');
  expect(errors).toEqual([]);
  await browser.close();
  backend.stop();
});
