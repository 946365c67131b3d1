import type {Layout} from '../../host/page/Device';
import {prepareDevices} from '../driver';
import type {Family} from '../homes';
import {casesOf} from '../galleryCases';
import {compareWithPhone} from './compare';

const devices = prepareDevices();

/** Screens with much on them: wrapping rows, tabs, percentages, posters, popups. All others are in `npm run layouts`. */
const screens: [Layout, 'zh' | 'en', Family, string[]][] = [
  [
    'small',
    'zh',
    'kindergarten',
    ['Coin challenge', 'Levels, path', 'Study reports', 'Badges, many', 'My page, kid', 'Share, exercises'],
  ],
  [
    'phone',
    'en',
    'guest',
    ['Growth', 'Board, filled', 'Game list 1', 'GameDetail, modes', 'Settings', 'Gate popup, age'],
  ],
  [
    'tablet',
    'zh',
    'whiteList',
    ['Levels, tabs', 'Growth', 'Mall long', 'Daily calendar, middle', 'Wardrobe room', 'Section report'],
  ],
];

test('a phone lays out the same', async () => {
  const found = await Promise.all(
    screens.map(async ([layout, build, family, names]) => {
      const device = await devices.openAtHome({layout, build, family, gallery: 'Overlays'});
      const cases = casesOf(device, devices);
      const differences: string[] = [];
      for (const name of names) {
        // Over the last one: a new start for each would take longer than the comparison.
        await cases.open(name, 3000);
        for (const {view, from, what, points} of await compareWithPhone(device)) {
          const texts = [view, from].map(({text, owners}) => text || owners.at(-1));
          differences.push(`${name}, ${layout}, ${build}: ${what} ${points.toFixed(1)} at ${texts.join(', by ')}`);
        }
      }
      expect(device.errors).toEqual([]);
      return differences;
    }),
  );
  // `npm run layouts -- <name of the screen>` names the styles, and makes pictures.
  expect(found.flat()).toEqual([]);
});
