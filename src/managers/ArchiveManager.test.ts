import blob from 'react-native-blob-util';
import {strToU8, zipSync} from 'fflate';
import {unzip} from '../../common/unzip';
import {device} from '../../host/libraries/device';
import {getWritablePath} from '#/utils/FileUtils';
import {ArchiveManager, unpackDownload} from './ArchiveManager';

const {fs} = blob;
const archive = getWritablePath('a.zip');

test('concurrent callers share one unpacking, and each gets its progress and result', async () => {
  await fs.writeFile(archive, Buffer.from(zipSync({'a.txt': strToU8('a')})).toString('base64'), 'base64');
  const extract = jest.fn(unzip);
  const heard: unknown[] = [];
  const ask = (name: string) => {
    const hear = (...news: unknown[]) => void heard.push(`${name} ${news}`);
    return ArchiveManager.getInstance().unzip(extract, archive, getWritablePath(name), undefined, hear, hear, hear);
  };
  const folder = getWritablePath('first');
  expect(await Promise.all([ask('first'), ask('second')])).toEqual([folder, folder]);
  expect(extract).toHaveBeenCalledTimes(1);
  expect(heard.slice(0, 3)).toEqual(['first 0', 'first 0', 'second 0']);
  expect(heard.slice(-4)).toEqual(['first 1', 'second 1', `first ${folder}`, `second ${folder}`]);

  heard.length = 0;
  await fs.writeFile(archive, 'no archive');
  const text = `err : Error: invalid zip data,resPath : ${archive}`;
  await expect(ask('third')).rejects.toBe(text);
  expect(heard).toEqual(['third 0', `third ${archive},${text}`]);
});

test.each(['android', 'ios'] as const)('on %s each caller gets the progress of its own archive', async platform => {
  device.set({platform});
  const [update, pack] = [getWritablePath('update.zip'), getWritablePath('pack.zip')];
  const write = (path: string, names: string[]) => {
    const bytes = zipSync(Object.fromEntries(names.map(name => [name, strToU8(name)])));
    return fs.writeFile(path, Buffer.from(bytes).toString('base64'), 'base64');
  };
  await Promise.all([write(update, ['a', 'b', 'c']), write(pack, ['a', 'b'])]);
  const heard = new Set<number>();
  await Promise.all([
    unzip(update, getWritablePath('update')),
    unpackDownload(pack, getWritablePath('pack'), fraction => heard.add(fraction)),
  ]);
  expect([...heard]).toEqual([0, 0.5, 1]);
});
