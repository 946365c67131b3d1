/*
 * Describes the duels against the computer on the catalogue's last page. Two of them take their
 * skills from the tables by grade, so the same duel asks other questions in another grade; the
 * third plays with a heap of melons and needs no skills. The list goes through the catalogue and
 * the details in the game tree, and its modes become the chapters in each game's pack.
 */
import {type Game, minutes, text} from './Game';
import {signsOfGrade, sumsOfGrade} from './ofGrade';

/**
 * All the duels share this section, so the arena page shows a single group.
 */
const duels = text('对决', 'Duels');

/**
 * Each game has one mode, which is a duel, so its details get the PK game mode but no `pk_title`.
 * In the first two, `n: 10` and the "ten right" of the rule must change together. The advice for
 * the melons holds because a turn takes one to three: leave 8, and if the rival takes 3, you take
 * 1 and leave 4. With another limit, the groups of four in the texts would be wrong. `isLocked`
 * reaches the app as `is_locked` on the mode.
 */
export const arena: Game[] = [
  {
    popup: 401,
    key: 'duel_sums',
    schema: 'Duel_Sums',
    type: 'endless',
    section: duels,
    isHot: true,
    texts: {
      title: text('口算对决', 'Sum Duel'),
      subtitle: text('和小狐狸比口算', 'Sums with the fox'),
      ability: text('又快又准', 'Quick and right'),
      time: minutes(2),
      rule: text(
        '你和小狐狸做同样多的题。先答对10题的人获胜。',
        'You and the fox answer the same sums. The first to get ten right wins.',
      ),
      theory: text(
        '比赛时要又快又准：答错一题，比慢一点更吃亏。',
        'In a race you need to be quick and right: a mistake costs more than a moment of thought.',
      ),
      knowledge: [text('口算', 'Mental sums'), text('本年级的计算', 'Sums for your grade')],
      tips: [
        text('深呼吸，看清加号还是减号', 'Take a breath and look: plus or minus?'),
        text('先想10，再算剩下的', 'Make a ten first, then add the rest'),
      ],
    },
    modes: [
      {title: text('对决', 'Duel'), isDuel: true, play: {skillsOfGrade: sumsOfGrade, n: 10, by: 'keys', rival: 5}},
    ],
  },
  {
    popup: 402,
    key: 'duel_signs',
    schema: 'Duel_Signs',
    type: 'endless',
    section: duels,
    texts: {
      title: text('大小对决', 'Number Duel'),
      subtitle: text('大嘴巴，吃大数', 'Big mouth eats more'),
      ability: text('比较大小', 'Comparing numbers'),
      time: minutes(2),
      rule: text(
        '比一比两边的数，选出大于号、小于号或等号。先答对10题的人获胜。',
        'Compare both sides and choose <, = or >. The first to get ten right wins.',
      ),
      theory: text(
        '开口朝着大的数，尖尖朝着小的数。先比最高位，一样再比下一位。',
        'The open side faces the larger number. Compare the first digits; if they are equal, go on to the next ones.',
      ),
      knowledge: [text('大于和小于', 'Greater than, less than'), text('等于', 'Equal')],
      tips: [
        text('先数一数有几位数', 'Count the digits first'),
        text('分数：分的份数越多，每份越小', 'Fractions: the more parts, the smaller each part'),
      ],
    },
    modes: [
      {title: text('对决', 'Duel'), isDuel: true, play: {skillsOfGrade: signsOfGrade, n: 10, by: 'choice', rival: 4}},
    ],
  },
  {
    popup: 403,
    key: 'duel_pile',
    schema: 'Duel_Pile',
    type: 'endless',
    section: duels,
    texts: {
      title: text('西瓜对决', 'Melon Duel'),
      subtitle: text('三局两胜抢瓜王', 'Best of three wins'),
      ability: text('推理与计划', 'Thinking ahead'),
      time: minutes(3),
      rule: text(
        '轮流拿1到3个西瓜，拿到瓜王就赢一局。三局里赢两局的人获胜。',
        'Take turns to pick one to three melons. Get the king to win the heap. Win two heaps out of three to win the duel.',
      ),
      theory: text(
        '给对手留下4个、8个或12个，你就掌握了全局。',
        'Leave four, eight or twelve for your rival, and the heap is yours.',
      ),
      knowledge: [text('倒推', 'Working backwards'), text('4个一组', 'Groups of four')],
      tips: [
        text('先数一数，再动手', 'Count first, then take'),
        text('对手拿几个，你就补到4个', 'Whatever your rival takes, make it up to four'),
      ],
    },
    modes: [{title: text('对决', 'Duel'), isDuel: true, isLocked: true, play: {kind: 'pile', rival: 9}}],
  },
];
