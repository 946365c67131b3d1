/*
 * Plays a fourth-grader's first lesson on a small HarmonyOS phone with a forced update published.
 */
import {prepareFamily} from './family';

const {newDevice, publishUpdate} = prepareFamily('zh');

test('on HarmonyOS a fourth-grader gets an update, downloads the first lesson, types its decimals, and wins the medal', async () => {
  await publishUpdate();
  const phone = await newDevice({layout: 'small', platform: 'harmony', grade: 'grade4'});
  await phone.reachHome();
  await phone.see('New version');
  await phone.playFirstLesson();
  expect(await phone.countFullStars()).toBe(5);
  await phone.panel('Restart');
  // The new start-up package shows only from this restart on, the business one already before it.
  await phone.see('New start-up');
  await phone.see('New version');
  await phone.putAway();
});
