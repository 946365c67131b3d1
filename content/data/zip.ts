/// <reference types="node" />
import {crc32, deflateRawSync} from 'node:zlib';

const gbkCodes = new Map<string, [number, number]>();
function gbkCode(character: string) {
  if (!gbkCodes.size) {
    const decoder = new TextDecoder('gbk');
    for (let high = 0x81; high < 0xff; high++) {
      for (let low = 0x40; low < 0xff; low++) gbkCodes.set(decoder.decode(Uint8Array.of(high, low)), [high, low]);
    }
  }
  const code = gbkCodes.get(character);
  if (!code) throw new Error(`Not a character of GBK: ${character}`);
  return code;
}
const nameBytes = (name: string) =>
  Buffer.from([...name].flatMap(character => (character < '\x80' ? [character.charCodeAt(0)] : gbkCode(character))));

const VERSION = 20;
const DEFLATED = 8;
/** The earliest date that a zip can hold. It never changes, so that equal contents give equal bytes. */
const DATE = 0x21;

/** File names are written in GBK, without the flag for UTF-8, because the app reads them so. */
export function zip(files: Record<string, string | Uint8Array>) {
  const entries: Buffer[] = [];
  const directory: Buffer[] = [];
  let at = 0;
  for (const name of Object.keys(files).toSorted()) {
    const contents = Buffer.from(files[name]!);
    const packed = deflateRawSync(contents);
    const title = nameBytes(name);

    // These fields appear in the entry and again in the directory.
    const facts = Buffer.alloc(26);
    facts.writeUInt16LE(VERSION, 0);
    facts.writeUInt16LE(DEFLATED, 4);
    facts.writeUInt16LE(DATE, 8);
    facts.writeUInt32LE(crc32(contents), 10);
    facts.writeUInt32LE(packed.length, 14);
    facts.writeUInt32LE(contents.length, 18);
    facts.writeUInt16LE(title.length, 22);

    const entry = Buffer.concat([Buffer.from('PK\x03\x04'), facts, title, packed]);
    const listed = Buffer.alloc(46);
    listed.write('PK\x01\x02');
    listed.writeUInt16LE(VERSION, 4);
    facts.copy(listed, 6);
    listed.writeUInt32LE(at, 42);
    entries.push(entry);
    directory.push(listed, title);
    at += entry.length;
  }
  const list = Buffer.concat(directory);
  const end = Buffer.alloc(22);
  end.write('PK\x05\x06');
  end.writeUInt16LE(entries.length, 8);
  end.writeUInt16LE(entries.length, 10);
  end.writeUInt32LE(list.length, 12);
  end.writeUInt32LE(at, 16);
  return Buffer.concat([...entries, list, end]);
}
