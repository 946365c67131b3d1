/*
 * Tests the popups of the dress-up pages: the tips, the coin notice, the HarmonyOS notice and the
 * price of an offer. Components are found by their Chinese texts, and the tips are checked against
 * what `DataDB` really holds.
 */
import React from 'react';
import {fireEvent, render, screen} from '@testing-library/react';
import {device} from '../../../../host/libraries/device';
import {STORE_FINISH_GOLD_GUIDE} from '#/common/StorageKeys';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {pressBack, renderPages, renderView, routeName} from '#/testing';
import {HarmonyNotSupported} from '../HarmonyNotSupported';
import {PageType} from '../Provider';
import {paramMatch} from './ExchangePop';
import {NotEnoughCoinsPop} from './NotEnoughCoinsPop';
import {Tips} from './Tips';

const TIPS = '点这里，看看怎样得到金币';

test('the tips show once a device', async () => {
  const tips = <Tips isLandscape={false} showAreaWidth={375} />;
  const {unmount} = await renderView(tips);
  fireEvent.click(screen.getByText(TIPS));
  expect(screen.queryByText(TIPS)).toBeNull();
  unmount();
  // The first check after the press could pass through component state alone. This new mount shows
  // that the flag was stored.
  await renderView(tips);
  expect(screen.queryByText(TIPS)).toBeNull();
});

test('each showing of "not enough coins" has its sound, and only the button closes it', () => {
  const sounds = SoundService.getInstance();
  const [play, stop] = [jest.spyOn(sounds, 'playEffect'), jest.spyOn(sounds, 'stopEffect')];
  const hide = jest.fn();
  const popup = (isShow: boolean) => (
    <NotEnoughCoinsPop isShow={isShow} isLandscape={false} btnColor="red" hide={hide} />
  );
  const {rerender} = render(popup(false));
  // Shown, hidden and shown again after a hidden start: that makes two plays but one stop, as the
  // last showing is still open.
  for (const isShow of [true, false, true]) rerender(popup(isShow));
  expect([play.mock.calls, stop.mock.calls]).toEqual([
    [['not_enough_coins'], ['not_enough_coins']],
    [['not_enough_coins']],
  ]);
  const title = screen.getAllByText('金币不足').at(-1)!;
  // Two steps up from the title, past the card, is the dimmed layer. Pressing it must not call
  // `hide`.
  fireEvent.click(title.parentElement!.parentElement!);
  expect(hide).not.toHaveBeenCalled();
  fireEvent.click(screen.getAllByText('去赚金币').at(-1)!);
  expect(hide).toHaveBeenCalledTimes(1);
});

test.each([
  ['its button', () => fireEvent.click(screen.getByText('好的'))],
  ['the back key', pressBack],
])('on HarmonyOS a notice replaces the tips, and %s leaves the screen', async (_, leave) => {
  // Both are mounted side by side, so the platform alone decides which of them shows.
  const Page = () => [
    <Tips key="tips" isLandscape={false} showAreaWidth={375} />,
    <HarmonyNotSupported key="notice" />,
  ];
  // `Main` lies under the tested screen, so that leaving has somewhere to go.
  const open = () => renderPages({Main: null, DressSystem: Page}, [{name: 'Main'}, {name: 'DressSystem'}]);
  // Tells whether the notice and the tips are present, in that order.
  const texts = () => ['鸿蒙的装扮功能还在抓紧适配中～', TIPS].map(text => screen.queryByText(text) !== null);
  // Replaces what an earlier dismissal may have stored, since 'true' would keep the tips hidden.
  DataDB.setItem(STORE_FINISH_GOLD_GUIDE, '');
  const {unmount} = await open();
  expect(texts()).toEqual([false, true]);
  unmount();
  // Changed between two mounts, because `Tips` asks for the platform only when it mounts.
  device.set({platform: 'harmony'});
  await open();
  expect(texts()).toEqual([true, false]);
  await leave();
  // Set back before the last check, so that a failure there doesn't leave HarmonyOS to the next
  // test.
  device.set({platform: 'android'});
  expect(routeName()).toBe('Main');
});

// Covers both a call without an argument and an offer that names a type and an index but has no
// item.
test('an offer without an item costs nothing', () => {
  expect([paramMatch(), paramMatch({type: PageType.Outfits, index: 0, hasEnoughCoins: false})]).toEqual([0, 0]);
});
