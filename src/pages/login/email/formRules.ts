const EMAIL = /^[a-zA-Z0-9.!#$%&'*+/=?^_`{|}~-]+@[a-zA-Z0-9-]+(?:\.[a-zA-Z0-9-]+)*$/;
const MIN_PASSWORD_LENGTH = 6;

export const isEmail = (text: string) => EMAIL.test(text);
const isLongEnough = (password: string) => password.length >= MIN_PASSWORD_LENGTH;

export type Form = {email: string; password: string; emailHint: boolean; passwordHint: boolean; canSend: boolean};
export const emptyForm: Form = {email: '', password: '', emailHint: false, passwordHint: false, canSend: false};

const typed = (form: Form): Form => ({...form, canSend: isEmail(form.email) && isLongEnough(form.password)});
export const typeEmail = (form: Form, email: string) => typed({...form, email, emailHint: !isEmail(email)});
export const typePassword = (form: Form, password: string) =>
  typed({...form, password, passwordHint: !isLongEnough(password)});

/** Leaving a field never disables the button; after a failure it enables it for another try. */
function left(form: Form): Form {
  const {email, password, emailHint, passwordHint} = form;
  return email.trim() && password && !emailHint && !passwordHint ? {...form, canSend: true} : form;
}
export function leaveEmail(form: Form) {
  const email = form.email.trim();
  return left({...form, email, emailHint: email !== '' && !isEmail(email)});
}
export const leavePassword = (form: Form) =>
  left({...form, passwordHint: form.password !== '' && !isLongEnough(form.password)});
