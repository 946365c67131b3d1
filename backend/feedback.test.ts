/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {startBackend} from './main';

test('the feedback page gets the posted facts as data, whatever they hold', async () => {
  const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'backend-test-'));
  const {address, stop} = await startBackend({dir});
  const headers = {'content-type': 'application/x-www-form-urlencoded'};
  const post = (body: string) => fetch(`${address}/feedback`, {method: 'POST', headers, body});
  const facts = {nickname: `</script><script>alert(1)</script> $& & "小明"`};
  const page = await (await post(JSON.stringify(facts))).text();
  const [, data] = /<script id="facts" type="application\/json">([^]*?)<\/script>/.exec(page)!;
  expect(JSON.parse(data!)).toEqual(facts);
  expect((await post('openid=1')).status).toBe(400);
  await stop();
  fs.rmSync(dir, {recursive: true});
});
