/*
 * Holds the example formulas for each grade and hands out those of one grade and category, with
 * topic names in one language. The table runs from grade to category to topic, and a topic keeps
 * its formulas as one string with spaces between them. `lecturesOf` walks that path, picks the
 * name and splits the string, so a new formula needs no more than a place in the right string.
 * Nothing here checks the formulas; the test beside it explains each of them and rejects numbers
 * too hard for the grade.
 */
import type {Language} from './Packs';

/**
 * The formulas are shared by both languages, so only the names are translated. All three parts are
 * strings, so the type check does not notice when the two names are swapped; only the order tells
 * them apart.
 */
type Topic = [zh: string, en: string, formulas: string];
/** Basics, methods, and problems to think about, in the order of the categories. */
type Categories = [Topic[], Topic[], Topic[]];

/**
 * `()` is the number to find, `{{1/4}}` a fraction and `1{{1/5}}` a mixed number. A formula may
 * hold no space, since spaces separate formulas. The test wants more than five formulas per
 * category, all different, and below grade 41 no fraction, decimal point or negative number, in
 * the worked steps too.
 */
const byGrade: Record<string, Categories> = {
  10: [
    [
      ['添上几个', 'Add some more', '1+1 2+1 3+1 2+2 1+3'],
      ['拿走几个', 'Take some away', '2-1 3-1 4-2 5-1 5-2'],
    ],
    [
      ['凑成5', 'Make five', '4+1 3+2 5-3 5-4'],
      ['一个一个加', 'One at a time', '1+1+1 2+1+1 1+2+2'],
    ],
    [
      ['藏起来的数', 'The hidden number', '1+()=2 2+()=3 ()+1=4 3+()=5'],
      ['还剩几个', 'What is left?', '3-()=1 4-()=3 5-()=2'],
    ],
  ],
  11: [
    [
      ['10以内加法', 'Adding within ten', '3+4 5+2 4+4 6+3 7+3'],
      ['10以内减法', 'Taking away within ten', '7-2 8-3 9-5 10-4 10-7'],
      ['加0和减0', 'Adding and taking away 0', '6+0 0+8 9-0 5-5'],
    ],
    [
      ['10的好朋友', 'Number bonds to 10', '1+9 8+2 3+7 6+4 5+5'],
      ['从左往右算', 'From left to right', '2+3+4 9-2-3 5+4-6 8-5+2'],
    ],
    [
      ['括号里填几', 'Fill the gap', '6+()=8 ()+3=10 7-()=5 ()-2=6'],
      ['天平两边一样重', 'Balance both sides', '3+()=4+4 5+2=()+1 9-()=3+3'],
    ],
  ],
  21: [
    [
      ['20以内进位加法', 'Adding past ten', '9+4 8+5 7+6 6+8 9+9'],
      ['20以内退位减法', 'Taking away past ten', '12-9 13-8 15-7 14-6 18-9'],
      ['整十数加减', 'Adding and taking away tens', '30+40 50+20 80-30 90-60'],
      ['两位数加减一位数', 'Adding and taking away ones', '34+5 47+6 58-4 62-7'],
    ],
    [
      ['从左往右算', 'From left to right', '4+7+3+6 15-6-4 8+9-5 17-9+6'],
      ['反过来想', 'Work backwards', '9+()=15 ()+8=13 26-()=17 ()-7=20'],
    ],
    [
      ['等号两边一样大', 'Equal on both sides', '8+()=9+6 15-()=4+5 20-8=()+7'],
      ['两步才能找到', 'Two steps to the answer', '5+()+4=16 ()+6-3=12 18-()-5=6'],
    ],
  ],
  31: [
    [
      ['乘法口诀', 'Times tables', '5×7 6×8 9×4 7×7 8×9'],
      ['用口诀求商', 'Divide with times tables', '28÷4 45÷9 56÷7 63÷9 72÷8'],
      ['两位数加减', 'Two-digit sums', '36+47 58+25 82-36 91-54'],
      ['三位数加减', 'Three-digit sums', '123+658 275+418 560-230 742-318'],
    ],
    [
      ['先算乘除', 'Multiply and divide first', '3×4+8 30-4×6 5+36÷9 50-42÷7'],
      ['先算括号', 'Brackets first', '(12-5)×6 48÷(2+6) (15+9)÷4 7×(20-12)'],
      ['反过来想', 'Work backwards', '7×()=28 ()×6=54 ()÷5=8 36÷()=4'],
    ],
    [
      ['两种括号', 'Two kinds of brackets', '72÷[(9-6)×3] [24-(8+4)]÷3 6×[15-(4+5)]'],
      ['两步才能找到', 'Two steps to the answer', '()×3+5=20 4×()-6=22 (()+2)×5=40 ()÷4+7=12'],
    ],
  ],
  41: [
    [
      ['多位数乘法', 'Multiplying large numbers', '24×3 125×8 36×25 273×26'],
      ['除数是一位数的除法', 'Dividing by a one-digit number', '84÷4 96÷6 375÷5 728÷7'],
      ['简单的小数加减', 'Adding and subtracting simple decimals', '0.3+0.4 2.5+1.7 6.8-3.5 10-4.6'],
      [
        '同分母分数加减',
        'Fractions with the same denominator',
        '{{1/4}}+{{2/4}} {{2/7}}+{{3/7}} {{5/8}}-{{2/8}} 1-{{1/3}}',
      ],
    ],
    [
      ['先乘除，后加减', 'Multiply and divide first', '125-15×6 84÷4+39 240-96÷6 16×5-54÷9'],
      ['先算括号', 'Brackets first', '45+(8+37)÷5 (126-78)×5 360÷(24-16) (15+27)×(32-28)'],
      ['反过来想', 'Work backwards', '()×8=256 ()÷12=15 420÷()=70 1.5+()=4'],
    ],
    [
      ['两种括号', 'Two kinds of brackets', '[180-(36+24)]÷6 540÷[(12-9)×6] 5×[64-(28+16)]'],
      ['藏起来的数', 'The hidden number', '()×6-18=102 (()+25)÷4=20 {{()/8}}={{1/2}} 7×()+9=100'],
    ],
  ],
  51: [
    [
      ['小数加减', 'Add and subtract decimals', '5.6+1.7 17.8-2.55 0.75+3.6 20-7.08'],
      ['小数乘除', 'Multiply and divide decimals', '2.5×4 0.6×0.7 3.85÷7 9.6÷1.2'],
      ['除数是两位数的除法', 'Dividing by two digits', '192÷16 625÷25 836÷38 1440÷45'],
      ['分数加减', 'Add and subtract fractions', '{{3/8}}+{{1/8}} {{7/9}}-{{4/9}} 1{{1/5}}+{{3/5}} 2-{{3/4}}'],
    ],
    [
      ['看清先后顺序', 'What comes first?', '38×99+38 1.25×(7×8) 0.23×14+0.23×86 100-3.6÷0.9'],
      ['先算括号', 'Brackets first', '(4.5+3.5)×12 63÷(12-5) (10-2.8)÷0.6 15×(3.2+1.8)'],
      ['反过来想', 'Work backwards', '()×2.5=10 7.2÷()=0.9 ()-{{2/7}}={{3/7}} 24×()=600'],
    ],
    [
      ['一层一层算', 'Layer by layer', '[7.2-(1.4+2.2)]×5 96÷[(1.7+2.3)×6] [3.5+(8-5.5)]÷0.5'],
      ['两步才能找到', 'Two steps to the answer', '()×4+1.6=10 (()-1.5)×6=15 ()÷0.5-8=12 50-()×6=14'],
    ],
  ],
  61: [
    [
      [
        '异分母分数加减',
        'Fractions with different denominators',
        '{{1/2}}+{{1/3}} {{3/4}}-{{2/5}} {{5/6}}+{{3/8}} 2{{1/2}}-1{{1/3}}',
      ],
      ['分数乘法', 'Multiplying fractions', '{{2/3}}×{{3/4}} {{4/5}}×10 1{{1/2}}×{{2/5}} {{3/8}}×{{4/9}}'],
      ['分数除法', 'Dividing fractions', '{{1/2}}÷{{3/4}} 6÷{{2/3}} {{4/5}}÷2 2{{1/4}}÷{{3/8}}'],
      ['小数乘除', 'Multiply and divide decimals', '0.25×0.8 3.6×2.5 7.56÷0.9 1.2÷0.48'],
    ],
    [
      ['小数和分数一起算', 'Decimals and fractions together', '0.5+{{1/4}} {{3/5}}-0.25 0.75×{{2/3}} {{1/3}}+0.5'],
      ['先算括号', 'Brackets first', '({{1/2}}+{{1/4}})×8 {{5/6}}÷({{1/2}}-{{1/3}}) (2.4+{{3/5}})÷6'],
      ['反过来想', 'Work backwards', '()×{{2/3}}=8 ()+{{1/4}}={{5/6}} {{3/4}}÷()=3 ()÷0.4=2.5'],
    ],
    [
      ['一层一层算', 'Layer by layer', '[{{3/4}}-({{1/2}}-{{1/4}})]×6 {{2/3}}÷[({{1/2}}+{{1/3}})×4]'],
      [
        '两步才能找到',
        'Two steps to the answer',
        '()×3+{{1/2}}=5 (()-{{1/3}})×6=4 {{()/6}}+{{1/3}}={{1/2}} 8-()÷{{1/2}}=2',
      ],
    ],
  ],
};

/** The formulas that the explanation lists offer; none for an unknown grade or category. */
export function lecturesOf(language: Language, grade: string, category: string) {
  // Looks only at the table's own keys, so a grade such as `constructor` is unknown instead of
  // reaching what objects inherit.
  const categories = Object.hasOwn(byGrade, grade) ? byGrade[grade] : undefined;
  // Categories count from 1: '1' reads index 0. '0', '4' or text that is no number finds nothing
  // at its index, and the empty list takes its place, so callers need no check for missing topics.
  const topics = categories?.[Number(category) - 1] ?? [];
  // Any language but `zh` gets the English name. For `en`, grade 10 and category 1, the first
  // entry is 'Add some more' with 1+1, 2+1, 3+1, 2+2 and 1+3.
  return topics.map(([zh, en, formulas]) => ({topic: language === 'zh' ? zh : en, texts: formulas.split(' ')}));
}
