import fs from 'node:fs';
import zlib from 'node:zlib';
import {build} from '../build';

const kb = (bytes: Buffer) => `${(bytes.length / 1024).toFixed(0)} KB`;
function sizeOf(file: string) {
  const bytes = fs.readFileSync(file);
  return `${kb(bytes)} (${kb(zlib.gzipSync(bytes))} zipped)`;
}

export async function printSizes() {
  await build(['android'], () => {});
  for (const name of ['common', 'business']) {
    const web = sizeOf(`dist/web/${name}.web.bundle`);
    console.log(`${name.padEnd(18)}web ${web}, android ${sizeOf(`dist/android/bundles/${name}.android.bundle`)}`);
  }
}
