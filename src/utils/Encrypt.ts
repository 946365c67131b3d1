// The app's side of the server's key pair: encrypts secrets for the server and verifies the server's signatures.
import {platform} from '../../common/platform';
import * as rsa from '../../common/rsa';
import {settings} from '../../common/settings';

const serverKey = settings.keys.server;
const secureRandom = crypto.getRandomValues.bind(crypto);

export function getRandomValues<T extends ArrayBufferView<ArrayBuffer> | null>(array: T): T {
  const isUnsigned = [Uint8Array, Uint16Array, Uint32Array].some(kind => array instanceof kind);
  if (!array || !isUnsigned) throw new Error('Unsupported array type');
  secureRandom(array);
  return array;
}
crypto.getRandomValues = getRandomValues;

/** In Base64; false for a text of more than 117 bytes. */
export const encrypt = (text: string) => rsa.encrypt(text, serverKey);
export default encrypt;

/** Whether the server has signed the text. Never rejects. */
export async function verify(text: string, signature: string) {
  if (platform.name === 'harmony') return verifySignatureJS(text, signature, serverKey);
  try {
    const isGenuine = rsa.verify(text, signature, serverKey);
    console.log('rsa debug res : ', isGenuine);
    return isGenuine;
  } catch (error) {
    console.log('rsa debug err : ', error);
    return false;
  }
}

export function verifySignatureJS(text: string, signature: string, publicKey: string) {
  try {
    return rsa.verify(text, signature, publicKey);
  } catch (error) {
    console.error('Signature verification failed:', error);
    return false;
  }
}

export const generateSignatureJS = (text: string, privateKey: string) => rsa.sign(text, privateKey);
