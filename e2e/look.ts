/// <reference types="node" />
// `npm run look`: pictures of the road to the first medal and of the gallery's views, in both languages, under
// dist/look. `npm run look -- Quiz` takes only those with this word in their name; `-- Questions clock 611` shows
// the questions of makers or skills as the engine lays them out, and `-- Grades` the first lessons of school
// children, every game played by hand. `-- Overlays Update` makes a sheet of each popup, dialog or gate of that name.
import fs from 'node:fs';
import path from 'node:path';
import {startBackend} from '../scripts/backend';
import {build} from '../scripts/build';
import {buildContent} from '../scripts/content';
import {launch} from './browser';
import {openDevice, type DeviceOptions, type OpenDevice} from './driver';
import {views} from './gallery/names';
import {lookAtOverlays} from './lookAtOverlays';
import {lookAtQuestions} from './lookAtQuestions';
import {type Grade, roadOf} from './road';

const folder = path.resolve('dist/look');
const asked = process.argv[2] ?? '';

type Walk = {name: string; grade?: Grade} & Pick<DeviceOptions, 'layout' | 'build' | 'gallery'>;
const inBoth = (name: string, walk: Omit<Walk, 'name' | 'build'>): Walk[] =>
  (['zh', 'en'] as const).map(language => ({...walk, name: `${name}-${language}`, build: language}));
const layouts = ['small', 'phone', 'tablet'] as const;
const grades = [
  {grade: 'grade1', layout: 'small'},
  {grade: 'grade2', layout: 'tablet'},
  {grade: 'grade4', layout: 'small'},
] as const;
const galleries = views.filter(view => view !== 'Overlays');
const walks = [
  ...layouts.flatMap(layout => inBoth(`Road-${layout}`, {layout})),
  ...galleries.flatMap(gallery =>
    layouts.slice(1).flatMap(layout => inBoth(`${gallery}-${layout}`, {layout, gallery})),
  ),
  // They take long, so only by name.
  ...(asked.startsWith('Grades') ? grades : []).flatMap(walk => inBoth(`Grades-${walk.grade}`, walk)),
].filter(({name}) => name.includes(asked));
if (!walks.length && !['Questions', 'Overlays'].includes(asked)) {
  console.error(
    `There is no "${asked}". Known: ${['Road', ...galleries, 'Overlays', 'Questions', 'Grades'].join(', ')}`,
  );
  process.exit(1);
}

async function shoot(device: OpenDevice, name: string) {
  await device.page.locator('#app').screenshot({path: path.join(folder, `${name}.png`)});
  console.log(`${name}.png`, ...device.errors.splice(0));
}

async function look() {
  console.log('Building the app …');
  await buildContent();
  await build(['web'], () => {});
  fs.mkdirSync(folder, {recursive: true});
  const [backend, browser] = await Promise.all([startBackend(), launch()]);

  const open = (options: DeviceOptions) =>
    openDevice(browser, backend.address, {...options, time: Date.now(), window: {width: 1750, height: 950}});

  async function walk(device: OpenDevice, name: string, grade?: Grade) {
    await backend.admin('reset');
    let count = 10;
    const road = roadOf(device, {
      readInbox: backend.readInbox,
      grade,
      onScreen: screen => shoot(device, `${name}-${count++}-${screen}`),
    });
    await road.reachHome();
    await road.playFirstLesson(grade && Infinity);
    await device.panel('Back');
    await road.readHome();
    if (!grade && device.build === 'zh' && device.layout !== 'tablet') await road.logInFromHome();
  }

  for (const {name, grade, ...options} of walks) {
    const device = await open(options);
    if (options.gallery) await device.advance(6000).then(() => shoot(device, name));
    else await walk(device, name, grade);
    if (options.gallery === 'Quiz') {
      await device.press('School');
      await device.advance(3000);
      await shoot(device, `${name}-school`);
    }
    await device.close();
  }
  if (asked === 'Questions') await lookAtQuestions(browser, backend.address, folder, process.argv.slice(3));
  if (!asked || asked === 'Overlays') await lookAtOverlays(browser, folder, process.argv.slice(3));
  await browser.close();
  backend.stop();
}
void look();
