/** @jest-environment node */
import http from 'node:http';
import type {AddressInfo} from 'node:net';
import {guardSockets, serve} from './start';

test('the development server only gives the packages of the app, and only to this machine', async () => {
  const backend = http.createServer((_, response) => response.end('backend'));
  const server = http.createServer((request, response) => forward(request, response, () => response.end('metro')));
  const listen = async (one: http.Server) => {
    await new Promise<void>(resolve => one.listen(0, '127.0.0.1', resolve));
    return (one.address() as AddressInfo).port;
  };
  const forward = serve(await listen(backend));
  const port = await listen(server);
  const ask = (path: string, host = `localhost:${port}`, headers = {}) =>
    new Promise<string>(resolve => {
      http.get({host: '127.0.0.1', port, path, headers: {host, ...headers}}, reply => {
        let text = '';
        reply.on('data', part => (text += part)).on('end', () => resolve(`${reply.statusCode} ${text}`));
      });
    });

  expect(await ask('/business.web.bundle')).toBe('200 metro');
  expect(await ask('/src/index.map?platform=web')).toBe('200 metro');
  for (const start of ['/', '/assets/..%2F', '/src/index.a%2F..%2F..%2F']) {
    for (const end of ['?platform=web', '//&platform=web']) {
      expect(await ask(`${start}data/keys/private.bundle${end}`)).toBe('404 ');
    }
  }
  expect(await ask('/assets/../[metro-project]/data/keys/private.json')).toBe('200 backend');
  expect(await ask('/admin', '127.0.0.1')).toBe('200 backend');
  for (const path of ['/admin', '/', '/business.web.bundle', '/assets/a.png']) {
    expect(await ask(path, `evil.test:${port}`)).toBe('403 ');
  }
  const foreign = {'sec-fetch-site': 'cross-site', 'sec-fetch-mode': 'no-cors'};
  expect(await ask('/business.web.bundle', undefined, foreign)).toBe('403 ');
  expect(await ask('/admin', undefined, {...foreign, 'sec-fetch-mode': 'navigate'})).toBe('200 backend');
  expect(await ask('/api', undefined, {origin: 'https://evil.test'})).toBe('403 ');
  backend.close();
  server.close();
});

test.each([
  ['http://localhost:8081', 'localhost:8081', '/hot'],
  ['https://evil.test', 'localhost:8081', '/'],
  ['http://localhost.evil.test', 'localhost:8081', '/'],
  ['http://evil.test:8081', 'evil.test:8081', '/'],
  ['null', 'localhost:8081', '/'],
])('a page of %s that opens the socket at %s gets %s', (origin, host, path) => {
  const server = http.createServer();
  const request = {url: '/hot', headers: {origin, host}};
  const paths: string[] = [];
  server.on('upgrade', ({url}) => paths.push(url!));
  guardSockets(server);
  server.emit('upgrade', request);
  expect(paths).toEqual([path]);
});
