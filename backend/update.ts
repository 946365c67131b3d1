/// <reference types="node" />
// Later versions of the app's two packages, valid and faulty ones, to test how the app updates itself.
import {createHash, sign} from 'node:crypto';
import fs from 'node:fs';
import type {FastifyInstance} from 'fastify';
import {bundleVersion} from '../common/manifest.json';
import {zip} from '../content/data/zip';
import {moduleId} from '../scripts/moduleId';
import {cdnBases} from './files';
import {privateKey} from './keys';
import type {Store} from './store';

export const packages = ['business', 'common'] as const;
export const variants = [
  'none',
  'newer',
  'forced',
  'diff',
  'wrong md5',
  'wrong signature',
  'broken zip',
  'no script',
  'throws',
  'renamed module',
  'bytecode',
] as const;
type Package = (typeof packages)[number];
type Variant = (typeof variants)[number];
type Platform = keyof typeof bundleVersion;

/** `versions`: all since the last reset, the newest at the end. */
export type Published = Partial<Record<Package, {variant: Variant; versions: number[]}>>;

export function publish({world}: Store, name: Package, variant: Variant) {
  const earlier = world.published?.[name]?.versions ?? [];
  const versions = variant === 'none' ? earlier : [...earlier, Date.now()];
  world.published = {...world.published, [name]: {variant, versions}};
}

/** Returns an empty script if there is no build, as in unit tests. */
function readScript(name: Package) {
  const file = `next-${name}.web.bundle`;
  // With the development server, the package loads the current script at each start. A stored copy would soon be
  // outdated.
  if (process.env.LIVE) {
    return `{const live = new XMLHttpRequest(); live.open('GET', '/${file}', false); live.send(); (0, eval)(live.responseText)}`;
  }
  return fs.existsSync(`dist/web/${file}`) ? fs.readFileSync(`dist/web/${file}`, 'utf8') : '';
}

/** Throws before the last line, which would run the first module. By then all modules are defined. */
function breakOff(script: string) {
  const end = script.trimEnd().lastIndexOf('\n') + 1;
  return `${script.slice(0, end)}throw new Error('This package breaks off');${script.slice(end)}`;
}

/** Simulates a build that has renamed a module used by both packages. They run together, but not with an older one. */
const rename = (script: string) => script.replaceAll(RegExp(`\\b${moduleId('common/storege.ts')}\\b`, 'g'), '1');

/** A compiled package begins with this, then comes its version. */
const BYTECODE = Buffer.from('c61fbc03c103191f', 'hex');
const readVersion = (script: Buffer) =>
  script.subarray(0, BYTECODE.length).equals(BYTECODE) ? script.readUInt32LE(BYTECODE.length) : undefined;

function makeScript(name: Package, variant: Variant) {
  if (variant === 'bytecode') return Buffer.concat([BYTECODE, Buffer.alloc(100, 1)]);
  const script = readScript(name);
  return Buffer.from(variant === 'throws' ? breakOff(script) : variant === 'renamed module' ? rename(script) : script);
}

function pack(path: string, name: Package, variant: Variant, platform: Platform) {
  // iOS cannot read the GBK names that `zip` writes.
  const news = `assets_outside_src/${platform === 'ios' ? 'news' : '更新说明'}.txt`;
  const files = {'diff_file.json': JSON.stringify({[news]: 1}), [news]: path};
  if (variant === 'no script') return {bytes: zip(files)};
  const script = makeScript(name, variant);
  const whole = zip({...files, [`${name}.${platform}.bundle`]: script});
  return {
    bytes: variant === 'broken zip' ? whole.subarray(0, whole.length / 2) : whole,
    bytecode_version: readVersion(script),
  };
}

export function serveUpdates(app: FastifyInstance, store: Store) {
  /** By their paths below a base; made for the list that names them. */
  const zips = new Map<string, ReturnType<typeof pack>>();

  function offer(path: string, ...what: [Package, Variant, Platform]) {
    const made = zips.get(path) ?? pack(path, ...what);
    zips.set(path, made);
    const {bytes, bytecode_version} = made;
    return {package: path, md5: createHash('md5').update(bytes).digest('hex'), bytecode_version};
  }

  function describe(name: Package, platform: Platform) {
    const {variant = 'none', versions = []} = store.world.published?.[name] ?? {};
    if (variant === 'none') return undefined;
    const version = versions.at(-1);
    const path = `update/${name}/${version}.${platform}`;
    const item = {
      version,
      force_update_version: variant === 'forced' ? version : 0,
      ...offer(`${path}.zip`, name, variant, platform),
    };
    if (variant === 'wrong md5') return {...item, md5: '0'.repeat(32)};
    if (variant !== 'diff') return item;
    const diff = offer(`${path}.diff.zip`, name, variant, platform);
    const installed = [bundleVersion[platform][`${name}Version`], ...versions.slice(0, -1)];
    return {...item, diff: Object.fromEntries(installed.map(old => [old, diff]))};
  }

  function list(platform: Platform) {
    const items = JSON.stringify({
      common: describe('common', platform),
      business: describe('business', platform),
    });
    const isWrong = packages.some(name => store.world.published?.[name]?.variant === 'wrong signature');
    const signature = sign('sha256', Buffer.from(isWrong ? `${items} ` : items), privateKey('update'));
    return {items, sign: signature.toString('base64')};
  }

  for (const base of cdnBases) {
    for (const platform of ['android', 'ios'] as const) {
      app.get(`${base}update/manifest.${platform}.json`, (_, reply) => {
        reply.header('cache-control', 'no-store');
        return list(platform);
      });
    }
    app.get<{Params: {'*': string}}>(`${base}update/*`, ({params}, reply) => {
      const made = zips.get(`update/${params['*']}`);
      return made ? reply.type('application/zip').send(made.bytes) : reply.code(404).send({});
    });
  }
}
