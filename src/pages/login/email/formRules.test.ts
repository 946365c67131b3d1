import {emptyForm, leaveEmail, leavePassword, typeEmail, typePassword, type Form} from './formRules';

type Step = (form: Form) => Form;
const email =
  (text: string): Step =>
  form =>
    typeEmail(form, text);
const password =
  (text: string): Step =>
  form =>
    typePassword(form, text);
const fail: Step = form => ({...form, canSend: false});

test.each<[string, Step[], Partial<Form>]>([
  ['a short password', [email('a@b'), password('12345')], {passwordHint: true, canSend: false}],
  ['its sixth character', [email('a@b'), password('12345'), password('123456')], {passwordHint: false, canSend: true}],
  ['an address deleted', [password('123456'), email('a@b'), email('')], {emailHint: true, canSend: false}],
  ['and left blank', [password('123456'), email(''), leaveEmail], {emailHint: false, canSend: false}],
  ['a password left empty', [email('a@b'), password(''), leavePassword], {passwordHint: false, canSend: false}],
  ['a space behind the address', [password('123456'), email('a@b ')], {emailHint: true, canSend: false}],
  [
    'and the field left',
    [password('123456'), email('a@b '), leaveEmail],
    {email: 'a@b', emailHint: false, canSend: true},
  ],
  ['a field left after a failure', [email('a@b'), password('123456'), fail, leavePassword], {canSend: true}],
])('%s', (_, steps, expected) => {
  expect(steps.reduce((form, step) => step(form), emptyForm)).toMatchObject(expected);
});
