import {prepareDevices} from './driver';
import {roadOf} from './road';

const {openAtHome, readInbox, readLog} = prepareDevices();

test('a child who returns after six weeks of lessons sees the medals, on each of two devices', async () => {
  for (const device of await Promise.all([1, 2].map(() => openAtHome({family: 'twoKids'})))) {
    const {medals, current} = await roadOf(device, {readInbox}).readHome();
    expect(medals.length).toBeGreaterThan(0);
    expect(medals).not.toContain(current);
    expect(device.errors).toEqual([]);
    await device.close();
  }
  const {requests}: {requests: {answer?: string}[]} = await readLog();
  expect(requests.filter(({answer}) => answer?.includes('invalid token'))).toEqual([]);
});
