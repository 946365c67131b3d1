import React from 'react';
import {Text} from 'react-native';
import {NetworkStatus} from '@apollo/client';
import {fireEvent, render, screen} from '@testing-library/react';
import {NetworkRequestWrapper} from '.';

const {loading, refetch, error, ready, setVariables} = NetworkStatus;

test.each([
  ['the first request', loading, {header: true, loader: true}],
  ['a repeated request', refetch, {header: true, loader: true}],
  ['a failure', error, {header: true, retry: 'rgb(0, 0, 0)'}],
  ['the data', ready, {content: true}],
  ['other variables', setVariables, {header: true}],
])('what is shown for %s', (_, networkStatus, expected) => {
  const ask = jest.fn();
  render(
    <NetworkRequestWrapper networkStatus={networkStatus} refetch={ask} navHeaderText="Reports">
      <Text>my reports</Text>
    </NetworkRequestWrapper>,
  );
  const retry = screen.queryByText('点击重试');
  if (retry) fireEvent.click(retry);
  const seen = {
    header: Boolean(screen.queryByText('Reports')),
    loader: Boolean(document.querySelector('svg path')),
    content: Boolean(screen.queryByText('my reports')),
    retry: retry?.style.color ?? '',
  };
  expect(seen).toEqual({header: false, loader: false, content: false, retry: '', ...expected});
  expect(ask.mock.calls).toEqual(retry ? [[]] : []);
});
