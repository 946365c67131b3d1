/// <reference types="node" />
// Builds the packages: `node --import tsx scripts/build.ts web android ios`.
import {spawn} from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import {getAndroidResourceFolderName, getAndroidResourceIdentifier} from '@react-native/assets-registry/path-support';
import {runMetro, type AssetData, type Module} from 'metro';
import MetroServer from 'metro/private/Server';
import {bytecodeVersion, compile} from './compile';
import {buildContent} from './content';
import {metroConfig, type Pack} from './metro';
import {moduleId} from './moduleId';
import {relative, root} from './root';

type Platform = 'web' | 'android' | 'ios';
type BuildOptions = Partial<Pack> & {platform?: Platform; frame?: (code: string) => string};

/** A package contains only modules that are not loaded yet when it runs. `after`: the package that runs before it. */
const business = {entry: 'src/index.ts', after: 'common'};
const packages: Record<Platform, Record<string, {entry: string; after?: string}>> = {
  web: {
    host: {entry: 'host/index.ts'},
    common: {entry: 'common/index.ts', after: 'host'},
    business,
    gallery: {entry: 'e2e/gallery/index.tsx', after: 'business'},
    // Later versions of the two, for the backend to publish.
    'next-common': {entry: 'e2e/next/common.tsx', after: 'host'},
    'next-business': {entry: 'e2e/next/business.tsx', after: 'common'},
  },
  android: {common: {entry: 'common/index.ts'}, business},
  ios: {common: {entry: 'common/index.ts'}, business},
};
/** Phones get bytecode, which minifying would hardly make smaller; its compiler knows newer syntax. */
const scriptOptions = (platform: Platform) =>
  platform === 'web'
    ? {minify: !process.env.STYLE_PLACES}
    : {minify: false, unstable_transformProfile: 'hermes-stable' as const};
/** Metro's module registry, which only the first package contains. */
const runtime = /__prelude__|metro-runtime\/src\/polyfills\/require\.js$/;

/** Path of a picture at run time: the browser requests it by address, Android by folder and name. */
function assetPath(platform: Platform, asset: AssetData, scale: number) {
  if (platform === 'android') {
    return path.join(
      getAndroidResourceFolderName(asset, scale),
      `${getAndroidResourceIdentifier(asset)}.${asset.type}`,
    );
  }
  return path.join(asset.httpServerLocation, `${asset.name}${scale === 1 ? '' : `@${scale}x`}.${asset.type}`);
}

/**
 * Runs a package only if all modules that it leaves out are present, because the installed start-up package can be from
 * another build. `common/packages.ts` checks `missingModule` afterwards.
 */
const guard = (code: string, ids: number[]) =>
  `if(!(globalThis.missingModule=[${ids}].find(id=>!globalThis.moduleTable?.has(id)))){\n${code.trimEnd()}}\n`;

function copyAssets(platform: Platform, assets: readonly AssetData[] = []) {
  for (const asset of assets) {
    asset.scales.forEach((scale, i) => {
      const target = path.join(root, 'dist', platform, assetPath(platform, asset, scale));
      fs.mkdirSync(path.dirname(target), {recursive: true});
      fs.copyFileSync(asset.files[i]!, target);
    });
  }
}

/**
 * Returns a function that builds a package. All packages use the same Metro, because it first has to scan all folders.
 */
export async function openMetro(isWeb = true) {
  const pack: Pack = {first: true, keep: () => true};
  const metro = await runMetro(metroConfig({isWeb, pack}), {watch: false});
  return async (
    entry: string,
    bundle: string,
    {platform = 'web', first = true, keep = () => true, frame = code => code}: BuildOptions = {},
  ) => {
    Object.assign(pack, {first, keep});
    const what = {
      ...MetroServer.DEFAULT_BUNDLE_OPTIONS,
      ...scriptOptions(platform),
      entryFile: entry,
      platform,
      dev: false,
    };
    const {code, map, assets} = await metro.build(what, {withAssets: true});
    fs.writeFileSync(bundle, frame(code));
    copyAssets(platform, assets);
    return map;
  };
}

