/*
 * Lists four reasoning games in the same form as the arithmetic ones. The first three name their
 * skills by number, while the melon game sets `kind: 'pile'` and has no skills, so a reader of
 * `play` cannot count on finding a skill list. All four are of type 'levels', and each of their
 * modes has 12 levels. The schema cannot be worked out from the key: 'nim' goes with
 * 'Nim_Watermelon'. As with the sums, the texts state rules that the play settings have to match.
 */
import {type Game, minutes, text} from './Game';

/**
 * Shared by the first three entries. The melon game is the only one under its heading and builds
 * that text in place; a second strategy game would need it lifted out into a constant like this
 * one, so that both headings keep the same wording.
 */
const logic = text('逻辑', 'Logic');

/**
 * The melon tips depend on two rules: a take is one to three melons, and the last melon wins.
 * Leaving 4 works because a take of 1, 2 or 3 is answered with 3, 2 or 1, which empties the heap.
 * The same reply brings 12 down to 8 and 8 down to 4, so from 10 melons the right take is 2. Two
 * equal heaps are won by copying each take in the other heap. With a limit other than three, the
 * fours in the texts would be wrong.
 */
export const thinking: Game[] = [
  {
    popup: 201,
    key: 'odd_one',
    schema: 'Odd_One',
    type: 'levels',
    section: logic,
    texts: {
      title: text('谁不一样', 'Odd One Out'),
      subtitle: text('小侦探，找出那一个', 'Find it, detective!'),
      ability: text('观察与分类', 'Looking and sorting'),
      time: minutes(5),
      rule: text(
        '几样东西里有一个不合群，把它找出来。有时候，要给每样东西找到自己的家。',
        'One of these things does not belong: find it. Sometimes each thing needs its own home.',
      ),
      theory: text(
        '分类时，先要说出“它们哪里一样”。会找相同和不同，是数学推理的第一步。',
        'To sort things you first say what they share. Seeing what is alike and what is not is where reasoning begins.',
      ),
      knowledge: [text('相同与不同', 'Same and different'), text('按特点分类', 'Sorting by features')],
      tips: [
        text('先比颜色，再比形状和大小', 'Compare the colour first, then shape and size'),
        text('问一问：它是用来做什么的？', 'Ask yourself: what is it used for?'),
        text('说出理由，答案就更可靠', 'If you can say why, you are probably right'),
      ],
    },
    modes: [{title: text('找一找', 'Find it'), play: {skills: [343, 341, 342], n: 8, levels: 12}}],
  },
  {
    popup: 202,
    key: 'pattern_train',
    schema: 'Pattern_Train',
    type: 'levels',
    section: logic,
    texts: {
      title: text('规律小火车', 'Pattern Train'),
      subtitle: text('下一节车厢装什么？', 'What comes next?'),
      ability: text('发现规律', 'Finding patterns'),
      time: minutes(5),
      rule: text(
        '小火车的车厢按规律排队。找出规律，给空车厢装上对的货物，火车就能出发。',
        'The wagons follow a pattern. Find it, load the empty wagons, and the train can leave.',
      ),
      theory: text(
        '规律就是“一组东西一直重复”。找到这一组，后面有多长都能猜出来。',
        'A pattern is a group that repeats again and again. Once you see the group, you know what comes next, however long the train is.',
      ),
      knowledge: [text('重复的规律', 'Repeating groups'), text('先后顺序', 'What comes first')],
      tips: [
        text('大声读出来：红、蓝、红、蓝……', 'Read it aloud: red, blue, red, blue…'),
        text('圈出第一组，再看它有没有重复', 'Circle the first group and see whether it repeats'),
        text('从后往前再检查一遍', 'Check it once more from the end'),
      ],
    },
    modes: [{title: text('开火车', 'All aboard'), play: {skills: [251, 252, 253, 352], n: 8, levels: 12}}],
  },
  {
    popup: 203,
    key: 'square_house',
    schema: 'Square_House',
    type: 'levels',
    isStarless: true,
    section: logic,
    texts: {
      title: text('数独小屋', 'Number House'),
      subtitle: text('每个房间都有1到4', '1 to 4 in every room'),
      ability: text('逻辑推理', 'Step-by-step logic'),
      time: minutes(8),
      rule: text(
        '把1到4放进小屋的窗户。每一行、每一列、每个房间里，四个数都只能出现一次。',
        'Put 1 to 4 into the windows. Every row, every column and every room holds each number once.',
      ),
      theory: text(
        '不用猜：排除不可能的数，剩下的就是答案。一步一步来，再难的小屋也能点亮。',
        'No guessing: cross out what cannot be, and the answer is what remains. Step by step even the hardest house lights up.',
      ),
      knowledge: [text('行和列', 'Rows and columns'), text('排除法', 'Ruling out')],
      tips: [
        text('从数字最多的那一行开始', 'Begin with the row that has the most numbers'),
        text('缺一个数的地方，马上能填', 'Where just one number is missing, fill it in at once'),
        text('一个数一个数地找：1都在哪里？', 'Take one number at a time: where are all the 1s?'),
      ],
    },
    modes: [
      {title: text('小屋', 'Cottage'), opensNext: 3, play: {skills: [1631], n: 3, levels: 12}},
      {title: text('大屋', 'Mansion'), play: {skills: [1633], n: 4, hard: 0.6, levels: 12}},
    ],
  },
  {
    popup: 204,
    key: 'nim',
    schema: 'Nim_Watermelon',
    type: 'levels',
    section: text('策略', 'Strategy'),
    isHot: true,
    texts: {
      title: text('西瓜大战', 'Melon Match'),
      subtitle: text('谁拿到最后一个？', 'Who gets the last?'),
      ability: text('推理与计划', 'Thinking ahead'),
      time: minutes(5),
      rule: text(
        '两人轮流拿西瓜，每次从一堆里拿1个、2个或3个。拿到最后一个西瓜的人获胜。',
        'Take turns. Each time take one, two or three melons from one heap. The player who takes the last melon wins.',
      ),
      theory: text(
        '想赢就要从结局往回想：给对手留下4个，他怎么拿都赢不了。这样倒着推理，是解决很多问题的好办法。',
        'To win, think back from the end: leave four melons, and the other player cannot win. Working backwards helps with many problems.',
      ),
      knowledge: [text('倒推', 'Working backwards'), text('4个一组', 'Groups of four'), text('余数', 'Remainders')],
      tips: [
        text('先数一数还有几个', 'Count what is left'),
        text('给对手留下4个', 'Leave four for the other player'),
        text('再往前想：留下8个、12个', 'Then think further: leave eight or twelve'),
        text('有两堆时，让两堆一样多', 'With two heaps, make them equal'),
      ],
    },
    modes: [
      {title: text('一堆瓜', 'One heap'), opensNext: 3, play: {kind: 'pile', levels: 12}},
      {title: text('两堆瓜', 'Two heaps'), play: {kind: 'pile', heaps: 2, levels: 12}},
    ],
  },
];
