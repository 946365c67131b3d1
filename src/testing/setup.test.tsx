import React from 'react';
import {Text, View} from 'react-native';
import {render} from '@testing-library/react';
import {takeReactFaults} from './reactFaults';

const Rows = ({keys}: {keys: (string | undefined)[]}) => keys.map(key => <Text key={key} />);

test.each([
  ['a missing key', <Rows key="rows" keys={[undefined, undefined]} />, 'unique "key"'],
  ['a doubled key', <Rows key="rows" keys={['a', 'a']} />, 'same key'],
  ['text outside Text', <View key="view">loose</View>, 'text node: loose'],
  [
    'a number in a fragment',
    <View key="view">
      <>{0}</>
    </View>,
    'text node: 0',
  ],
])('%s is reported, even if a test silences the console', (_, view, warning) => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  render(view);
  error.mockRestore();
  expect(takeReactFaults()).toEqual([expect.stringContaining(warning)]);
});

test('a timeout waits for the request that is under way', async () => {
  const address = await startBackend();
  await admin('next', {match: '/health', delay_ms: 700});
  const timeout = new Promise(resolve => setTimeout(resolve, 500, 'timeout'));
  expect(await Promise.race([fetch(`${address}/api/cn/health`).then(({ok}) => ok), timeout])).toBe(true);
});

test('a timeout does not count time in which the process is busy', async () => {
  const timeout = new Promise(resolve => setTimeout(resolve, 500, 'timeout'));
  async function work() {
    const end = Date.now() + 600;
    while (Date.now() < end);
    for (let step = 0; step < 6; step++) await new Promise(resolve => setTimeout(resolve));
    return 'done';
  }
  expect(await Promise.race([work(), timeout])).toBe('done');
});
