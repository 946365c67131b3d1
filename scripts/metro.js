// One Metro configuration for every package and platform, for the build and for the development server.
const fs = require('node:fs');
const path = require('node:path');
const {getDefaultConfig, mergeConfig} = require('@react-native/metro-config');
const {moduleId} = require('./moduleId');

const root = path.resolve(__dirname, '..');
const relative = file => path.relative(root, file).split(path.sep).join('/');
const read = file => fs.readFileSync(path.join(root, file), 'utf8');
const standIn = name => path.join(root, 'host/libraries', name);

// Native libraries, and our file that replaces each of them in a browser. The libraries' own web builds would use the
// browser instead of the simulated phone.
const standIns = {
  'react-native-mmkv': 'mmkv.ts',
  'react-native-blob-util': 'blobUtil.ts',
  'react-native-zip-archive': 'zipArchive.ts',
  '@react-native-community/netinfo': 'netInfo.ts',
  'react-native-device-info': 'deviceInfo.ts',
  'react-native-haptic-feedback': 'haptics.ts',
  'react-native-keychain': 'keychain.ts',
  'react-native-sound': 'sound.ts',
  'react-native-webview': 'webView.tsx',
  'react-native-pager-view': 'pagerView.tsx',
  'react-native-video': 'video.tsx',
  '@react-native-camera-roll/camera-roll': 'cameraRoll.ts',
  'react-native-camera-kit': 'camera.tsx',
  'react-native-view-shot': 'viewShot.ts',
  '@react-native-clipboard/clipboard': 'clipboard.ts',
  'lottie-react-native': 'lottie.tsx',
  '@sbaiahmed1/react-native-blur': 'blur.tsx',
};

/** `#/managers/X` is `src/managers/X`. */
const own = request => (request.startsWith('#/') ? path.join(root, 'src', request.slice(2)) : request);

/**
 * The GraphQL client only parses, prints and visits documents, so schemas, validation and execution (225 KB) are left
 * out.
 */
const lean = request => (request === 'graphql' ? 'graphql/language' : request);

/** The file that replaces `request` in a browser, if any. Jest uses this function too. */
function webAlias(request, origin) {
  // The router handles the back key as on a phone: with its native file, and the stand-in's BackHandler.
  const router = /[\\/]@react-navigation[\\/]native[\\/]/.test(origin);
  if (router && request === './useBackButton') {
    return path.join(root, 'node_modules/@react-navigation/native/lib/module/useBackButton.native.js');
  }
  if (request === 'react-native') {
    const library = !router && /[\\/]node_modules[\\/]/.test(origin);
    // The project itself may lie in a folder of this name.
    const isHost = /[\\/]host[\\/]/.test(origin.replace(root, ''));
    return library || isHost ? 'react-native-web' : standIn('reactNative.ts');
  }
  // The router's libraries use the real package. The app itself uses only its overlay.
  if (request === 'react-native-screens' && !/[\\/]node_modules[\\/]/.test(origin)) return standIn('screens.tsx');
  if (standIns[request]) return standIn(standIns[request]);
  const safeArea = /[\\/]react-native-safe-area-context[\\/]/.test(origin);
  if (safeArea && /^\.\/(NativeSafeAreaProvider|InitialWindow)(\.js)?$/.test(request)) {
    return standIn('NativeSafeAreaProvider.tsx');
  }
  const stack = /[\\/]@react-navigation[\\/]native-stack[\\/]/.test(origin);
  if (stack && /views\/NativeStackView(\.js)?$/.test(request)) return standIn('NativeStackView.tsx');
  return undefined;
}

function createModuleIdFactory() {
  const taken = new Map();
  return file => {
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
async function metroConfig({isWeb = true, pack = {first: true, keep: () => true}, server} = {}) {
  const defaults = await getDefaultConfig(root);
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
      getPolyfills: () =>
        pack.first
          ? [...(isWeb ? [] : defaults.serializer.getPolyfills()), path.join(root, 'common/moduleTable.js')]
          : [],
      getModulesRunBeforeMainModule: entry =>
        pack.first && !isWeb ? defaults.serializer.getModulesRunBeforeMainModule(entry) : [],
    },
  });
}

module.exports = {root, relative, own, lean, webAlias, metroConfig};
