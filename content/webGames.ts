/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import {build} from 'esbuild';
import type {Output} from './Output';

/** Each game is one page with its script inside, because a web view refuses to load modules from files. */
const games = ['cube_puzzle'];

async function pageOf(name: string, root: string) {
  const source = path.join(root, 'host/webGames', name);
  const {outputFiles} = await build({
    entryPoints: [`${source}.ts`],
    bundle: true,
    minify: true,
    write: false,
    // The oldest web view that the app accepts.
    target: 'chrome71',
    logLevel: 'error',
  });
  const script = outputFiles[0]!.text.replaceAll('</script', '<\\/script');
  return fs
    .readFileSync(`${source}.html`, 'utf8')
    .replace('<body></body>', () => `<body><script>${script}</script></body>`);
}

/** Modules that pages on the CDN import, by their place there: the games' quiz, and the steps of a formula. */
const modules = {
  'static/games/quiz.js': 'host/engine/play.ts',
  'h5/explain/formula.js': 'src/common/rules/formula/index.ts',
};

async function moduleOf(source: string, root: string) {
  const {outputFiles} = await build({
    entryPoints: [path.join(root, source)],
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
  for (const [place, source] of Object.entries(modules)) {
    await output.write(`content/out/cdn/${place}`, await moduleOf(source, output.root));
  }
  for (const name of games) {
    await output.write(`content/out/package/subpackages/${name}/index.html`, await pageOf(name, output.root));
  }
}
