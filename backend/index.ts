/// <reference types="node" />
import fs from 'node:fs';
import {startBackend} from './main';

const {PORT = '0', DATA = 'data', TEMPORARY, SEED, QUIET} = process.env;
const {address} = await startBackend({dir: DATA, port: Number(PORT), seed: SEED === 'true', quiet: QUIET === 'true'});
console.log(`Backend: ${address}`);
// Its input closes with the process that started it, even when that is killed.
if (process.argv.includes('--with-parent')) {
  process.stdin.resume().once('end', () => {
    if (TEMPORARY === 'true') fs.rmSync(DATA, {recursive: true, force: true});
    process.exit();
  });
}
