// RSA with PKCS#1 v1.5 paddings. Keys are PEM texts: public ones as SPKI, private ones as PKCS#8.
import {sha256} from '@noble/hashes/sha2.js';
import {bytesToHex, concatBytes, hexToBytes, utf8ToBytes} from '@noble/hashes/utils.js';
import {fromBase64, toBase64} from './base64';

const toNumber = (bytes: Uint8Array) => BigInt(`0x${bytesToHex(bytes) || '0'}`);
const toBytes = (number: bigint, size: number) => hexToBytes(number.toString(16).padStart(size * 2, '0'));

/** All numbers of a DER structure in their order, including nested ones. */
function readNumbers(der: Uint8Array): bigint[] {
  const numbers: bigint[] = [];
  for (let at = 0; at < der.length;) {
    const tag = der[at]!;
    let size = der[at + 1]!;
    at += 2;
    if (size > 0x80) {
      const bytes = size - 0x80;
      size = Number(toNumber(der.subarray(at, at + bytes)));
      at += bytes;
    }
    const content = der.subarray(at, at + size);
    at += size;
    if (tag === 0x02) numbers.push(toNumber(content));
    // Sequences and octet strings contain further elements. So does a bit string, after a byte with the number of
    // unused bits.
    if (tag === 0x30 || tag === 0x04) numbers.push(...readNumbers(content));
    if (tag === 0x03) numbers.push(...readNumbers(content.subarray(1)));
  }
  return numbers;
}

/** `size` of the modulus, and so of every result, in bytes. */
type Key = {modulus: bigint; exponent: bigint; size: number};
function readKey(pem: string): Key {
  const numbers = readNumbers(fromBase64(pem.replace(/-----[^-]+-----|\s/g, '')));
  // A private key begins with two version numbers, and contains the public exponent before the private one.
  const [modulus, exponent] = pem.includes('PRIVATE') ? [numbers[2], numbers[4]] : numbers;
  if (!modulus || !exponent) throw new Error('Not an RSA key');
  return {modulus, exponent, size: Math.ceil(modulus.toString(16).length / 2)};
}

function power({modulus, exponent, size}: Key, block: Uint8Array) {
  let result = 1n;
  let base = toNumber(block) % modulus;
  for (let rest = exponent; rest > 0n; rest >>= 1n) {
    if (rest & 1n) result = (result * base) % modulus;
    base = (base * base) % modulus;
  }
  return toBytes(result, size);
}

/** Bytes other than 0. */
function randomPadding(size: number) {
  const bytes = crypto.getRandomValues(new Uint8Array(size));
  while (bytes.includes(0)) bytes[bytes.indexOf(0)] = crypto.getRandomValues(new Uint8Array(1))[0]!;
  return bytes;
}

/** In Base64; false for a text that is too long for the key. */
export function encrypt(text: string, publicKey: string): string | false {
  const key = readKey(publicKey);
  const message = utf8ToBytes(text);
  const free = key.size - 3 - message.length;
  if (free < 8) return false;
  return toBase64(power(key, concatBytes(Uint8Array.of(0, 2), randomPadding(free), Uint8Array.of(0), message)));
}

/** The prefix that identifies a SHA-256 digest. */
const SHA256 = hexToBytes('3031300d060960864801650304020105000420');

function signatureBlock(text: string, size: number) {
  const digest = concatBytes(SHA256, sha256(utf8ToBytes(text)));
  const padding = new Uint8Array(size - 3 - digest.length).fill(0xff);
  return concatBytes(Uint8Array.of(0, 1), padding, Uint8Array.of(0), digest);
}

/** SHA256withRSA, in Base64. */
export function sign(text: string, privateKey: string) {
  const key = readKey(privateKey);
  return toBase64(power(key, signatureBlock(text, key.size)));
}

/** Throws when the key or the signature cannot be read. */
export function verify(text: string, signature: string, publicKey: string) {
  const key = readKey(publicKey);
  const given = fromBase64(signature);
  if (given.length !== key.size) return false;
  return bytesToHex(power(key, given)) === bytesToHex(signatureBlock(text, key.size));
}
