/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import {build} from 'esbuild';
import type {Output} from './Output';

/** Each is one page with its script inside: a web view refuses to load modules from files. */
const games = ['cube_puzzle'];

async function pageOf(name: string, root: string) {
  const source = path.join(root, 'host/webGames', name);
  const {outputFiles} = await build({
    entryPoints: [`${source}.ts`],
    bundle: true,
    minify: true,
    write: false,
    // What the oldest web view runs that the app accepts.
    target: 'chrome71',
    logLevel: 'error',
  });
  const script = outputFiles[0]!.text.replaceAll('</script', '<\\/script');
  return fs
    .readFileSync(`${source}.html`, 'utf8')
    .replace('<body></body>', () => `<body><script>${script}</script></body>`);
}

/** The games' quiz as a module, for pages on the CDN. */
async function quizModule(root: string) {
  const {outputFiles} = await build({
    entryPoints: [path.join(root, 'host/engine/play.ts')],
    bundle: true,
    minify: true,
    write: false,
    format: 'esm',
    target: 'es2022',
    logLevel: 'error',
  });
  return outputFiles[0]!.text;
}

export async function write(output: Output) {
  await output.write('content/out/cdn/static/games/quiz.js', await quizModule(output.root));
  for (const name of games) {
    await output.write(`content/out/package/subpackages/${name}/index.html`, await pageOf(name, output.root));
  }
}
