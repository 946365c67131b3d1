import {EventManager} from './EventManager';

test('listeners are called in order, once each, and changes during an event apply to the next one', () => {
  const bus = new EventManager();
  const heard: string[] = [];
  const late = () => heard.push('late');
  const first = () => {
    heard.push('first');
    bus.removeListener('lesson_12_34', second);
    bus.addListener('lesson_12_34', late);
  };
  const second = (payload: unknown) => heard.push(`second ${payload}`);

  expect(bus.addListener('lesson_12_34', first)).toBe(0);
  expect(bus.addListener('lesson_12_34', second)).toBe(1);
  expect(bus.addListener('lesson_12_34', second)).toBeUndefined();
  bus.addListener('lesson_12_345', () => heard.push('other'));
  bus.sendEvent('lesson_12_34', 5);
  expect(heard).toEqual(['first', 'second 5']);

  heard.length = 0;
  for (const nobody of [undefined, second, 7, -1]) bus.removeListener('lesson_12_34', nobody);
  bus.removeListener('lesson_12_34', 0);
  bus.sendEvent('lesson_12_34');
  expect(heard).toEqual(['late']);
});

test('an event that never had a listener is logged on the console', () => {
  const log = jest.spyOn(console, 'log').mockReturnValue();
  const bus = new EventManager();
  bus.sendEvent('appAlert');
  expect(log.mock.calls).toEqual([['EventManager send error Event : appAlert']]);
  bus.removeListener('appAlert');
  bus.sendEvent('appAlert');
  expect(log).toHaveBeenCalledTimes(1);
});
