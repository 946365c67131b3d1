// Compiles a package's script to bytecode. Bytecode starts faster, and syntax that phones don't support already fails
// here.
const {spawnSync} = require('node:child_process');
const fs = require('node:fs');
const path = require('node:path');

const modules = path.join(__dirname, '../node_modules');
const folder = {linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin'}[process.platform];
const compiler = path.join(modules, 'hermes-compiler/hermesc', folder, 'hermesc');

function run(program, ...args) {
  const {status, stdout, stderr, error} = spawnSync(program, args, {encoding: 'utf8'});
  if (status !== 0) throw new Error(`${path.basename(program)} fails: ${error?.message ?? stderr}`);
  return stdout;
}

/** An engine reads the bytecode of one version only. */
function bytecodeVersion() {
  const [, version] = /bytecode version: (\d+)/.exec(run(compiler, '--version')) ?? [];
  if (!version) throw new Error('The compiler does not name its bytecode version.');
  return Number(version);
}

/** Writes the bytecode, and its source map to `map`. The script's own source map must be beside the script. */
function compile(script, map, bytecode) {
  // Only the map has the positions: in the bytecode they would take a fifth of its size.
  run(compiler, '-emit-binary', '-O', '-w', '-g0', '-output-source-map', '-out', bytecode, script);
  const compose = path.join(modules, 'react-native/scripts/compose-source-maps.js');
  run(process.execPath, compose, `${script}.map`, `${bytecode}.map`, '-o', map);
  fs.rmSync(`${bytecode}.map`);
}

module.exports = {bytecodeVersion, compile};
