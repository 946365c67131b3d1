import React from 'react';
import blob from 'react-native-blob-util';
import {render} from '@testing-library/react';
import {connectBackend, setLayout, settle, signInGuest} from '#/testing';
import {ResourceManager} from '#/managers/ResourceManager';
import {DataDB} from '#/service/DataDB';
import {shownAnimations} from '#/testing/lottie';
import {getWritablePath} from '#/utils/FileUtils';
import type {Fields} from '../DataElement/fields';
import {RemoteResourceView, RemoteView} from '.';
import {placeNodes, type Audience} from './layout';

const phone: Audience = {isHd: false, size: {width: 400, height: 800}, user: {nickname: 'Mia', gradeIndex: 1}};
const layout = (text: string) => ({children: [{type: 'Text', text}]});
const both = {normal: layout('normal'), hd: layout('hd')};
const shaped = (radio_start: number, radio_end: number) => ({
  normal: {...layout('normal'), ratio_list: [{radio_start, radio_end, ...layout('shaped')}]},
});
const byGrade = {...both, calcObj: {value: '${userInfo.gradeIndex}'}, key_1: {normal: layout('variant')}};

test.each<[string, Fields, Partial<Audience>, string?]>([
  ['portrait', both, {}, 'normal'],
  ['HD', both, {isHd: true}, 'hd'],
  ['HD without a layout of its own', {normal: both.normal}, {isHd: true}, 'normal'],
  ['a ratio at the start of a range', shaped(2, 3), {}, 'shaped'],
  ['a ratio at its end', shaped(1, 2), {}, 'normal'],
  ['a user with a variant', byGrade, {}, 'variant'],
  ['a user without one', byGrade, {user: {gradeIndex: 2}}, 'normal'],
  ['members of other types', {calcObj: 7, normal: {ratio_list: 'x', children: [null, 7]}}, {}, undefined],
])('the layout for %s', (_, config, audience, expected) => {
  expect(placeNodes(config, {...phone, ...audience})[0]?.node.text).toBe(expected);
});

test('places and sizes are scaled, but neither fonts nor filled values, nor the configuration itself', () => {
  const style = {top: 10, fontSize: 10, transform: [{translateY: 10}]};
  const children = [
    {type: 'View', children: [{id: 'a', height: 200, width: 1, style: {height: 0.5, width: 1}}]},
    {scaleWithId: 'a', style, calcObjList: [{key: 'text', value: 'Hi ${userInfo.nickname}'}]},
    {width: 100, style: {width: 0.75}},
    {scaleWithId: 'unknown'},
    {style: {height: 0.5}},
  ];
  const [view, text, ...others] = placeNodes({normal: {children}}, phone);
  expect([view?.inside[0], ...others].map(placed => placed?.scale)).toEqual([2, 3, 1, 1]);
  expect(text?.node).toMatchObject({text: 'Hi Mia', style: {top: 20, fontSize: 10, transform: [{translateY: 20}]}});
  expect(style.top).toBe(10);
});

test.each([
  [false, '/data/files/pack/a.png'],
  [true, '/https-file/static/app_splash_resource/ui_test/a.png'],
])('with debug mode %s a picture comes from %s, in its scaled design size', (isDebugMode, address) => {
  setLayout('portrait');
  const load = jest.spyOn(HTMLImageElement.prototype, 'src', 'set');
  const image = {type: 'Image', src: 'a.png', width: 250, height: 100, style: {width: 1}};
  const jsonConfig = {normal: {children: [image, {type: 'Video', children: both.normal.children}]}};
  const {container} = render(<RemoteView {...{jsonConfig, isDebugMode}} resourcePath="pack/" />);
  expect(load).toHaveBeenLastCalledWith(expect.stringContaining(address));
  expect([...container.children].map(child => child.getAttribute('style'))).toEqual([
    expect.stringMatching(/width: 375px; height: 150px|height: 150px; width: 375px/),
  ]);
});

test('a pack is drawn by its id, with every kind of node; a missing or unreadable one leaves the view empty', async () => {
  await connectBackend();
  await signInGuest();
  DataDB.setHdMode(false);
  await ResourceManager.getInstance().downloadResource(60002, false);
  await blob.fs.writeFile(getWritablePath('ResourcePack/resource_2/config.json'), '{"cut');
  const {container, rerender, getByRole} = render(<RemoteResourceView resourceId={60002} />);
  await settle();
  expect(getByRole('button', {name: '去玩游戏'})).toBeTruthy();
  expect(shownAnimations()).toEqual([40, 375, 40]);
  for (const id of [1, 2]) {
    rerender(<RemoteResourceView resourceId={id} />);
    await settle();
    expect(container.innerHTML).toBe('');
  }
});
