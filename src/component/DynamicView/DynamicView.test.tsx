/*
 * Tests `DynamicView` from the outside: each test writes layout nodes as plain data, draws them
 * under one root and checks the resulting page, the logged warnings or the handlers called. The
 * tests cover scaling, templates, press actions, unusable input and the sequence of Lottie files.
 * They share one fake clock and one app size, while spies and the platform are reset after each
 * test.
 */
import React from 'react';
import blob from 'react-native-blob-util';
import {fireEvent, render, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {calcAppSize} from '#/common/ScreenUtils';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {handlers} from '#/service/H5Module/handlers';
import {pass, setUser, settle} from '#/testing';
import {animationFile, shownAnimations} from '#/testing/lottie';
import {getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {DynamicView} from '.';

const node = (subtype: unknown, props: unknown, more?: object) => ({subtype, props, ...more});
const words = (text: string) => ({subtype: 'string', text});
/**
 * The nodes are passed as data and not as React elements, under a root `View`, which is the
 * container's first element. Paths in them are relative to "pack/".
 */
const draw = (...children: unknown[]) =>
  render(
    <DynamicView type="View" resourcePath="pack/">
      {children}
    </DynamicView>,
  ).container;

beforeAll(async () => {
  await startBackend();
  // The scale factors expected below follow from this size.
  calcAppSize({width: 400, height: 800});
  // One fake clock for all tests: the player keeps a single frame request, which would be lost with a new clock.
  jest.useFakeTimers();
});
afterAll(() => jest.useRealTimers());
afterEach(() => {
  jest.restoreAllMocks();
  device.set({platform: 'android'});
});

// A scale becomes known in drawing order and is never inherited: "none" stays at 10 although its
// parent is scaled, and "later" may use a scale that was defined deeper inside an earlier sibling.
test('each node is scaled by its own pair, or by that of an earlier node', () => {
  const warn = jest.spyOn(Log, 'w');
  const style = {top: 10, left: 10, padding: 10, transform: [{translateX: 10}]};
  const box = (testID: string, scaleConfig?: object, children?: object[]) =>
    node('View', {testID, style}, {scaleConfig, children});
  // The vertical factor is 800 * 0.25 / 100 = 2. Without a width pair the horizontal one is 0 and
  // falls back to 2, whereas "both" gets 400 * 0.75 / 100 = 3.
  const byHeight = {originHeight: 100, targetHeight: 0.25};
  draw(
    box('too early', {scaleWithId: 'both'}),
    box('height', {id: 'height', ...byHeight}, [
      box('both', {id: 'both', ...byHeight, originWidth: 100, targetWidth: 0.75}),
      box('none'),
    ]),
    box('later', {scaleWithId: 'both'}),
    box('malformed', byHeight),
  );
  // Reduces each box to its numbers in the order top, left, translateX, padding. Padding belongs
  // to neither axis, so it remains 10 everywhere.
  const lengths = ['too early', 'height', 'both', 'none', 'later', 'malformed'].map(name => {
    const {top, left, paddingTop, transform} = screen.getByTestId(name).style;
    return [top, left, transform, paddingTop].join().match(/\d+/g)?.join(' ');
  });
  expect(lengths).toEqual(['10 10 10 10', '20 20 20 10', '20 30 30 10', '10 10 10 10', '20 30 30 10', '10 10 10 10']);
  expect(warn.mock.calls.map(([text]) => text)).toEqual([
    'DynamicView scaleWithId not find : ',
    'DynamicView scaleConfig err : ',
  ]);
});

test('templates are filled along existing paths, and again at each refresh', async () => {
  await setUser({user_name: 'Mia', curCoins: 7});
  // Only the first path has an existing owner. The other two stop at a member that `props` does
  // not own and are skipped, so nothing is written to the shared prototype.
  const calcObjList = ['style.height', 'missing.height', '__proto__.polluted'].map(key => ({
    key,
    value: '${userInfo.curCoins}px',
  }));
  const name = {
    subtype: 'string',
    calcObjList: [{key: 'text', value: '${userInfo.nickname} ${extInfo.GLOBAL.shortLang}'}],
  };
  draw(node('Text', {style: {height: 1}}, {calcObjList, children: [name], refresh_time: 500}));
  expect(screen.getByText('Mia zh').style.height).toBe('7px');
  expect({}).not.toHaveProperty('polluted');
  // Two rounds are needed to show that the timer is set anew after each refresh, and does not fire
  // just once.
  for (const user_name of ['Ben', 'Zoe']) {
    await setUser({user_name});
    await pass(500);
    expect(screen.getByText(`${user_name} zh`)).toBeTruthy();
  }
});

test("the token is filled only into addresses on the app's own hosts", async () => {
  await setUser({user_token: 'secret'});
  // The third address names the own host only in its query, which must not be enough to receive
  // the token.
  const starts = [Config.CDN_URL, 'https://foreign.test/', `https://foreign.test/?from=${Config.CDN_URL}`, ''];
  const children = starts.map(start => ({
    subtype: 'string',
    calcObjList: [{key: 'text', value: start + '${userInfo.openid}'}],
  }));
  // The token appears once, after the first address. In the others `openid` is left out of the
  // user record, so its place is filled with nothing.
  expect(draw(...children).textContent).toBe(`${starts[0]}secret${starts.slice(1).join('')}`);
});

test('a press reports its click, then runs the known handlers in order until one fails', async () => {
  const heard: unknown[] = [];
  jest.spyOn(AnalyticsModule, 'appClick').mockImplementation(click => void heard.push(click));
  jest.spyOn(handlers, 'getPlatform').mockImplementation(fields => {
    heard.push(fields);
    return new Promise(resolve => setTimeout(resolve, 100));
  });
  const action = (module: string, name: string) => ({module, function: name, args: [1]});
  // The unknown module is passed over without a failure, so "second" still runs. "navigation"
  // fails and ends the list before "never".
  const onPress = [
    action('getPlatform', 'first'),
    action('constructor', 'unknown'),
    action('getPlatform', 'second'),
    action('navigation', 'not allowed'),
    action('getPlatform', 'never'),
  ];
  draw(node('Pressable', {key: 'go', onPress}, {children: [words('Go')]}));
  fireEvent.click(screen.getByRole('button', {name: 'Go'}));
  await pass(50);
  // The first handler needs 100 ms, so after 50 ms "second" must still be waiting for it.
  expect(heard).toEqual([{$element_id: 'go'}, {function: 'first', args: [1]}]);
  await pass(1000);
  // The long wait before this check would also have given "never" time to run.
  expect(heard.slice(2)).toEqual([{function: 'second', args: [1]}]);
});

test('markup and listeners in props do nothing, and unusable nodes draw nothing', async () => {
  const markup = {href: 'javascript:alert(1)', dangerouslySetInnerHTML: {__html: '<b>x</b>'}, ref: 'a', onClick: 'x'};
  // Only the first node may leave an element. The others have an unknown type, a style that makes
  // the component throw, or nothing usable to show, and none of them may take its siblings down.
  const container = draw(
    node('Text', markup, {children: [words('<i>kept</i>')]}),
    ...['Modal', 'constructor', 7].map(type => node(type, {}, {children: [words('unknown')]})),
    node('ScrollView', {style: {alignItems: 'center'}}, {children: [words('throws for its style')]}),
    node('Image', {source: 7}),
    node('Lottie', {jsonPath: 'missing.json'}),
    node('LoopFinalLottie', null),
    null,
  );
  await settle();
  // Finding the tags as literal text shows that a string node is not parsed as markup.
  fireEvent.click(screen.getByText('<i>kept</i>'));
  expect(container.firstElementChild?.children).toHaveLength(1);
  expect(container.querySelector('a, b, i')).toBeNull();
});

// Each row holds the platform, the files, and what is visible at the start of each step. Android
// jumps from the first file to the last, so 2 is left out of [1, 2, 3], while iOS plays every file
// in turn.
test.each([
  ['android', [1, 2], [1, 2, 2, 2]],
  ['android', [1, 2, 3], [1, 3, 3, 3]],
  ['android', [1], [1, 1, 1, 1]],
  ['ios', [1, 2, 3], [1, 2, 3, 3]],
] as const)('on %s the files %j play as %j, the last in a loop', async (platform, files, seconds) => {
  device.set({platform});
  for (const file of files) await blob.fs.writeFile(getWritablePath(`pack/${file}.json`), animationFile(file, 'p.png'));
  // The paths are given without "pack/", which the view puts in front to reach the files written
  // above.
  draw(node('LoopFinalLottie', {autoPlay: true, jsonPaths: files.map(file => `${file}.json`)}));
  await settle();
  for (const expected of seconds) {
    // On Android the waiting loop player is mounted too, at opacity 0, so a single entry also
    // shows that it is not visible early.
    expect(shownAnimations()).toEqual([expected]);
    await pass(1100);
  }
  // The player asks for frames only while something plays.
  expect(jest.getTimerCount()).toBeGreaterThan(0);
});
