// What the greeting's characters say. `voices` speaks these lines in both languages.

/** `zh` in pinyin. `wait` and `rest`: seconds of silence before and after the words. */
export type GreetingLine = {zh: string; en: string; wait?: number; rest?: number};

/** These start together with "hello", so they wait for its end. */
const AFTER_HELLO = 1.6;

export const greetingLines = {
  /** Among the app's own sounds. */
  app: {
    greet_hint: {
      zh: 'dian3yi5dian3 an4niu3, he2 wo3 wan2 ba5',
      en: 'Tap a button and play with me!',
      wait: AFTER_HELLO,
    }, // 点一点按钮，和我玩吧
    greet_duanwu: {zh: 'duan1wu3 an1kang1', en: 'Happy Dragon Boat Festival!', wait: AFTER_HELLO}, // 端午安康
    greet_liuyi: {zh: 'liu4yi1 kuai4le4', en: "Happy Children's Day!", wait: AFTER_HELLO}, // 六一快乐
  },
  /** In the greeting pack. */
  pack: {
    hello: {zh: 'ni3 lai2 la5!', en: 'Hello, friend!'}, // 你来啦
    // It loops until the child taps: the silence keeps it from nagging, and from talking over the hint.
    idle: {zh: 'jin1tian1 xue2 shen2me5 ya5?', en: 'What shall we learn today?', wait: 4, rest: 3}, // 今天学什么呀
    high_five: {zh: 'ji1zhang3!', en: 'High five!'}, // 击掌
    wave: {zh: 'ni3hao3 ya5!', en: 'Hello there!'}, // 你好呀
    hug: {zh: 'bao4yi5bao4!', en: 'Big hug!'}, // 抱一抱
    jump: {zh: 'kan4 wo3 de5!', en: 'Watch me!'}, // 看我的
    dance: {zh: 'yi4qi3 tiao4!', en: "Let's dance!"}, // 一起跳
  },
} satisfies Record<string, Record<string, GreetingLine>>;

/** Relative to the project's root, where every command runs. */
export const GREETING_VOICES = 'content/sound/greeting';
export const greetingVoice = (name: string, language: 'zh' | 'en') => `${GREETING_VOICES}/${name}_${language}.mp3`;
