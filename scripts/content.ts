/// <reference types="node" />
import {execFile} from 'node:child_process';
import {promisify} from 'node:util';
import {root} from './root';

/**
 * Builds the pictures, sounds and data that the app's sources use, or only these `groups`. Takes only a moment if nothing
 * has changed. Returns the build's output.
 */
export async function buildContent(...groups: string[]) {
  const command = ['--import', 'tsx', 'content/build.ts', ...groups];
  const {stdout} = await promisify(execFile)(process.execPath, command, {cwd: root});
  return stdout.trim();
}