/** Returns a promise for each package, whose bytecode is still being written. */
async function buildPlatform(platform: Platform, buildPackage: Awaited<ReturnType<typeof openMetro>>) {
  const isWeb = platform === 'web';
  const folder = path.join(root, 'dist', platform);
  const bundles = isWeb ? folder : path.join(folder, 'bundles');
  fs.rmSync(folder, {recursive: true, force: true});
  fs.mkdirSync(bundles, {recursive: true});
  if (!isWeb) fs.mkdirSync(path.join(folder, 'debug'));
  if (isWeb) {
    const page = path.join(root, 'host/page');
    for (const name of fs.readdirSync(page).filter(file => /\.(html|css)$|^worker\.js$/.test(file))) {
      fs.copyFileSync(path.join(page, name), path.join(folder, name));
    }
    await buildPackage('host/page/index.ts', path.join(folder, 'page.web.bundle'));
  }

  const version = isWeb ? undefined : await bytecodeVersion();
  /** Package → paths of all modules that are loaded once it has run. */
  const present: Record<string, Set<string>> = {};
  const written: Promise<void>[] = [];
  async function finish(name: string, script: string, file: string) {
    if (!isWeb) await compile(script, path.join(folder, 'debug', `${name}.map`), file);
    console.log(`${platform} ${name}: ${(fs.statSync(file).size / 1024).toFixed(0)} KB`);
  }
  for (const [name, {entry, after}] of Object.entries(packages[platform])) {
    const file = path.join(bundles, `${name}.${platform}.bundle`);
    const before = present[after ?? ''] ?? new Set();
    const now = (present[name] = new Set(before));
    const needed = new Set<string>();
    const keep = (module: Module) => {
      if (before.has(module.path) || (after && runtime.test(module.path))) return false;
      now.add(module.path);
      for (const dependency of module.dependencies.values()) {
        if ('absolutePath' in dependency && before.has(dependency.absolutePath)) needed.add(dependency.absolutePath);
      }
      return true;
    };
    const frame = (code: string) => {
      if (after === 'common') return guard(code, [...needed].map(moduleId));
      return isWeb ? code : `globalThis.bytecodeVersion=${version};\n${code}`;
    };
    const script = isWeb ? file : path.join(folder, 'debug', `${name}.js`);
    const map = await buildPackage(entry, script, {platform, first: !after, keep, frame});
    if (!isWeb) {
      const {sources, mappings, ...rest}: {sources: string[]; mappings: string} = JSON.parse(map);
      // `frame` has added a line at the top.
      const scriptMap = {...rest, sources: sources.map(relative), mappings: `;${mappings}`};
      fs.writeFileSync(`${script}.map`, JSON.stringify(scriptMap));
    }
    written.push(finish(name, script, file));
  }
  return written;
}

/**
 * Builds platforms one after the other. They share a Metro, so the second of two phones is soon done, and its modules are
 * compiled while the first one's packages become bytecode.
 */
async function buildPlatforms(platforms: Platform[]) {
  const buildPackage = await openMetro(platforms.includes('web'));
  const written: Promise<void>[] = [];
  for (const platform of platforms) written.push(...(await buildPlatform(platform, buildPackage)));
  await Promise.all(written);
}

/** For `node`, whose workers get them too. All cores are busy, so more threads for the garbage collector only cost time. */
export const memory = ['--single-threaded-gc', '--max-semi-space-size=64'];

/** The browser and the phones have a process each. Rejects when one of them fails; their lines go to `say`. */
export async function build(platforms: Platform[], say = (line: string) => void process.stdout.write(line)) {
  const run = (...together: Platform[]) =>
    new Promise<void>((resolve, reject) => {
      const command = [...memory, '--import', 'tsx', __filename, '--only', ...together];
      const child = spawn(process.execPath, command, {cwd: root});
      let errors = '';
      child.stdout.on('data', say);
      child.stderr.on('data', text => (errors += text));
      child.on('exit', code =>
        code === 0 ? resolve() : reject(new Error(`The ${together.join(' and ')} build failed.\n${errors}`)),
      );
    });
  const phones = platforms.filter(platform => platform !== 'web');
  await Promise.all([platforms.includes('web') && run('web'), phones.length > 0 && run(...phones)]);
}

function isPlatform(name: string): name is Platform {
  if (Object.hasOwn(packages, name)) return true;
  throw new Error(`No such platform: ${name}`);
}

if (require.main === module) {
  const [first, ...others] = process.argv.slice(2);
  const work =
    first === '--only'
      ? buildPlatforms(others.filter(isPlatform))
      : buildContent().then(() => build(process.argv.slice(2).filter(isPlatform)));
  work.then(
    () => process.exit(0),
    error => {
      console.error(error.message ?? error);
      process.exit(1);
    },
  );
}
