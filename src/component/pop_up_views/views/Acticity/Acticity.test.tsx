import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../../../host/libraries/device';
import {Config} from '#/common/Config';
import type {PopupRecord} from '#/data/types/popup';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {pressBack, renderView, setLayout} from '#/testing';
import {Activity} from './index';

/** Log of the popup's actions, in order. */
let done: string[] = [];
const note = (line: string) => void done.push(line);

/** The browser's image loader, which jsdom does not provide. */
let loaders: Loader[] = [];
class Loader {
  src = '';
  onerror?: () => void;
  constructor() {
    loaders.push(this);
  }
}
const failPictures = () => act(async () => loaders.forEach(loader => loader.onerror?.()));

beforeEach(() => {
  [done, loaders] = [[], []];
  setLayout('portrait');
  device.set({platform: 'android'});
  Object.assign(window, {Image: Loader});
  jest.spyOn(AnalyticsModule, 'click').mockImplementation(name => note(String(name)));
  jest
    .spyOn(AnalyticsModule, 'clickEvent')
    .mockImplementation(click => note(`${click.eventName} ${click.eventDetail}`));
  jest.spyOn(UrlNavigationService.getInstance(), 'handleUrl').mockImplementation(async link => note(`link ${link}`));
});

const show = (data: unknown) =>
  renderView(
    <Activity
      data={data as PopupRecord}
      hide={() => note('hide')}
      hideRootPop={() => note('hideRootPop')}
      jump2Login={() => note('jump2Login')}
    />,
  );
const open = (extra: object, image = '') =>
  show({id: 7, image, popup_type: 'Activity', extra: {popup_subtype: 'sub', ...extra}});
const button = (name: string) => screen.getByRole('button', {name});
const buttons = (...list: [kind: string, text?: string, link?: string][]) => ({
  button_list: list.map(([button_type, button_text, url_scheme]) => ({button_type, button_text, url_scheme})),
});
const pressed = (text: string, ...links: string[]) => [`Activity_sub（7）_${text}`, ...links, 'hideRootPop'];
const closed = 'Close_Activity_sub 7';

test.each<[string, object, string, string[]]>([
  ['the first of a kind', buttons(['bottom_left', 'A', 'a'], ['bottom_left', 'A', 'b']), 'A', pressed('A', 'link a')],
  ['one of a pair', buttons(['bottom_left', 'A', 'a'], ['bottom_right', 'B']), 'B', pressed('B')],
  ['the click area', buttons(['background_image', 'Go', 'a']), 'Go', pressed('Go', 'link a')],
  ['the click area without a button', {}, '好的', pressed('OK')],
  ['the click area of a button without text', buttons(['background_image']), '好的', pressed('')],
  ['a linked text', {nodes: [{type: 'TEXT-1', text: 'T', url: 'a'}]}, 'T', pressed('T', 'link a')],
  [
    'a linked picture',
    {nodes: [{type: 'IMAGE', text: 'P', url: 'a', source: {uri: 'p'}}]},
    'P',
    pressed('P', 'link a'),
  ],
  ['the close of a card without buttons', {title: 'T'}, '关闭', [closed, 'hide']],
  [
    'the only close of a card',
    {title: 'T', ...buttons(['bottom_out_close', '', 'a'], ['top_right_close'])},
    '关闭',
    [closed, 'hide'],
  ],
  ['the close of a picture that nothing else closes', {rect: '0,0,0,0'}, '关闭', [closed, 'hide']],
  ['a close with a link', buttons(['bottom_out_close', '', 'a']), '关闭', [closed, 'link a', 'hideRootPop']],
])('a tap on %s', async (_, extra, name, expected) => {
  await open(extra);
  fireEvent.click(button(name).firstElementChild ?? button(name));
  expect(done).toEqual(expected);
});

test.each([
  ['android', pressed('T')],
  ['ios', []],
] as const)('a tap on a text without a link on %s', async (platform, expected) => {
  device.set({platform});
  await open({nodes: [{type: 'TEXT', text: 'T'}]});
  fireEvent.click(screen.getByText('T'));
  expect(done).toEqual(expected);
});

