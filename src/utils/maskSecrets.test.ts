import {maskPersonal, maskSecrets} from './maskSecrets';

const token = 'aB3-_xyz90aB3-_xyz90aB3-_xyz90ab';
const userCode = '00ff00ff00ff00ff';

test.each<[string, unknown, unknown]>([
  [
    'a login record, members in their order',
    {user: {user_code: userCode, user_token: token}, list: [{Usertoken: token, coins: 5}], reset_passwd_token: 'r'},
    {user: {user_code: userCode, user_token: '***'}, list: [{Usertoken: '***', coins: 5}], reset_passwd_token: '***'},
  ],
  ['an id that is the token', {openid: token, nickname: '小明'}, {openid: '***', nickname: '小明'}],
  ['an id that is not', {openid: userCode, lenovo_openid: token}, {openid: userCode, lenovo_openid: token}],
  ['a typed code', {phone: '13800000000', email: '', code: '1234'}, {phone: '13800000000', email: '', code: '***'}],
  ['a typed number', {email: 'a@b.c', code: 1234}, {email: 'a@b.c', code: '***'}],
  ['error codes', {error: {code: 1201, extensions: {code: '1207'}}}, {error: {code: 1201, extensions: {code: '1207'}}}],
  ['no secret yet', {user_token: '', password: null}, {user_token: '', password: null}],
  [
    'an upload permit',
    {host: 'https://oss', policy: 'eyJ9', signature: 'a+b/c='},
    {host: 'https://oss', policy: '***', signature: '***'},
  ],
  ['a parameter', `/get?&user_token=${token}&code=7&a=1 #x`, '/get?&user_token=***&code=7&a=1 #x'],
  ['an encoded parameter', '/get?user_token=a%26b%3D&password=c', '/get?user_token=***&password=***'],
  [
    'arguments of a query',
    'phone: "138" code: "1234" validation_code: 99 ',
    'phone: "138" code: "***" validation_code: *** ',
  ],
  ['several words', 'set(password: "six and seven", x: "a b")', 'set(password: "***", x: "a b")'],
  [
    'JSON text without its beginning',
    String.raw`\"password":"a", "user_token\":\"b\"}`,
    String.raw`\"password":"***", "user_token\":\"***\"}`,
  ],
  ['other texts', '100% token, code 5 "password" %E5%B0%8F', '100% token, code 5 "password" %E5%B0%8F'],
])('%s', (_name, value, masked) => {
  const before = JSON.stringify(value);
  const result = maskSecrets(value);
  expect(result).toEqual(masked);
  expect(JSON.stringify(result)).toBe(JSON.stringify(masked));
  expect(JSON.stringify(value)).toBe(before);
});

test('masks secrets in nested JSON, addresses and queries', () => {
  const record = (password: string | number, code: string, tokenText: string) => ({
    error: {code: 1201},
    fields: {phone: '138', code, password},
    url: `https://a.b/c?next=${encodeURIComponent(`/d?user_token=${tokenText}&e=${encodeURIComponent(`{"user_token":"${tokenText}"}`)}`)}&f=1`,
    query: `bind(phone: "138", code: "${code}") {user}`,
    header: `Usertoken: ${tokenText}`,
    after: 'stays',
  });
  let open: unknown = record('a"b\\', '1234', token);
  let masked: unknown = record('***', '***', '***');
  for (let depth = 0; depth < 4; depth++) {
    [open, masked] = [JSON.stringify(open, null, depth), JSON.stringify(masked, null, depth)];
    expect(maskSecrets(open)).toBe(masked);
    expect(maskSecrets(`reply : ${open as string} end`)).toBe(`reply : ${masked as string} end`);
    [open, masked] = [{text: open}, {text: masked}];
  }
});

test('circular records and errors', () => {
  const record: Record<string, unknown> = {password: 'p'};
  record.self = [record];
  const masked = maskSecrets(record);
  expect(masked).toMatchObject({password: '***', self: [{password: '***'}]});
  expect((masked.self as unknown[])[0]).toBe(masked);

  const plain = new TypeError('nothing secret');
  expect(maskSecrets(plain)).toBe(plain);
  const error = Object.assign(new TypeError(`GET /a?user_token=${token} failed`), {status: 500, password: 'p'});
  const shown = maskSecrets(error);
  expect(shown).toBeInstanceOf(Error);
  expect(String(shown)).toBe('TypeError: GET /a?user_token=*** failed');
  expect(shown).toMatchObject({status: 500, password: '***', stack: error.stack?.replace(token, '***')});
});

test('a log file contains no personal data of the family', () => {
  const record = (phone: string, email: string, name: string) =>
    [
      JSON.stringify({text: JSON.stringify({phone, email, kids: [{nickname: name, coins: 5}]})}),
      `/get?phone=${phone}&next=${encodeURIComponent(`/a?email=${email}`)}`,
      `edit(nickname: "${name}", grade: 2)`,
    ].join('\n');
  expect(maskPersonal(record('13800000000', 'a@b.c', 'Tom Smith'))).toBe(record('***', '***', '***'));
});

test.each([
  ['backslashes', '\\'],
  ['an address that is encoded again and again', '25'],
])('a long row from outside takes no longer than its length: %s', (_name, part) => {
  const text = `phone=1&code%${part.repeat(100_000 / part.length)}`;
  const before = process.cpuUsage();
  maskPersonal(maskSecrets(text));
  // Milliseconds; up to half a minute if the time grows with the square of the length.
  expect(process.cpuUsage(before).user / 1000).toBeLessThan(1500);
});
