/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import type {Output} from '../Output';
import {levels} from '../questions/skills';
import {courseTree, demoTree} from './courseTree';
import {mallTree} from './furtherCourses';
import {addGamePacks} from './games';
import {lessonsOf, packOf} from './lessons';
import {languages, Packs} from './Packs';
import {PICTURES, writePictures} from './pictures';
import {appResource, tabs} from './settings';

const CONFIG = 'content/out/package/local_assets/config';
const COURSES = -1;
const MALL = -2;

async function addCourses(packs: Packs, output: Output) {
  const names = await writePictures(output);
  const pictures = Object.fromEntries(
    names.map(name => [`${name}.png`, fs.readFileSync(path.join(output.root, PICTURES, `${name}.png`))]),
  );
  const images = packs.folder(COURSES, 'images', pictures);
  for (const language of languages) {
    const trees = {'tree.json': courseTree(language), 'demo_tree.json': demoTree(language)};
    const {'tree.json': tree} = packs.addTrees(COURSES, trees, [images], language);
    await output.write(`content/out/server/base/course_tree_${language}.json`, JSON.stringify(tree));
  }
  packs.addTrees(MALL, {'tree.json': mallTree()}, [], 'zh');
}

export async function write(output: Output) {
  const packs = new Packs(output);
  addGamePacks(packs);
  await addCourses(packs, output);

  const newKidsLevel = levels[1]!;
  const firstLessons = lessonsOf(newKidsLevel, newKidsLevel.units[0]!).map(({id}) => packOf(id));
  await packs.write([6, 9, COURSES, MALL, ...firstLessons]);

  for (const language of languages) {
    await output.write(`${CONFIG}/tab_order_${language}.json`, JSON.stringify(tabs[language]));
    await output.write(`${CONFIG}/graphql_appResource_${language}.json`, JSON.stringify({appResource}));
  }
}
