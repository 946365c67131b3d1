import {formatString} from './formatString';
import {type TextKey, texts} from './texts';

export type {TextKey};
export type Language = 'zh-cn' | 'en-us';

const textsIn = (language: Language) => {
  const column = language === 'zh-cn' ? 'zh' : 'en';
  return Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, text[column]])) as Record<TextKey, string>;
};

const tools = {
  /** Switches the texts. Read them at each use: a module's constant would keep the former language. */
  setLanguage(language: Language) {
    Object.assign(Strings, textsIn(language));
  },
  /** The language that the device is set to, as a tag such as "zh-CN". The app itself may speak another one. */
  getInterfaceLanguage: () => Intl.DateTimeFormat().resolvedOptions().locale,
  formatString,
};

/** The texts of the interface in the language of the app: `Strings.have_known`. */
export const Strings: Readonly<Record<TextKey, string>> & typeof tools = {...textsIn('zh-cn'), ...tools};
