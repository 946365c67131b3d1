/// <reference types="node" />
// One Metro configuration for every package and platform, for the build and for the development server.
import fs from 'node:fs';
import path from 'node:path';
import {getDefaultConfig, mergeConfig, type MetroConfig} from '@react-native/metro-config';
import type {Module} from 'metro';
import {lean, own, webAlias} from './aliases';
import {moduleId} from './moduleId';
import {root} from './root';

const read = (file: string) => fs.readFileSync(path.join(root, file), 'utf8');

export type Pack = {first: boolean; keep(module: Module): boolean};
type Options = {isWeb?: boolean; pack?: Pack; server?: MetroConfig['server']};

function createModuleIdFactory() {
  const taken = new Map<number, string>();
  return (file: string) => {
    const id = moduleId(file);
    if (taken.has(id) && taken.get(id) !== file) throw new Error(`Same module id: ${file} and ${taken.get(id)}`);
    taken.set(id, file);
    return id;
  };
}

/**
 * `pack` says which modules the package being built keeps. On a phone only the `first` package includes the runtime;
 * the browser build has all of it.
 */
export function metroConfig({isWeb = true, pack = {first: true, keep: () => true}, server}: Options = {}) {
  const defaults = getDefaultConfig(root);
  return mergeConfig(defaults, {
    projectRoot: root,
    // Called through its API, Metro watches nothing by itself.
    watchFolders: [root],
    // Each worker first loads the compiler. With one per core, a build takes as long and uses 100 s more CPU time.
    maxWorkers: 3,
    cacheStores: ({FileStore}) => [new FileStore({root: path.join(root, 'node_modules/.cache/metro')})],
    // Metro's cache does not notice a change of these.
    cacheVersion: [process.env.STYLE_PLACES, ...['babel.config.js', 'e2e/phoneLayout/stylePlaces.js'].map(read)].join(),
    transformerPath: require.resolve('./transformer'),
    server,
    // Errors are thrown as well.
    reporter: {update: () => {}},
    resolver: {
      platforms: ['android', 'ios', 'web'],
      resolveRequest(context, request, target) {
        const name = lean(own(request));
        if (target !== 'web') return context.resolveRequest(context, name, target);
        const web = {
          ...context,
          preferNativePlatform: false,
          mainFields: ['browser', 'module', 'main'],
          unstable_conditionNames: [],
        };
        return web.resolveRequest(web, webAlias(name, context.originModulePath) ?? name, target);
      },
    },
    transformer: {
      assetRegistryPath: isWeb
        ? 'react-native-web/dist/modules/AssetRegistry/index.js'
        : 'react-native/Libraries/Image/AssetRegistry',
      // Only the browser's scripts are minified, and they have no source maps.
      minifierConfig: {...defaults.transformer.minifierConfig, sourceMap: false},
    },
    serializer: {
      createModuleIdFactory,
      processModuleFilter: module => pack.keep(module),
      // While a debugger is attached, as in tests, a browser resolves the stack of each console line. For a frame at a
      // script's top level, it parses the whole script again. So the packages that the host runs start in a microtask.
      getRunModuleStatement: id => (isWeb && !pack.first ? `queueMicrotask(() => __r(${id}));` : `__r(${id});`),
      getPolyfills: target =>
        pack.first
          ? [...(isWeb ? [] : defaults.serializer.getPolyfills(target)), path.join(root, 'common/moduleTable.js')]
          : [],
      getModulesRunBeforeMainModule: entry =>
        pack.first && !isWeb ? defaults.serializer.getModulesRunBeforeMainModule(entry) : [],
    },
  });
}
