import React from 'react';
import {initialWindowMetrics} from 'react-native-safe-area-context';
import {fireEvent, screen} from '@testing-library/react';
import {TABBAR_HEIGHT, calcAppSize, scaleSize, scaleSize_portrait} from '#/common/ScreenUtils';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {handlers} from '#/service/H5Module/handlers';
import {pass, renderPages, renderView, settle, stack} from '#/testing';
import {RichView} from '.';

const text = (children: unknown, more?: object) => ({class: 'Text', children, ...more});

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("lengths are scaled, and the token becomes the tab bar's height", async () => {
  calcAppSize({width: 412, height: 900});
  const style = {width: 100, flex: 1, height: '50%', marginBottom: '{{bottomTabBarSub}}'};
  await renderView(<RichView json={text(['a', 1], {style})} />);
  expect(scaleSize(100)).not.toBe(100);
  expect(screen.getByText('a1').style).toMatchObject({
    width: `${scaleSize(100)}px`,
    flexGrow: '1',
    height: '50%',
    marginBottom: `${scaleSize_portrait(TABBAR_HEIGHT) + initialWindowMetrics!.insets.bottom}px`,
  });
});

test('values are inserted into their text and cannot change other fields', async () => {
  const variables = {a: '", "class": "View", "x": "{{b}}$&', b: 2};
  const json = text(['{{a}}{{b}}', '[{{missing}}{{constructor}}]', '{{open']);
  const {container} = await renderView(<RichView json={json} variables={variables} />);
  expect(container.textContent).toBe(`${variables.a}2[]{{open`);
});

test('a press reports its click, and runs only allowed actions', async () => {
  const click = jest.spyOn(AnalyticsModule, 'click');
  const other = jest.spyOn(handlers, 'urlNavigationService');
  const button = (id: number | string, onPress?: unknown) => ({
    class: 'ZIndexedButton',
    id,
    background: {},
    onPress,
    children: `button ${id}`,
  });
  const children = [
    button('none'),
    button('other', {module: 'urlNavigationService', function: 'jump2Popup', args: []}),
    button('text', 'navigation'),
    button(7, {module: 'navigation', function: 'navigate', args: ['{{page}}']}),
  ];
  const Page = () => <RichView json={{class: 'View', id: '{{page}}', children}} variables={{page: 'Catalog'}} />;
  await renderPages({Main: Page, Catalog: null});
  for (const {children: name} of children) fireEvent.click(screen.getByRole('button', {name}));
  await settle();
  expect(click.mock.calls.flat()).toEqual(['other', 'text', 7].map(id => `rich_view_{{page}}_${id}`));
  expect(other).not.toHaveBeenCalled();
  expect(stack()).toEqual(['Main', 'Catalog']);
});

test('markup is not executed, and unknown or malformed nodes are left out while the rest is drawn', async () => {
  jest.useFakeTimers();
  const markup = {href: 'javascript:alert(1)', dangerouslySetInnerHTML: {__html: '<b>x</b>'}, key: 1, onClick: 'x'};
  const children = [
    'bare ',
    text('<i>kept</i> ', markup),
    {class: 'ScrollView', refreshControl: {type: 'iframe', props: {srcDoc: '<script>alert(1)</script>'}}},
    {children: 'no class'},
    ...['iframe', 'toString', 7].map(name => ({class: name, children: 'unknown'})),
    {class: 'ZIndexedButton', children: 'no background'},
    {class: 'LinearGradient', colors: 'red', children: 'no colours'},
    {class: 'ResourceImage'},
    {class: 'ZipLottie', zipSource: 7},
    {class: 'RichView', json: {class: 'CountDown', endDateUnix: Date.now() + 90_000, format: 'mm:ss'}},
  ];
  const {container} = await renderView(<RichView json={{class: 'View', style: 'x', children}} />);
  fireEvent.click(screen.getByText('<i>kept</i>'));
  await pass(1000);
  expect(container.textContent).toBe('bare <i>kept</i> 01:29');
  expect(container.querySelector('a, b, i, iframe')).toBeNull();
});