test.each([
  ['closes a card', {content: 'C'}, [closed, 'hide']],
  ['runs the close of a picture', buttons(['top_right_close', '', 'a']), [closed, 'link a', 'hideRootPop']],
  ['closes a picture without a close control', {}, ['Close_Activity_sub 7', 'hide']],
])('the back key %s', async (_, extra, expected) => {
  await open(extra);
  await pressBack();
  expect([done, device.running]).toEqual([expected, true]);
});

test('content is rich text only inside a paragraph, and its link counts as a press', async () => {
  const plain = await open({content: '<p>a</p> b'});
  expect(plain.container.textContent).toBe('<p>a</p> b');
  plain.unmount();
  await open({content: '<p><a href="a">more</a></p>'});
  fireEvent.click(screen.getByRole('link'));
  expect(done).toEqual(pressed('more', 'link a'));
});

test('the nodes appear once the picture has loaded or failed', async () => {
  const nodes = [
    {type: 'IMAGE', source: {uri: 'a.png'}},
    {type: 'IMAGE', source: {uri: 'http://other.example.test/b.png'}},
    {type: `TEXT-COUNTDOWN-${Date.now() + 50.5 * 3600_000}`, text: 'D[d]HH'},
    {type: 'VIDEO', text: 'unknown', url: 'a'},
  ];
  const {container} = await open({nodes}, 'main.png');
  expect(container.textContent).toBe('');
  await failPictures();
  expect(container.textContent).toBe('2d02');
  expect(screen.getAllByRole('button')).toHaveLength(1);
  expect(new Set(loaders.map(({src}) => src))).toEqual(
    new Set([`${Config.CDN_URL}main.png`, `${Config.CDN_URL}a.png`, 'http://other.example.test/b.png']),
  );
});

test('a picture whose only button is drawn in it gets a close control if it fails', async () => {
  await open({rect: '44,20,220,54'}, 'main.png');
  expect(screen.queryByRole('button', {name: '关闭'})).toBeNull();
  await failPictures();
  fireEvent.click(button('关闭'));
  expect(done).toEqual([closed, 'hide']);
});

test.each([
  ['portrait', {default: {scale_config: 2}, hd: {scale_config: 3}}, 2],
  ['HD', {default: {scale_config: 2}, hd: {scale_config: 3}}, 3],
  ['HD', {default: {scale_config: 2}, hd: {scale_config: 0}}, 2],
  ['portrait', {default: {scale_config: 'big'}}, 1],
] as const)('in %s, %j scales every length by %d', async (layout, custom_config, factor) => {
  setLayout(layout);
  await open({
    custom_config,
    rootContainerStyle: {width: 300},
    containerStyle: {width: '300'},
    rect: '37,x,240,50',
    nodes: [{type: 'TEXT', text: 'T', url: 'a', style: {position: 'absolute', top: 10, fontSize: 20}}],
  });
  const area = button('好的');
  const inner = area.parentElement!;
  const {left, bottom, width, height} = area.style;
  const lengths = [left, bottom, width, height, inner.style.width, inner.parentElement!.style.width];
  lengths.push(button('T').style.top, screen.getByText('T').style.fontSize);
  expect(lengths.map(parseFloat)).toEqual([37, 0, 240, 50, 210, 300, 10, 20].map(length => length * factor));
});

test.each([
  null,
  {image: 5, extra: 'text'},
  {extra: {title: {}, content: [], rect: {}, button_list: {}, nodes: 'abc', custom_config: null, image: 1}},
  {
    extra: {
      button_list: [null, 1],
      nodes: [null, {type: 1}, {type: 'TEXT', text: {}, style: 3}, {type: 'IMAGE', source: null}],
    },
  },
])('the record %j still draws, and a tap closes it', async data => {
  await show(data);
  fireEvent.click(button('好的'));
  expect(done).toEqual(['_（）_OK', 'hideRootPop']);
});
