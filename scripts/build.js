// Builds the packages: `node scripts/build.js web android ios`.
const {spawn} = require('node:child_process');
const fs = require('node:fs');
const path = require('node:path');
const {
  getAndroidResourceFolderName,
  getAndroidResourceIdentifier,
} = require('@react-native/assets-registry/path-support');
const Metro = require('metro');
const {DEFAULT_BUNDLE_OPTIONS} = require('metro/private/Server').default;
const {bytecodeVersion, compile} = require('./compile');
const {buildContent} = require('./content');
const {root, relative, metroConfig} = require('./metro');
const {moduleId} = require('./moduleId');

/** A package contains only modules that are not loaded yet when it runs. `after`: the package that runs before it. */
const business = {entry: 'src/index.ts', after: 'common'};
const packages = {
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
const scriptOptions = platform =>
  platform === 'web'
    ? {minify: !process.env.STYLE_PLACES}
    : {minify: false, unstable_transformProfile: 'hermes-stable'};
/** Metro's module registry, which only the first package contains. */
const runtime = /__prelude__|metro-runtime\/src\/polyfills\/require\.js$/;

/** Path of a picture at run time: the browser requests it by address, Android by folder and name. */
function assetPath(platform, asset, scale) {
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
const guard = (code, ids) =>
  `if(!(globalThis.missingModule=[${ids}].find(id=>!globalThis.moduleTable?.has(id)))){\n${code.trimEnd()}}\n`;

function copyAssets(platform, assets) {
  for (const asset of assets) {
    asset.scales.forEach((scale, i) => {
      const target = path.join(root, 'dist', platform, assetPath(platform, asset, scale));
      fs.mkdirSync(path.dirname(target), {recursive: true});
      fs.copyFileSync(asset.files[i], target);
    });
  }
}

/**
 * Returns a function that builds a package. All packages use the same Metro, because it first has to scan all folders.
 */
async function openMetro(isWeb = true) {
  const pack = {};
  const metro = await Metro.runMetro(await metroConfig({isWeb, pack}), {watch: false});
  return async (entry, bundle, {platform = 'web', first = true, keep = () => true, frame = code => code} = {}) => {
    Object.assign(pack, {first, keep});
    const what = {...DEFAULT_BUNDLE_OPTIONS, ...scriptOptions(platform), entryFile: entry, platform, dev: false};
    const {code, map, assets} = await metro.build(what, {withAssets: true});
    fs.writeFileSync(bundle, frame(code));
    copyAssets(platform, assets);
    return map;
  };
}

/** Returns a promise for each package, whose bytecode is still being written. */
async function buildPlatform(platform, buildPackage) {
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
  const present = {};
  const written = [];
  async function finish(name, script, file) {
    if (!isWeb) await compile(script, path.join(folder, 'debug', `${name}.map`), file);
    console.log(`${platform} ${name}: ${(fs.statSync(file).size / 1024).toFixed(0)} KB`);
  }
  for (const [name, {entry, after}] of Object.entries(packages[platform])) {
    const file = path.join(bundles, `${name}.${platform}.bundle`);
    const before = present[after] ?? new Set();
    const now = (present[name] = new Set(before));
    const needed = new Set();
    const keep = module => {
      if (before.has(module.path) || (after && runtime.test(module.path))) return false;
      now.add(module.path);
      for (const {absolutePath} of module.dependencies.values()) if (before.has(absolutePath)) needed.add(absolutePath);
      return true;
    };
    const frame = code => {
      if (after === 'common') return guard(code, [...needed].map(moduleId));
      return isWeb ? code : `globalThis.bytecodeVersion=${version};\n${code}`;
    };
    const script = isWeb ? file : path.join(folder, 'debug', `${name}.js`);
    const map = await buildPackage(entry, script, {platform, first: !after, keep, frame});
    if (!isWeb) {
      const {sources, mappings, ...rest} = JSON.parse(map);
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
async function buildPlatforms(platforms) {
  const buildPackage = await openMetro(platforms.includes('web'));
  const written = [];
  for (const platform of platforms) written.push(...(await buildPlatform(platform, buildPackage)));
  await Promise.all(written);
}

/** For `node`, whose workers get them too. All cores are busy, so more threads for the garbage collector only cost time. */
const memory = ['--single-threaded-gc', '--max-semi-space-size=64'];

/**
 * The browser and the phones have a process each. Rejects when one of them fails; their lines go to `say`.
 * @param {string[]} platforms
 * @param {(line: string) => void} say
 */
function build(platforms, say = line => void process.stdout.write(line)) {
  const run = (...together) =>
    new Promise((resolve, reject) => {
      const child = spawn(process.execPath, [...memory, __filename, '--only', ...together], {cwd: root});
      let errors = '';
      child.stdout.on('data', say);
      child.stderr.on('data', text => (errors += text));
      child.on('exit', code =>
        code === 0 ? resolve() : reject(new Error(`The ${together.join(' and ')} build failed.\n${errors}`)),
      );
    });
  const phones = platforms.filter(platform => platform !== 'web');
  return Promise.all([platforms.includes('web') && run('web'), phones.length > 0 && run(...phones)]);
}

module.exports = {build, openMetro, memory};

if (require.main === module) {
  const asked = process.argv.slice(2);
  const work = asked[0] === '--only' ? buildPlatforms(asked.slice(1)) : buildContent().then(() => build(asked));
  work.then(
    () => process.exit(0),
    error => {
      console.error(error.message ?? error);
      process.exit(1);
    },
  );
}
