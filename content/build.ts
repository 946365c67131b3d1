/// <reference types="node" />
// Makes every file that the app, the backend and the tests read and that no person draws or types: `npm run content`.
// `npm run content -- pictures data` makes only these groups.
import path from 'node:path';
import {fileURLToPath} from 'node:url';
import {Output} from './Output';

/** The font is made first, because the others write with it. The others are made side by side. */
const groups: Record<string, () => Promise<{write(output: Output): Promise<void>}>> = {
  font: () => import('./art/font'),
  pictures: () => import('./art/pictures'),
  motion: () => import('./motion'),
  sound: () => import('./sound'),
  data: () => import('./data'),
  covers: () => import('./data/videoCovers'),
  webGames: () => import('./webGames'),
};

const began = Date.now();
const asked = process.argv.slice(2);
const unknown = asked.filter(name => !Object.hasOwn(groups, name));
if (unknown.length)
  throw new Error(`No such group: ${unknown.join(', ')}. There are: ${Object.keys(groups).join(', ')}`);

const output = new Output(path.resolve(path.dirname(fileURLToPath(import.meta.url)), '..'));
const make = async (name: string) => {
  if (!asked.length || asked.includes(name)) await (await groups[name]!()).write(output);
};
const [font, ...others] = Object.keys(groups);
await make(font!);
await Promise.all(others.map(make));
output.close(!asked.length);
console.log(`content: ${output.written} files written in ${((Date.now() - began) / 1000).toFixed(1)} s`);
