import {ecb} from '@noble/ciphers/aes.js';
import {md5} from '@noble/hashes/legacy.js';
import {bytesToHex, utf8ToBytes} from '@noble/hashes/utils.js';
import {fromBase64, toBase64} from '../../../../common/base64';

/** In lower-case hex. */
export const md5Text = (text: string) => bytesToHex(md5(utf8ToBytes(text)));

/** AES-128-ECB with PKCS#7. Key and result are base64. */
export const encryptAes = (text: string, key: string) => toBase64(ecb(fromBase64(key)).encrypt(utf8ToBytes(text)));

/** XOR with the key, which repeats; the result is base64. */
export function encryptInfo(text: string, key: string) {
  const mask = utf8ToBytes(key);
  return toBase64(utf8ToBytes(text).map((byte, i) => byte ^ mask[i % mask.length]!));
}
