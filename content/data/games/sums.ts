/*
 * Lists the six arithmetic games as data: each entry joins bilingual wording, Chinese first and
 * English second, to modes whose `play` settings pick skills by number or by grade. The type of an
 * entry goes with the shape of those settings. The 'levels' games give `n` and `levels`, the
 * 'progress' game only `n`, and the 'endless' ones `lives` or `sec` together with a `goal`, except
 * for the fox duel, which has `n` and `rival`. Rules and subtitles repeat several of these numbers
 * in words, in both languages, so a setting and its wording have to change together.
 */
import {type Game, minutes, text} from './Game';
import {sumsOfGrade} from './ofGrade';

/**
 * The first four entries, 101 to 104, share this value, so a new wording reaches all of them at
 * once. It has to stand above `sums`, because the array reads it while the module loads. The
 * section covers minus as well as plus. The tip for change turns a subtraction into counting up: a
 * price of 13 paid with 20 is counted from 13 to 20, which gives 7. The tip for nines works by
 * regrouping: in 9 + 4 the 4 gives 1 away, and 10 + 3 makes 13.
 */
const addition = text('加减法', 'Plus and minus');
/**
 * Shared by the last two entries, 105 and 106. Their tips are rules that the questions must not
 * contradict. For nines, 9 × 7 is ten sevens less one seven, 70 − 7 = 63. For remainders, 14
 * shared among 4 gives 3 each with 2 left over, and 2 is less than 4; with 4 left over another
 * round could be dealt. The picnic moves on by 2% for each right answer, so it takes 50 of them to
 * reach 100%, five times the `n` of 10 in its mode.
 */
const multiplication = text('乘除法', 'Multiply and divide');

/**
 * Popup numbers, keys and schemas differ from entry to entry, so a copied entry needs new ones.
 * Some wording is tied to settings: eight bubbles to `n: 8`, three mistakes to `lives: 3`, one
 * minute to `sec: 60`, the 40 levels of the garden to `levels: 40`. The 5 extra points in the shop
 * have no setting in the entry. `opensNext` does not follow from position: 'Past ten' has a mode
 * after it but no value. Goals are written in rising order. Sum Race takes `skillsOfGrade`, so its
 * modes carry no `skills`.
 */
