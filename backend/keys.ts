/// <reference types="node" />
import {constants, privateDecrypt, randomBytes, scryptSync, timingSafeEqual} from 'node:crypto';
import fs from 'node:fs';
import {Refusal} from './Context';

export const privateKey = (name: 'server' | 'update'): string =>
  JSON.parse(fs.readFileSync('data/keys/private.json', 'utf8'))[name];

/** Text that the app encrypted with the server's public key (PKCS#1 v1.5), in Base64. */
function decrypt(cipher: string) {
  let block: Buffer;
  try {
    // Some versions of Node refuse this padding, so it is removed here: 0, 2, bytes other than 0, 0.
    block = privateDecrypt(
      {key: privateKey('server'), padding: constants.RSA_NO_PADDING},
      Buffer.from(cipher, 'base64'),
    );
  } catch {
    throw new Refusal(8001);
  }
  const end = block.indexOf(0, 2);
  if (block[0] !== 0 || block[1] !== 2 || end < 10) throw new Refusal(8001);
  return block.subarray(end + 1).toString();
}

/** The password of a login. The encrypted text ends with "_" and the time until which it is valid, in seconds. */
export function readPassword(cipher: string, now: number) {
  const text = decrypt(cipher);
  const end = text.lastIndexOf('_');
  if (!(Number(text.slice(end + 1)) * 1000 > now)) throw new Refusal(8001);
  return text.slice(0, end);
}

const hash = (password: string, salt: string) => scryptSync(password, salt, 32);
export function hashPassword(password: string) {
  const salt = randomBytes(16).toString('hex');
  return `${salt}:${hash(password, salt).toString('hex')}`;
}
export function isPassword(password: string, stored: string) {
  const [salt = '', expected = ''] = stored.split(':');
  return timingSafeEqual(hash(password, salt), Buffer.from(expected, 'hex'));
}
