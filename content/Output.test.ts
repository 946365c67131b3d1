/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {Output} from './Output';

const root = fs.mkdtempSync(path.join(os.tmpdir(), 'output-'));
afterAll(() => fs.rmSync(root, {recursive: true}));

test('after a failed build, the next one corrects changed files and deletes dropped ones', async () => {
  const build = async (files: Record<string, string>) => {
    const output = new Output(root);
    for (const [file, text] of Object.entries(files)) await output.write(file, text);
    return output;
  };
  (await build({changed: 'old', dropped: ''})).close(true);
  await build({changed: 'failed'});
  (await build({changed: 'old'})).close(true);

  expect(fs.readdirSync(root).sort()).toEqual(['changed', 'content']);
  expect(fs.readFileSync(path.join(root, 'changed'), 'utf8')).toBe('old');
  expect((await build({changed: 'old'})).written).toBe(0);
});
