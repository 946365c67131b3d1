/// <reference types="node" />
import {spawnSync} from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import {dropFolder, makeFolder} from '../scripts/temporaryFolder';
import {makeOnce} from './homes';

test('one worker makes a home for all, and the next one if it fails or has been killed', async () => {
  const folder = makeFolder('homes');
  const file = path.join(folder, 'home.json');
  // Fails on the first call and gives 'home' on later ones, so one mock plays both the failing
  // worker and the next.
  const make = jest.fn().mockRejectedValueOnce(new Error('no home')).mockResolvedValue('home');
  // spawnSync returns after its process has ended, so the lock names a dead maker, and takeLock
  // must clear it first.
  fs.symlinkSync(String(spawnSync(process.execPath, ['--version']).pid), `${file}.lock`);
  await expect(makeOnce(file, make)).rejects.toThrow('no home');
  expect(await Promise.all([makeOnce(file, make), makeOnce(file, make)])).toEqual(['home', 'home']);
  // One failed call and one that served both waiting callers.
  expect(make).toHaveBeenCalledTimes(2);
  expect(fs.readdirSync(folder)).toEqual(['home.json']);
  dropFolder(folder);
});
