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

test('a lever that the backend refuses fails the test', async () => {
  await expect(admin('kid', {user_code: 'nobody', set: {coins: 5}})).rejects.toThrow('No such kid');
});
