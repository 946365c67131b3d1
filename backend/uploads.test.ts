/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {startBackend} from './main';

test('the object storage accepts files for the folder in the permit, and delivers none as a page', async () => {
  const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'backend-test-'));
  const {address, stop} = await startBackend({dir});
  const ask = async (name: string) => (await (await fetch(`${address}/api/cn/${name}`, {method: 'POST'})).json()).data;
  const {user_token} = await ask('register_guest');
  const {host, dir: own, policy, signature} = await ask(`get_user_oss_upload_token?&user_token=${user_token}`);
  const upload = async (fields: Record<string, string>) => {
    const form = new FormData();
    for (const [name, value] of Object.entries({policy, signature, ...fields})) form.append(name, value);
    form.append('file', new File(['<p>'], 'a.html', {type: 'text/html'}));
    return (await fetch(host, {method: 'POST', body: form})).status;
  };

  const everywhere = Buffer.from(JSON.stringify({dir: '', until: Date.now() + 60_000})).toString('base64');
  expect(await upload({key: 'other/a.html'})).toBe(403);
  expect(await upload({key: 'other/a.html', policy: everywhere})).toBe(403);
  expect(await upload({key: `${own}a.html`})).toBe(200);
  const {headers} = await fetch(`${host}/${own}a.html`);
  expect([headers.get('content-type'), headers.get('x-content-type-options')]).toEqual([
    expect.stringMatching('text/plain'),
    'nosniff',
  ]);

  await stop();
  fs.rmSync(dir, {recursive: true});
});
