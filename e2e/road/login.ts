import {TURN, type Hand} from './hand';

export type Login = {
  readInbox(): Promise<{to: string; text: string}[]>;
  /** Credentials of an account that exists already. */
  login?: {phone?: string; email?: string; password?: string};
};

export function loginOf({app, button, find, tap, arrive, pass}: Hand, {readInbox, login}: Login) {
  const {phone, email, password} = {phone: '13800138000', email: 'parent@example.com', password: 'six+seven', ...login};
  const label = (name: string) => find(app.getByLabel(name, {exact: true}));

  async function fillEmailForm(name: string) {
    await find(app.getByPlaceholder('Email address')).fill(email);
    await find(app.getByPlaceholder('Password')).fill(password);
    await tap(button(name));
  }
  /** At the end of the English guide. */
  async function saveProgress(hasAccount: boolean) {
    await arrive('plan-begun', app.locator('[data-route=translation]'), 1500);
    await pass('plan', 'Save my progress');
    await arrive('sign-up', 'Log in.');
    if (!hasAccount) return fillEmailForm('Sign up');
    await tap('Log in.');
    await arrive('log-in', button('Log in'));
    await fillEmailForm('Log in');
  }
  async function logInByCode() {
    await arrive('number', label('请输入手机号'));
    await label('请输入手机号').fill(phone);
    await tap(app.getByRole('checkbox'));
    await tap(label('获取验证码'));
    await arrive('code', '输入验证码');
    const message = (await readInbox()).find(({to}) => to.includes(phone));
    await label('请输入验证码').fill(/\d{4}/.exec(message?.text ?? '')?.[0] ?? '');
    await tap(label('完成'), TURN);
  }
  return {fillEmailForm, saveProgress, logInByCode};
}
