import {type Handler, Refusal} from '../Context';

const MISSING = 1102;
const MAX_LENGTH = 500;

const isText = (answer: unknown) => typeof answer === 'string' && answer.length <= MAX_LENGTH;

export const paths: Record<string, Handler> = {
  /** `answers` by question. Developers read them among the log lines. */
  submit_research({answers}: {answers?: unknown}, context) {
    const {account, kid} = context.session();
    if (typeof answers !== 'object' || !answers || !Object.values(answers).every(isText)) throw new Refusal(MISSING);
    context.store.log({event: 'user_research', user_code: account.user_code, subid: kid.subid, answers});
    return 'ok';
  },
};
