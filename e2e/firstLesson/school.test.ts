import {prepareDevices} from '../driver';
import {roadOf} from '../road';

const {open, readInbox} = prepareDevices();

test('a fourth-grader downloads the first lesson, types its decimals, and wins the medal', async () => {
  const device = await open({layout: 'small'});
  const road = roadOf(device, {readInbox, grade: 'grade4'});
  await road.reachHome();
  await road.playFirstLesson();
  expect(await road.countFullStars()).toBe(5);
  expect(device.errors).toEqual([]);
  await device.close();
});
