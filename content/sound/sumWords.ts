// The words that a game puts together to read out a sum. `voices` speaks each of them once.
import type {ByLanguage} from '../questions/types';

const digits = {
  zh: ['ling2', 'yi1', 'er4', 'san1', 'si4', 'wu3', 'liu4', 'qi1', 'ba1', 'jiu3', 'shi2'],
  en: ['zero', 'one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine', 'ten'],
};
const teens = ['eleven', 'twelve', 'thirteen', 'fourteen', 'fifteen', 'sixteen', 'seventeen', 'eighteen', 'nineteen'];
const tens = ['twenty', 'thirty', 'forty', 'fifty', 'sixty', 'seventy', 'eighty', 'ninety'];

/** Marks in a formula, with "()" for the blank. At its end the blank joins the equals sign: "equals?". */
const marks = {
  zh: {'.': 'dian3', '+': 'jia1', '-': 'jian3', '×': 'cheng2', '÷': 'chu2yi3', '=': 'deng3yu2', '()': 'ji3'},
  en: {'.': 'point', '+': 'plus', '-': 'minus', '×': 'times', '÷': 'divided by', '=': 'equals', '()': 'what'},
};
const question = {zh: 'deng3yu2 ji3', en: 'equals?'};
const hundred = {zh: 'bai3', en: 'hundred'};

export const sumWords = {
  zh: [...digits.zh, hundred.zh, ...Object.values(marks.zh), question.zh],
  en: [...digits.en, ...teens, ...tens, hundred.en, ...Object.values(marks.en), question.en],
};

type Language = keyof ByLanguage;

/** Up to 999. */
function wholeNumber(number: number, language: Language): string[] {
  const names = digits[language];
  const [hundreds, rest] = [Math.floor(number / 100), number % 100];
  if (hundreds) {
    const gap = language === 'zh' && rest > 0 && rest < 10 ? [names[0]!] : [];
    // 115 is "yi bai yi shi wu".
    const one = language === 'zh' && rest >= 10 && rest < 20 ? [names[1]!] : [];
    return [names[hundreds]!, hundred[language], ...gap, ...one, ...(rest ? wholeNumber(rest, language) : [])];
  }
  if (number <= 10) return [names[number]!];
  const [ten, unit] = [Math.floor(number / 10), number % 10];
  const last = unit ? [names[unit]!] : [];
  if (language === 'zh') return [...(ten > 1 ? [names[ten]!] : []), names[10]!, ...last];
  return ten === 1 ? [teens[unit - 1]!] : [tens[ten - 2]!, ...last];
}

/** A formula as it is said: "3.5×()=7" gives "three", "point", "five", "times", "what", "equals", "seven". */
export function wordsOf(formula: string, language: Language): string[] {
  const names = marks[language];
  return (formula.match(/=\(\)$|\(\)|\d+|./g) ?? []).flatMap((part, i, parts) => {
    if (part === '=()') return question[language];
    if (part in names) return names[part as keyof typeof names];
    // After the point each digit is said by itself.
    if (parts[i - 1] === '.') return [...part].map(digit => digits[language][Number(digit)]!);
    const number = Number(part);
    if (!(number < 1000)) throw new Error(`There are no words for "${part}" in ${formula}`);
    return wholeNumber(number, language);
  });
}
