/// <reference types="node" />
import fs from 'node:fs';
import {startBackend} from './main';

const {PORT = '0', DATA = 'data', SEED, QUIET} = process.env;
const {address} = await startBackend({dir: DATA, port: Number(PORT), seed: SEED === 'true', quiet: QUIET === 'true'});
console.log(`Backend: ${address}`);
// `--with-parent <temporary folder>`. The folder is an argument because a variable can be inherited, and would then delete
// a developer's data.
const [mode, temporary] = process.argv.slice(2);
if (mode === '--with-parent') {
  const end = () => {
    if (temporary) fs.rmSync(temporary, {recursive: true, force: true});
    process.exit();
  };
  // The input closes with the process that started this one, even when that is killed. Ctrl+C reaches both.
  process.stdin.resume().once('end', end);
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, end);
}
