import {once, randomInt, sample} from 'es-toolkit';
import {ADJECTIVE_WORDS_ZH, NOUN_WORDS_ZH, nick_name} from '#/data/nick_name';

export {ADJECTIVE_WORDS_ZH, NOUN_WORDS_ZH};

const nickWord = () => sample(sample(Object.values(nick_name)));

/** "勇敢的宇航员42" or "sunny.otter" for a new user. Later calls return the same name until the app restarts. */
export const generateUserName = once((isChinese: boolean) =>
  isChinese ? sample(ADJECTIVE_WORDS_ZH) + sample(NOUN_WORDS_ZH) + randomInt(1000) : `${nickWord()}.${nickWord()}`,
);
