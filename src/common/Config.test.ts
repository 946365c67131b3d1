import {settings} from '../../common/settings';
import {Env} from '#/data/Enumerations';
import {Config, change_api} from './Config';

const {api, secondApi, testApi, pk, testPk} = settings;

test.each([
  ['Chinese release', true, Env.release, api, `${api}/cn`, pk],
  ['Chinese release on the second host', true, Env.release, secondApi, `${secondApi}/cn`, pk],
  ['English release, which has one host', false, Env.release, secondApi, `${api}/3.0`, pk],
  ['pre-release', true, Env.preRelease, secondApi, `${api}/test`, testPk],
  ['develop', false, Env.develop, secondApi, testApi, testPk],
])('%s', (_, isChinese, env, host, base, socket) => {
  change_api(isChinese, env, host, 'custom', 'custom', 'custom');
  expect(Config).toMatchObject({
    NEW_SERVICE_DOMAIN: base,
    GRAPHQL_SERVICE_DOMAIN: `${base}/graphql/v1`,
    PK_DOMAIN: socket,
    CDN_URL: settings.cdn.default,
    TIMEOUT: 8000,
  });
});

test('a custom environment uses the test addresses where no custom one is given', () => {
  change_api(true, Env.custom, api, 'http://10.0.0.2', '', '');
  expect(Config).toMatchObject({
    NEW_SERVICE_DOMAIN: 'http://10.0.0.2',
    GRAPHQL_SERVICE_DOMAIN: `${testApi}/graphql/v1`,
    PK_DOMAIN: testPk,
  });
});
