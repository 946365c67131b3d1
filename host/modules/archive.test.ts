import sevenZip from '7z-wasm';
import blob from 'react-native-blob-util';
import {archive} from './archive';

const {fs} = blob;
const folder = `${fs.dirs.DocumentDir}/sets`;
const source = `${fs.dirs.DocumentDir}/sets.7z`;

/** In a browser, a script from the server defines this global. */
beforeAll(() => void Object.assign(window, {SevenZip: sevenZip}));

async function pack(names: string[], rename: string[] = []) {
  const {FS: disk, callMain} = await sevenZip({print() {}, printErr() {}});
  disk.mkdir('levels');
  for (const name of names) disk.writeFile(name, `"${name}"`);
  callMain(['a', 'pack.7z', 'levels']);
  if (rename.length) callMain(['rn', 'pack.7z', ...rename]);
  await fs.writeFile(source, Buffer.from(disk.readFile('pack.7z')).toString('base64'), 'base64');
}

test('takes all files or the named ones out of a 7z, and nothing out of a bad one', async () => {
  await pack(['levels/一.json', 'levels/b[1].json', 'levels/b1.json']);
  await archive.unzip(source, folder, ['levels/b[1].json', 'levels/unknown.json']);
  expect(await fs.ls(`${folder}/levels`)).toEqual(['b[1].json']);
  await archive.unzip(source, folder);
  expect(await fs.ls(`${folder}/levels`)).toEqual(['b1.json', 'b[1].json', '一.json']);
  expect(await fs.readFile(`${folder}/levels/一.json`, 'utf8')).toBe('"levels/一.json"');

  await fs.unlink(folder);
  await pack(['levels/a.json', 'levels/b.json'], ['levels/b.json', '../b.json']);
  await expect(archive.unzip(source, folder)).rejects.toThrow('leads out of its folder');
  await fs.writeFile(source, 'no archive', 'utf8');
  await expect(archive.unzip(source, folder)).rejects.toThrow('cannot be unpacked');
  expect(await fs.exists(folder)).toBe(false);
});
