import {constants, createSign, createVerify, generateKeyPairSync, privateDecrypt} from 'node:crypto';
import {encrypt, sign, verify} from './rsa';

const {publicKey, privateKey} = generateKeyPairSync('rsa', {
  modulusLength: 1024,
  publicKeyEncoding: {type: 'spki', format: 'pem'},
  privateKeyEncoding: {type: 'pkcs8', format: 'pem'},
});

/** Node refuses this padding, so it is removed here: 0, 2, bytes other than 0, 0. */
function decrypt(cipher: string | false) {
  const key = {key: privateKey, padding: constants.RSA_NO_PADDING};
  const block = privateDecrypt(key, Buffer.from(String(cipher), 'base64'));
  expect([...block.subarray(0, 2)]).toEqual([0, 2]);
  return block.subarray(block.indexOf(0, 2) + 1).toString();
}

test.each(['', 'secret_1700000000', '密'.repeat(39)])('the server can read "%s", and no two ciphers match', text => {
  const cipher = encrypt(text, publicKey);
  expect(decrypt(cipher)).toBe(text);
  expect(encrypt(text, publicKey)).not.toBe(cipher);
});

test('a text of more than 117 bytes is refused', () => {
  expect(encrypt('a'.repeat(117), publicKey)).toHaveLength(172);
  expect(encrypt(`${'密'.repeat(39)}a`, publicKey)).toBe(false);
});

test("signatures are the same as Node's; a changed text or a wrong signature or key is not accepted", () => {
  const text = '{"任务": 1}';
  const signature = createSign('sha256').update(text).sign(privateKey, 'base64');
  expect(sign(text, privateKey)).toBe(signature);
  expect(createVerify('sha256').update(text).verify(publicKey, sign(text, privateKey), 'base64')).toBe(true);
  expect(verify(text, signature, publicKey)).toBe(true);
  expect(verify(`${text} `, signature, publicKey)).toBe(false);
  expect(verify(text, btoa('short'), publicKey)).toBe(false);
  expect(() => verify(text, 'not Base64!', publicKey)).toThrow('decode');
  expect(() => verify(text, signature, btoa('no key'))).toThrow('Not an RSA key');
});
