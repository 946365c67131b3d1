/*
 * Checks that a failing page is logged and replaced by an empty area, while its neighbours in an
 * outer boundary stay visible.
 */
import React from 'react';
import {Text} from 'react-native';
import {render, screen} from '@testing-library/react';
import {Log} from '#/utils/LogUtils';
import {ErrorBoundary, wrapErrorBoundary} from './ErrorBoundary';

const Page = ({text}: {text: string}) => {
  if (!text) throw new Error('no text');
  return <Text>{text}</Text>;
};
const SafePage = wrapErrorBoundary(Page);

test('a page that fails leaves an empty area until it is opened again', () => {
  const logged = jest.spyOn(Log, 'e').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
  const draw = (key: string, text: string) => (
    <ErrorBoundary>
      <Text>tabs</Text>
      <SafePage key={key} text={text} />
    </ErrorBoundary>
  );
  const {rerender} = render(draw('first', ''));
  expect(logged.mock.calls).toEqual([
    ['Page render Error : ', new Error('no text'), {componentStack: expect.stringContaining('Bounded')}],
  ]);
  // With the same key React keeps the boundary and its error state, so even valid text is not
  // drawn. The new key below mounts a fresh boundary, as reopening a screen does.
  rerender(draw('first', 'hello'));
  expect([screen.queryByText('hello'), screen.queryByText('tabs')]).toEqual([null, expect.anything()]);
  rerender(draw('second', 'hello'));
  screen.getByText('hello');
});
