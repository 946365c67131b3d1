/*
 * Renders `ZipLottie` against a test backend and the test device's file system, and checks which
 * animations show up, identified by their widths. Tests prepare the zip file or its unpacked
 * folder, call `show`, and then look at the remaining files and the number of CDN requests. The
 * pack list is read while the module loads, so it must exist before any test can run.
 */
import disk from 'node:fs';
import React, {createRef} from 'react';
import blob from 'react-native-blob-util';
import {cleanup, render} from '@testing-library/react';
import {zip} from '../../../content/data/zip';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import type {PackRecord} from '#/data/types/resources';
import {connectBackend, pass, settle} from '#/testing';
import {animationFile, shownAnimations} from '#/testing/lottie';
import {getFileName, getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {ZipLottie, type ZipLottieHandle} from '.';

const {fs} = blob;

/** Any zip with an animation works; that of the first splash contains one that is 375 wide. */
const pack: PackRecord = JSON.parse(disk.readFileSync('content/out/server/base/packs_zh.json', 'utf8'))[60001];
const onCdn = pack.dependencies.find(({unzip_path}) => unzip_path?.endsWith('motion'))!.package;
/**
 * The two places a test can prepare: for a package ending in "/abc.zip" they are "abc.zip" and
 * "lottie_resource/abc" in the writable directory.
 */
const zipFile = getWritablePath(getFileName(onCdn));
const baseName = getFileName(onCdn).replace('.zip', '');
const folder = getWritablePath(`lottie_resource/${baseName}`);

/**
 * Counts requests, not successes: one answered with 404 is included.
 */
const downloads = async () => (await readLog()).requests.filter(({path}) => path.startsWith('/https-cdn/')).length;

/**
 * Unmounts the previous views first, so the result holds only the new ones. `props` come last and
 * can replace `zipSource`.
 */
async function show(props?: Partial<Parameters<typeof ZipLottie>[0]>, views = 1) {
  cleanup();
  render(
    Array.from({length: views}, (_, key) => <ZipLottie key={key} zipSource={Config.CDN_URL + onCdn} {...props} />),
  );
  await settle();
  return shownAnimations();
}

beforeEach(async () => {
  await connectBackend();
  // Files outlive a test's views, so without this a test could find the previous one's animation
  // already unpacked.
  for (const path of [zipFile, getWritablePath('lottie_resource')]) await unlinkIfExists(path);
});
afterEach(() => {
  device.set({network: 'wifi'});
  jest.useRealTimers();
});

test('a zip is downloaded once for all views, and then plays offline', async () => {
  // Only the next matching request fails, so the second `show` can succeed.
  await admin('next', {match: onCdn, http: 404});
  expect(await show()).toEqual([]);
  expect(await show({}, 2)).toEqual([375, 375]);
  device.set({network: 'none'});
  expect(await show()).toEqual([375]);
  // Two requests in all: the failed one, and a single one for the two views shown together. The
  // zip itself is gone after unpacking.
  expect([await downloads(), await fs.exists(zipFile)]).toEqual([2, false]);
});

test('a left-over zip is unpacked over its partial folder, also if its files are in a top folder', async () => {
  // A JSON file cut off in the middle, as an interrupted unpacking would leave it. It has to be
  // overwritten for the animation to show.
  await fs.writeFile(`${folder}/${baseName}/a.json`, '{"cut');
  // Widths 1 and 2 tell which file was played. The first names an image that the archive lacks,
  // and still has to show.
  const files = {
    'a.json': animationFile(1, 'not in the zip.png'),
    '礼物.json': animationFile(2, 'p.png'),
    'p.png': 'pixels',
  };
  const archive = zip(Object.fromEntries(Object.entries(files).map(([name, text]) => [`${baseName}/${name}`, text])));
  await fs.writeFile(zipFile, archive.toString('base64'), 'base64');
  expect(await show()).toEqual([1]);
  expect(await show({fileName: '礼物.json'})).toEqual([2]);
  // The image from the zip is embedded in the animation as a data URI.
  expect(document.querySelector('image')?.getAttribute('href')).toBe(`data:image/png;base64,${btoa('pixels')}`);
  expect(await show({fileName: 'missing.json'})).toEqual([]);
  expect(await downloads()).toBe(0);
});

test('a broken left-over zip is deleted with its folder, and the next view downloads it again', async () => {
  await fs.writeFile(`${folder}/half.json`, '{"cut');
  await fs.writeFile(zipFile, 'no zip');
  // The view that meets the broken zip shows nothing; only the next one gets the animation.
  expect(await show()).toEqual([]);
  expect(await show()).toEqual([375]);
});

test.each(['', '..', '.zip', 'precious'])('an address that ends in "/%s" touches no file', async end => {
  // Files that a badly derived path could hit. With ".zip", for example, removing the extension
  // leaves an empty name, and the folder would be `lottie_resource` itself, with other animations
  // in it.
  const kept = ['precious/a', 'lottie_resource/other/a.json', '.zip'].map(getWritablePath);
  for (const path of kept) await fs.writeFile(path, animationFile(1));
  expect(await show({zipSource: Config.CDN_URL + end})).toEqual([]);
  expect(await Promise.all(kept.map(fs.exists))).toEqual([true, true, true]);
  expect(await downloads()).toBe(0);
});

test('a pause before the animation has loaded still works, and without `loop` the end is reported', async () => {
  jest.useFakeTimers();
  await fs.writeFile(`${folder}/a.json`, animationFile(1));
  const [ref, onAnimationFinish] = [createRef<ZipLottieHandle>(), jest.fn()];
  // Not awaited yet: `show` renders synchronously up to its first `await`, so the ref is set while
  // the animation is still loading.
  const shown = show({ref, loop: false, onAnimationFinish});
  ref.current?.pause();
  await shown;
  await pass(2000);
  // Had the early pause been lost, the animation would have ended within this time, as it does
  // after `resume`.
  expect(onAnimationFinish).not.toHaveBeenCalled();
  ref.current?.resume();
  await pass(2000);
  expect(onAnimationFinish.mock.calls).toEqual([[false]]);
});
