/// <reference types="node" />
// Compiles a package's script to bytecode. Bytecode starts faster, and syntax that phones don't support already fails
// here.
import {execFile} from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import {promisify} from 'node:util';
import {root} from './root';

const modules = path.join(root, 'node_modules');
const folder = process.platform === 'win32' ? 'win64' : process.platform === 'darwin' ? 'osx' : 'linux64';
const compiler = path.join(modules, `hermes-compiler/hermesc/${folder}-bin/hermesc`);

const run = async (program: string, ...args: string[]) => (await promisify(execFile)(program, args)).stdout;

/** An engine reads the bytecode of one version only. */
export async function bytecodeVersion() {
  const [, version] = /bytecode version: (\d+)/.exec(await run(compiler, '--version')) ?? [];
  if (!version) throw new Error('The compiler does not name its bytecode version.');
  return Number(version);
}

/** Writes the bytecode, and its source map to `map`. The script's own source map must be beside the script. */
export async function compile(script: string, map: string, bytecode: string) {
  // Only the map has the positions: in the bytecode they would take a fifth of its size.
  await run(compiler, '-emit-binary', '-O', '-w', '-g0', '-output-source-map', '-out', bytecode, script);
  const compose = path.join(modules, 'react-native/scripts/compose-source-maps.js');
  await run(process.execPath, compose, `${script}.map`, `${bytecode}.map`, '-o', map);
  fs.rmSync(`${bytecode}.map`);
}
