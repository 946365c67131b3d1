import React, {createRef} from 'react';
import {act, screen} from '@testing-library/react';
import {pass, renderView} from '#/testing';
import {FavoriteButtonTips, type FavoriteButtonTipsRef} from './FavoriteButtonTips';

test('the bubble stays for three seconds after the latest favourite', async () => {
  jest.useFakeTimers();
  const tips = createRef<FavoriteButtonTipsRef>();
  await renderView(<FavoriteButtonTips ref={tips} />);
  const isShown = () => screen.queryByText('已收藏！') !== null;
  const seen = [isShown()];
  act(() => tips.current!.showTips());
  await pass(2000);
  act(() => tips.current!.showTips());
  for (const ms of [2999, 1]) {
    await pass(ms);
    seen.push(isShown());
  }
  expect(seen).toEqual([false, true, false]);
});
