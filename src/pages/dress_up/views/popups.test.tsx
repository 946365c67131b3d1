import React from 'react';
import {fireEvent, render, screen} from '@testing-library/react';
import {device} from '../../../../host/libraries/device';
import {SoundService} from '#/service/SoundService';
import {pressBack, renderPages, renderView, routeName} from '#/testing';
import {HarmonyNotSupported} from '../HarmonyNotSupported';
import {PageType} from '../Provider';
import {paramMatch} from './ExchangePop';
import {NotEnoughCoinsPop} from './NotEnoughCoinsPop';
import {Tips} from './Tips';

test('the tips show once a device', async () => {
  const tips = <Tips isLandscape={false} showAreaWidth={375} />;
  const {unmount} = await renderView(tips);
  fireEvent.click(screen.getByText('点这里，看看怎样得到金币'));
  expect(screen.queryByText('点这里，看看怎样得到金币')).toBeNull();
  unmount();
  await renderView(tips);
  expect(screen.queryByText('点这里，看看怎样得到金币')).toBeNull();
});

test('each showing of "not enough coins" has its sound, and only the button closes it', () => {
  const sounds = SoundService.getInstance();
  const [play, stop] = [jest.spyOn(sounds, 'playEffect'), jest.spyOn(sounds, 'stopEffect')];
  const hide = jest.fn();
  const popup = (isShow: boolean) => (
    <NotEnoughCoinsPop isShow={isShow} isLandscape={false} btnColor="red" hide={hide} />
  );
  const {rerender} = render(popup(false));
  for (const isShow of [true, false, true]) rerender(popup(isShow));
  expect([play.mock.calls, stop.mock.calls]).toEqual([
    [['not_enough_coins'], ['not_enough_coins']],
    [['not_enough_coins']],
  ]);
  const title = screen.getAllByText('金币不足').at(-1)!;
  fireEvent.click(title.parentElement!.parentElement!);
  expect(hide).not.toHaveBeenCalled();
  fireEvent.click(screen.getAllByText('去赚金币').at(-1)!);
  expect(hide).toHaveBeenCalledTimes(1);
});

test.each([
  ['its button', () => fireEvent.click(screen.getByText('好的'))],
  ['the back key', pressBack],
])('on HarmonyOS a notice covers the screen, and %s leaves it', async (_, leave) => {
  const open = () =>
    renderPages({Main: null, DressSystem: () => <HarmonyNotSupported />}, [{name: 'Main'}, {name: 'DressSystem'}]);
  const {unmount} = await open();
  expect(screen.queryByText('提示')).toBeNull();
  unmount();
  device.set({platform: 'harmony'});
  await open();
  expect(screen.getByText('鸿蒙的装扮功能还在抓紧适配中～')).toBeTruthy();
  await leave();
  device.set({platform: 'android'});
  expect(routeName()).toBe('Main');
});

test('an offer without an item costs nothing', () => {
  expect([paramMatch(), paramMatch({type: PageType.Outfits, index: 0, hasEnoughCoins: false})]).toEqual([0, 0]);
});
