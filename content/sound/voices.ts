/// <reference types="node" />
// Makes the spoken lines in `voice/` and `greeting/`, which are committed: `npx tsx content/sound/voices.ts`.
// It needs the Debian package espeak-ng. Without pinyin that would read Chinese letter by letter.
import {execFileSync} from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import {fileURLToPath} from 'node:url';
import {GREETING_VOICES, greetingLines, greetingVoice, type GreetingLine} from './greetingLines';
import {level} from './level';
import {mp3} from './mp3';
import {sumWords} from './sumWords';

const chinese = {
  admission: 'wo3 lai2 la5', // 我来啦
  comeon: 'jia1you2', // 加油
  hu_dong_xue_xi: 'hu4dong4 xue2xi2', // 互动学习
  que_wei_xun_lian: 'qu4wei4 xun4lian4', // 趣味训练
  zong_he_tiao_zhan: 'zong1he2 tiao3zhan4', // 综合挑战
  section_1_v9: 'yuan2li3 tan4jiu1', // 原理探究
  section_2_v9: 'qu4wei4 xun4lian4', // 趣味训练
  section_3_v9: 'zong1he2 ce4shi4', // 综合测试
  warm_up_training: 're4shen1 xun4lian4', // 热身训练
  intensive_training: 'qiang2hua4 xun4lian4', // 强化训练
  oral_challenge: 'kou3suan4 tiao3zhan4', // 口算挑战
  practical_training: 'shi2zhan4 xun4lian4', // 实战训练
  calculate_test: 'suan4li4 ce4shi4', // 算力测试
  ai_oral: 'kou3suan4 jia1lian4', // 口算加练
  ai_strengthen: 'qiang2hua4 bo2ruo4xiang4', // 强化薄弱项
  ai_review: 'fu4xi2 gong3gu4', // 复习巩固
  wrong_problems: 'cuo4ti2 xiao1mie4', // 错题消灭
  limit_game_time: 'jin1tian1 wan2hao3 la5, xiu1xi5 yi2xia4 ba5', // 今天玩好啦，休息一下吧
  parents_help: 'qing3 ba4ba5 ma1ma5 lai2 bang1mang2', // 请爸爸妈妈来帮忙
  to_finish_daily: 'xian1 qu4 wan2cheng2 yi4jie2 ke4 ba5', // 先去完成一节课吧
  break_zh: 'xiu1xi5 yi2xia4, kan4kan5 yuan3chu4', // 休息一下，看看远处
};
const english = {
  hi: 'Hi!',
  break_en: 'Time for a break.',
  verify_en: 'Ask a grown-up to enter the year they were born.',
};

/** The output of espeak-ng: samples of 16 bits after a header. */
const HEADER = 44;
const SAMPLE_RATE = 22_050;
const QUIET = 0.01;
/** Number of samples that the encoder may drop at the end. */
const ENCODER_DELAY = 1500;

/** `speed`: words a minute. The voice is 12 % higher than usual. `text` can hold SSML. */
function speak(voice: string, speed: number, text: string) {
  const manner = ['-m', '-v', `${voice}+Annie`, '-s', `${speed}`, '-p', '65'];
  const wave = execFileSync('espeak-ng', [...manner, '--stdout', text]).subarray(HEADER);
  const samples = Float32Array.from({length: wave.length / 2}, (_, i) => wave.readInt16LE(i * 2) / 32_768);
  const isHeard = (sample: number) => Math.abs(sample) > QUIET;
  return samples.slice(samples.findIndex(isHeard), samples.findLastIndex(isHeard) + ENCODER_DELAY);
}

/** Voice and speed. */
const manners = {zh: ['cmn-latn-pinyin', 170], en: ['en', 135]} as const;

const folder = path.join(path.dirname(fileURLToPath(import.meta.url)), 'voice');
fs.rmSync(folder, {recursive: true, force: true});
fs.mkdirSync(folder);
for (const [voice, speed, lines] of [
  [...manners.zh, chinese],
  [...manners.en, english],
] as const) {
  for (const [name, text] of Object.entries(lines)) {
    const samples = level(speak(voice, speed, text), SAMPLE_RATE);
    const file = await mp3(samples, SAMPLE_RATE, 24);
    fs.writeFileSync(path.join(folder, `${name}.mp3`), file);
  }
}

fs.rmSync(GREETING_VOICES, {recursive: true, force: true});
fs.mkdirSync(GREETING_VOICES);
for (const [name, line] of Object.entries<GreetingLine>({...greetingLines.app, ...greetingLines.pack})) {
  const {wait = 0, rest = 0} = line;
  for (const language of ['zh', 'en'] as const) {
    const [voice, speed] = manners[language];
    const words = level(speak(voice, speed, line[language]), SAMPLE_RATE);
    const samples = new Float32Array(words.length + Math.ceil((wait + rest) * SAMPLE_RATE));
    samples.set(words, Math.floor(wait * SAMPLE_RATE));
    fs.writeFileSync(greetingVoice(name, language), await mp3(samples, SAMPLE_RATE, 24));
  }
}

/** Pause between two words in their file, in seconds. */
const GAP = 0.1;
/** In English the voice falls at the end of a word said by itself. In the middle of a sum it must not. */
const inside = (word: string) => (/[a-z]$/.test(word) ? `<prosody range="20%">${word}</prosody>` : word);

const places: Record<string, Record<string, number[]>> = {};
for (const language of ['zh', 'en'] as const) {
  const [voice, speed] = {zh: manners.zh, en: [manners.en[0], 160] as const}[language];
  const words = sumWords[language].map(word => speak(voice, speed, inside(word)).slice(0, -ENCODER_DELAY));
  const gap = Math.round(GAP * SAMPLE_RATE);
  const samples = new Float32Array(words.reduce((sum, word) => sum + word.length + gap, ENCODER_DELAY));
  const known: (typeof places)[string] = (places[language] = {});
  let start = 0;
  for (const [i, word] of words.entries()) {
    samples.set(word, start);
    known[sumWords[language][i]!] = [start, word.length].map(length => Number((length / SAMPLE_RATE).toFixed(3)));
    start += word.length + gap;
  }
  fs.writeFileSync(path.join(folder, `say_${language}.mp3`), await mp3(level(samples, SAMPLE_RATE), SAMPLE_RATE, 24));
}
// As the formatter leaves it: a pair on one line.
const table = JSON.stringify(places, null, 2).replace(/\[\s+([\d.]+),\s+([\d.]+)\s+\]/g, '[$1, $2]');
fs.writeFileSync(path.join(folder, '../wordPlaces.json'), `${table}\n`);
