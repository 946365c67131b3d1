import {isEmail, isPhone, normalize} from './contact';

test.each([
  ['13800138000', '13800138000'],
  [' 138 0013-8000\u202C', '13800138000'],
  ['+86 138 0013 8000', '13800138000'],
  ['008613800138000', '13800138000'],
  ['１３８ ００１３ ８０００', '13800138000'],
  ['١٣٨ ٠٠١٣ ٨٠٠٠', '13800138000'],
  ['+۸۶ ۱۳۸ ۰۰۱۳ ۸۰۰۰', '13800138000'],
  ['8613800138000', '13800138000'],
  ['+86 0138 0013 8000', '13800138000'],
  ['+49 (0)151 1234-5678', '+4915112345678'],
  ['0049 151 12345678', '+4915112345678'],
  ['+886 0912 345 678', '+886912345678'],
  ['+353 087 123 4567', '+353871234567'],
  ['+420 601 234 567', '+420601234567'],
  // A landline.
  ['+86 10 1234 5678', '+861012345678'],
])('the phone number "%s" becomes %s', (typed, phone) => {
  expect([normalize.phone(typed), isPhone(phone)]).toEqual([phone, true]);
  expect(normalize.phone(phone)).toBe(phone);
});

test('a German number without its country code does not become a mainland one', () => {
  expect(isPhone(normalize.phone('0151 1234 5678'))).toBe(false);
});

test('the check of an address takes no longer than its length', () => {
  expect(['dad.one@mail.example.test', 'dad@example', 'dad@example.test@'].map(isEmail)).toEqual([true, false, false]);
  const before = process.cpuUsage();
  expect(isEmail(`a@${'.'.repeat(50_000)}@`)).toBe(false);
  // Milliseconds; several seconds if the time grows with the square of the length.
  expect(process.cpuUsage(before).user / 1000).toBeLessThan(1500);
});
