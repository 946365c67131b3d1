// Import rules: see docs/architecture.md. A rule in an override replaces the whole rule above it, so each list is
// complete.
const platform = {name: 'react-native', importNames: ['Platform'], message: 'Use common/platform.'};
const effectEvent = {
  name: 'react',
  importNames: ['useEffectEvent'],
  message: 'React 19.2 never updates it in a component that is wrapped in `memo` or `forwardRef`. Use useSyncedRef.',
};
const around = {
  regex: '^(\\.\\./)+(host|backend|content|scripts)/',
  message: 'The app must not import the host, the backend or the content.',
};
const testing = {
  regex: '^(#|(\\.\\./)*\\.\\.(/src)?)/testing(/|$)',
  message: 'For tests only: it must stay out of the bundles.',
};
const restrict = (paths, patterns) => ({
  'no-restricted-imports': ['error', {paths, patterns: [...patterns, testing]}],
});
const imports = (...patterns) => restrict([platform, effectEvent], patterns);
// A size read while rendering is outdated after the device turns, and has the wrong orientation on a covered screen.
const sizes = [
  {name: 'react-native', importNames: ['Dimensions', 'useWindowDimensions']},
  {name: '#/common/ScreenUtils', importNames: ['getAppSize']},
].map(path => ({...path, message: 'Views call useDimensions of #/common/ScreenUtils.'}));
const viewImports = (...patterns) => restrict([platform, effectEvent, ...sizes], patterns);
const closed = (rooms, message) => ({
  regex: `^(#|(\\.\\./)+(src)?)/?(${rooms})(/|$)`,
  message,
  allowTypeImports: true,
});

const screens = 'App|Navigator|pages';
const views = `${screens}|component|library`;
const core = `${views}|managers|service|state|hooks|utils|flows`;

const up = 'Reach up by a name, an event or a registered function.';

// The floors of the core: joints, features, ground. Joints are core modules that join many others: the session, links,
// and the calls of games and web pages.
const joints = [
  'flows',
  'AppStateManager',
  'CocosActions',
  'CocosModule',
  'GreetPopupListManager',
  'H5Module',
  'NotificationManager',
  'OneLoginService',
  'ParentTerminalManager',
  'PermissionService',
  'sync-tasks',
  'UrlNavigationParaProvider',
  'UrlNavigationService',
  'UserData',
  'UtilActions',
  'ZorService',
];
const joint = {regex: `/(${joints.join('|')})(/|$)`, message: up, allowTypeImports: true};
// The managers on the ground floor. All others are features.
const ground = ['ApolloManager', 'env', 'EventManager', 'StoreManager', 'TaskManager', 'ToastManager'];
const feature = {
  group: ['**/managers/*', ...ground.map(name => `!**/managers/${name}`)],
  message: up,
  allowTypeImports: true,
};
const shared = {
  regex: `^(#/|(\\.\\./)+src/)(${core})(/|$)`,
  message: 'Only leaves are shared.',
  allowTypeImports: true,
};

export default {
  plugins: ['typescript', 'react', 'import', 'jest', 'promise'],
  categories: {correctness: 'error', suspicious: 'warn'},
  ignorePatterns: ['/dist', '/data', 'content/out', 'generated'],
  rules: {
    ...imports(around),
    'import/no-cycle': 'error',
    'no-unused-vars': ['error', {argsIgnorePattern: '^_', ignoreRestSiblings: true}],
    'react-hooks/exhaustive-deps': ['warn', {additionalHooks: 'useWhileFocused'}],
    'typescript/no-explicit-any': 'error',
    'react/react-in-jsx-scope': 'off',
    'react/immutability': 'off',
    'react/refs': 'off',
    'react/capitalized-calls': 'off',
    'react/exhaustive-effect-dependencies': 'off',
    'promise/no-callback-in-promise': 'off',
    'import/no-unassigned-import': 'off',
    'import/no-named-as-default': 'off',
    'import/no-named-as-default-member': 'off',
    'no-underscore-dangle': 'off',
    'typescript/no-extraneous-class': 'off',
    'no-control-regex': 'off',
    'jest/expect-expect': ['error', {assertFunctionNames: ['expect*']}],
  },
  overrides: [
    {
      files: ['{common,modules}/**'],
      rules: imports(around, {
        regex: '^(#/|(\\.\\./)+src/)',
        message: 'The start-up package runs without the business package.',
      }),
    },
    {files: ['src/{App,Navigator,pages}/**'], rules: viewImports(around)},
    {files: ['src/{component,library}/**'], rules: viewImports(around, closed(screens, 'A view knows no screen.'))},
    {files: ['src/managers/**'], rules: imports(around, closed(views, up), joint)},
    {
      files: ['src/{service,state,hooks,utils}/**', ...ground.map(name => `src/managers/${name}{.ts,/**}`)],
      rules: imports(around, closed(views, up), joint, feature),
    },
    // These, and the lists that load or name all modules of a folder.
    {
      files: [
        ...joints.flatMap(name => [`src/**/${name}.ts`, `src/**/${name}/**`]),
        'src/{managers,service,state}/{index,export}.ts',
      ],
      rules: imports(around, closed(views, up)),
    },
    {files: ['src/{common,data,resource}/**'], rules: imports(around, closed(core, 'A leaf knows leaves only.'))},
    {
      files: ['{host,backend,content}/**'],
      rules: restrict([platform], [shared]),
    },
    {
      files: ['common/platform.ts', '**/*.test.*', '{e2e,scripts,src/testing}/**'],
      rules: {'no-restricted-imports': 'off'},
    },
  ],
};