export const sums: Game[] = [
  {
    popup: 101,
    key: 'make_ten',
    schema: 'Make_Ten',
    type: 'levels',
    section: addition,
    isHot: true,
    film: 'make_ten.mp4',
    texts: {
      title: text('凑十泡泡', 'Bubbles of Ten'),
      subtitle: text('两个泡泡，凑成10', 'Two bubbles make ten'),
      ability: text('凑十与进位', 'Making tens'),
      time: minutes(5),
      rule: text(
        '看看泡泡里的数，再找一个好朋友，让它们凑成10。每一关有8个泡泡等你来配对。',
        'Look at the number, then find its friend: together they make ten. Each level has eight bubbles to pair.',
      ),
      theory: text(
        '我们用10来数数，所以凑成10最好算。先凑十，再加剩下的，十几的加法一下子就变简单了。',
        'We count in tens, so a ten is the easiest number to add to. Make a ten first, then add the rest: adding past ten becomes simple.',
      ),
      knowledge: [
        text('10的分合', 'Number bonds to 10'),
        text('凑十法', 'Making a ten'),
        text('连加连减', 'Three numbers'),
      ],
      tips: [
        text('1和9，2和8，3和7，4和6，5和5，都是好朋友', '1 and 9, 2 and 8, 3 and 7, 4 and 6, 5 and 5 are friends'),
        text('拿不准就用十根手指试一试', 'Not sure? Try it with your ten fingers'),
        text('9加几：先借1个给9，凑成10', 'Adding to 9? Give it 1 first to make a ten'),
      ],
    },
    modes: [
      {title: text('好朋友', 'Friends'), opensNext: 3, play: {skills: [313], n: 8, levels: 12}},
      {title: text('超过十', 'Past ten'), play: {skills: [611, 612, 613], n: 8, levels: 12}},
      {title: text('三个数', 'Three'), play: {skills: [431, 432, 433], n: 8, levels: 12}},
    ],
  },
  {
    popup: 102,
    key: 'line_hop',
    schema: 'Line_Hop',
    type: 'levels',
    section: addition,
    isLandscape: true,
    texts: {
      title: text('数轴跳跳', 'Line Hopper'),
      ability: text('数感与顺序', 'Number sense'),
      time: minutes(5),
      rule: text(
        '小青蛙沿着数字荷叶往前跳。算出它落在哪个数上，或者下一个数是几。',
        'The frog hops along the number line. Find out where it lands, or which number comes next.',
      ),
      theory: text(
        '数轴把数排成一条路：往右越来越大，往左越来越小。心里有这条路，加减法就是向前跳和向后跳。',
        'On a number line the numbers grow to the right and shrink to the left. With that line in mind, plus is a hop forward and minus a hop back.',
      ),
      knowledge: [text('数的顺序', 'Number order'), text('数轴', 'Number line'), text('百数表', 'Hundred chart')],
      tips: [
        text('先看两边的数是几', 'Look at the numbers on both sides first'),
        text('数一数每一格跳几', 'Check how much one step is worth'),
        text('接近整十的数，从整十开始找', 'Near a ten? Start looking from that ten'),
      ],
    },
    modes: [{title: text('跳一跳', 'Hop'), play: {skills: [221, 222, 512, 711, 713], n: 8, levels: 12}}],
  },
  {
    popup: 103,
    key: 'coin_abroad',
    schema: 'Coin_Abroad',
    type: 'endless',
    section: addition,
    texts: {
      title: text('环球小店', 'World Shop'),
      subtitle: text('小店开门啦，来付钱', 'The shop is open!'),
      ability: text('认钱与付钱', 'Coins and prices'),
      time: minutes(4),
      rule: text(
        '客人一个接一个地来。付出正确的钱，或者找回正确的零钱。错了三次，小店就关门。',
        'Customers come in one after another. Help them pay the right price, or give the right change. After three mistakes the shop closes.',
      ),
      theory: text(
        '付钱就是把一个数拆成几部分：先拿大的，再用小的补齐。这样练习，加减法就用到生活里了。',
        'Paying means building a number from parts: the large ones first, then small ones to make up the rest. That makes sums useful every day.',
      ),
      knowledge: [
        text('硬币和纸币', 'Coins and notes'),
        text('凑出价钱', 'Making an amount'),
        text('找零钱', 'Giving change'),
      ],
      tips: [
        text('先拿最大的，但不要超过价钱', 'Take the largest first, but never more than the price'),
        text('找零钱：从价钱一直数到付的钱', 'For change, count up from the price to what was paid'),
        text('连续答对，每题多得5分', 'Right answers in a row earn 5 extra points each'),
      ],
    },
    modes: [
      {title: text('付一付', 'Pay'), opensNext: 100, play: {skills: [731, 732], lives: 3, goal: [5, 10, 20]}},
      {title: text('找零钱', 'Change'), play: {skills: [733], lives: 3, goal: [5, 10, 20]}},
    ],
  },
  {
    popup: 104,
    key: 'sum_race',
    schema: 'Sum_Race',
    type: 'endless',
    section: addition,
    texts: {
      title: text('口算赛跑', 'Sum Race'),
      subtitle: text('一分钟能算几题？', 'Beat the minute!'),
      ability: text('口算速度', 'Quick sums'),
      time: minutes(2),
      rule: text(
        '一分钟里，用数字键回答尽量多的口算题。也可以和小狐狸比一比，看谁先跑到终点。',
        'Answer as many sums as you can in one minute. Or race the fox to the flag.',
      ),
      theory: text(
        '常用的算式熟了，就不用每次重新数。省下来的力气，可以用在更难的题目上。',
        'When you know the common sums by heart, you need not work them out each time. That leaves your mind free for harder problems.',
      ),
      knowledge: [text('口算', 'Mental sums'), text('本年级的计算', 'Sums for your grade')],
      tips: [
        text('先算对，再算快', 'Right first, fast second'),
        text('看到整十，先算整十', 'See a ten? Use it first'),
        text('每天跑一次，看看能不能破纪录', 'Race once a day and try to beat your record'),
      ],
    },
    modes: [
      {title: text('一分钟', 'One minute'), play: {skillsOfGrade: sumsOfGrade, sec: 60, by: 'keys', goal: [5, 8, 12]}},
      {
        title: text('和狐狸比赛', 'Race the fox'),
        isDuel: true,
        play: {skillsOfGrade: sumsOfGrade, n: 10, by: 'keys', rival: 6},
      },
    ],
  },
  {
    popup: 105,
    key: 'times_garden',
    schema: 'Times_Garden',
    type: 'levels',
    section: multiplication,
    texts: {
      title: text('口诀花园', 'Times Garden'),
      subtitle: text('40关，种满整个花园', '40 levels to full bloom'),
      ability: text('乘法口诀', 'Times tables'),
      time: minutes(5),
      rule: text(
        '每答对一题，花园里就多开一朵花。从2的口诀开始，一直种到9的口诀。',
        'Each right answer lets a flower bloom. Begin with the 2 times table and plant your way up to 9.',
      ),
      theory: text(
        '乘法就是几个几相加。把花种成整齐的行和列，一眼就能看出一共有多少。',
        'Multiplying means adding equal groups. Flowers in equal rows show at a glance how many there are.',
      ),
      knowledge: [
        text('几个几', 'Equal groups'),
        text('2到9的口诀', 'The 2 to 9 times tables'),
        text('乘加乘减', 'Multiply, then add'),
      ],
      tips: [
        text('忘了口诀？从上一句再加一份', 'Forgot one? Take the one before it and add one more group'),
        text('3×8和8×3一样多', '3 × 8 is the same as 8 × 3'),
        text('9的口诀：先算10个，再少一个', '9 times table: take ten groups, then one less'),
        text('5的口诀，结尾总是5或0', 'Answers in the 5 times table end in 5 or 0'),
      ],
    },
    modes: [{title: text('种花', 'Plant'), play: {skills: [911, 912, 913, 921, 922, 923], n: 8, levels: 40}}],
  },
  {
    popup: 106,
    key: 'fair_share',
    schema: 'Fair_Share',
    type: 'progress',
    section: multiplication,
    texts: {
      title: text('分一分', 'Fair Shares'),
      subtitle: text('每人一样多，才公平', 'Fair for everyone'),
      ability: text('平均分与除法', 'Sharing equally'),
      time: minutes(5),
      rule: text(
        '野餐开始了！把点心平均分给大家。每答对一题，野餐就准备好2%，直到100%。',
        'Picnic time! Share the food equally. Each right answer gets the picnic 2% further, up to 100%.',
      ),
      theory: text(
        '除法就是平均分。分得对不对，用乘法查一查：每份几个，有几份，合起来正好是全部。',
        'To divide is to share equally. Check it by multiplying: the size of a share times the number of shares gives back the whole.',
      ),
      knowledge: [
        text('平均分', 'Equal shares'),
        text('用口诀求商', 'Divide with times tables'),
        text('余数', 'Remainders'),
      ],
      tips: [
        text('先每人分一个，再分下一轮', 'Give everyone one, then begin the next round'),
        text('想一想口诀：几乘几等于它？', 'Think of the tables: what times what makes it?'),
        text('余下的，一定比份数少', 'What is left over is always less than the number of shares'),
      ],
    },
    modes: [{title: text('野餐', 'Picnic'), play: {skills: [931, 932, 933], n: 10}}],
  },
];
