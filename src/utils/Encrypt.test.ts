import keys from '../../data/keys/private.json';
import {device} from '../../host/libraries/device';
import {generateSignatureJS, getRandomValues, verify, verifySignatureJS} from './Encrypt';

beforeEach(() => {
  jest.spyOn(console, 'log').mockReturnValue();
  jest.spyOn(console, 'error').mockReturnValue();
});
afterEach(() => device.set({platform: 'android'}));

test.each(['android', 'ios', 'harmony'] as const)('on %s only text signed by the server passes', async platform => {
  device.set({platform});
  const signature = generateSignatureJS('tasks', keys.server);
  expect(await verify('tasks', signature)).toBe(true);
  expect(await verify('task', signature)).toBe(false);
  expect(await verify('tasks', 'not Base64!')).toBe(false);
  expect(verifySignatureJS('tasks', signature, 'no key')).toBe(false);
});

test('random numbers use the full range of the array type, and other arrays are refused', () => {
  const numbers = new Uint32Array(64);
  expect(getRandomValues(numbers)).toBe(numbers);
  expect(Math.max(...numbers)).toBeGreaterThan(0xffff);
  expect(() => getRandomValues(new Int8Array(4))).toThrow('Unsupported array type');
  expect(() => getRandomValues(new Float32Array(4))).toThrow('Unsupported array type');
});
