// Compiles a package's script to bytecode. Bytecode starts faster, and syntax that phones don't support already fails
// here.
const {execFile} = require('node:child_process');
const fs = require('node:fs');
const path = require('node:path');
const {promisify} = require('node:util');

const modules = path.join(__dirname, '../node_modules');
const folder = {linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin'}[process.platform];
const compiler = path.join(modules, 'hermes-compiler/hermesc', folder, 'hermesc');

async function run(program, ...args) {
  try {
    const {stdout} = await promisify(execFile)(program, args);
    return stdout;
  } catch (error) {
    throw new Error(`${path.basename(program)} fails: ${error.stderr || error.message}`, {cause: error});
  }
}

/** An engine reads the bytecode of one version only. */
async function bytecodeVersion() {
  const [, version] = /bytecode version: (\d+)/.exec(await run(compiler, '--version')) ?? [];
  if (!version) throw new Error('The compiler does not name its bytecode version.');
  return Number(version);
}

/** Writes the bytecode, and its source map to `map`. The script's own source map must be beside the script. */
async function compile(script, map, bytecode) {
  // Only the map has the positions: in the bytecode they would take a fifth of its size.
  await run(compiler, '-emit-binary', '-O', '-w', '-g0', '-output-source-map', '-out', bytecode, script);
  const compose = path.join(modules, 'react-native/scripts/compose-source-maps.js');
  await run(process.execPath, compose, `${script}.map`, `${bytecode}.map`, '-o', map);
  fs.rmSync(`${bytecode}.map`);
}

module.exports = {bytecodeVersion, compile};
