/*
 * Describes the games about shapes, space and measuring, with their texts in both languages and
 * the settings for play. The game tree makes cards and details from this list, while the packs
 * take the title, type and modes from the same entries, so a change here reaches both. Four games
 * are played in levels and one is endless, which decides whether stars are shown and what the play
 * settings need. Each game has a single mode, so nothing here opens a next one.
 */
import {type Game, minutes, text} from './Game';

/**
 * Three games share this section. The catalogue compares its text in the current language, so a
 * change of wording here keeps them together, while a different text in one game would split the
 * group.
 */
const space = text('空间', 'Shape and space');
/**
 * This section comes second on the page because the first game that uses it stands after those
 * about space. Moving a measuring game to the front of the list would swap the two groups.
 */
const measuring = text('测量', 'Measuring');

/**
 * Games in levels set `levels: 12`; the angle dance sets `lives` and `goal` instead, so its mode
 * has no `levels` and that key drops out when the tree becomes JSON. Its three lives are also the
 * "three mistakes" of the rule, so change both together. The two games with `by: 'place'` are
 * those whose rules promise dragging with two fingers. Popup 301 leads to pack 50301, and pictures
 * are named after the key, such as "g_cube_puzzle" for the card, so a new key needs new pictures.
 * An edition's hints follow each game's own three tips, from the fourth place on.
 */
export const shapes: Game[] = [
  {
    popup: 301,
    key: 'cube_puzzle',
    schema: 'Cube_Puzzle',
    type: 'levels',
    section: space,
    isLandscape: true,
    texts: {
      title: text('积木拼图', 'Cube Puzzle'),
      subtitle: text('藏起来的也要数', 'Count the hidden ones'),
      ability: text('空间想象', 'Spatial thinking'),
      time: minutes(6),
      rule: text(
        '数一数有几块积木，或者想一想：从前面、上面、旁边看，它是什么样子？',
        'Count the blocks, or imagine the pile from the front, from above and from the side.',
      ),
      theory: text(
        '看图数积木时，有些积木被挡住了。在心里把它转一转，就能“看见”后面的部分。',
        'In a picture some blocks hide behind others. Turn the pile in your mind, and you can see what is at the back.',
      ),
      knowledge: [text('数积木', 'Counting blocks'), text('从不同方向看', 'Views from all sides')],
      tips: [
        text('一层一层地数', 'Count layer by layer'),
        text('上面有积木，下面一定有积木托着', 'Every block up high has another one under it'),
        text('用真的积木搭一搭', 'Build it with real blocks'),
      ],
    },
    modes: [{title: text('搭一搭', 'Build'), play: {skills: [333, 851, 1611], n: 8, levels: 12}}],
  },
  {
    popup: 302,
    key: 'reflection_of_galaxy',
    schema: 'Reflection_Of_Galaxy',
    type: 'levels',
    section: space,
    texts: {
      title: text('星空倒影', 'Galaxy Mirror'),
      subtitle: text('湖里的星星在哪里？', 'Stars in the lake'),
      ability: text('对称', 'Symmetry'),
      time: minutes(5),
      rule: text(
        '把星星和图案放到镜子的另一边，让两边一模一样。两根手指可以同时拖。',
        'Complete the picture on the other side of the mirror, so that both halves match. You can drag with two fingers at once.',
      ),
      theory: text(
        '对称的图形沿着一条线对折，两边正好重合。离镜子多远，倒影就在另一边多远。',
        'Fold a symmetrical picture along its line and the halves match exactly. A reflection is as far from the mirror as the object itself.',
      ),
      knowledge: [text('轴对称', 'Line symmetry'), text('对称轴', 'Mirror line')],
      tips: [
        text('先找到镜子那条线', 'Find the mirror line first'),
        text('数一数离那条线有几格', 'Count the squares to that line'),
        text('左边的朝右，右边的就朝左', 'What points right on one side points left on the other'),
      ],
    },
    modes: [{title: text('照镜子', 'Mirror'), play: {skills: [852], by: 'place', n: 6, levels: 12}}],
  },
  {
    popup: 303,
    key: 'shape_town',
    schema: 'Shape_Town',
    type: 'levels',
    section: space,
    texts: {
      title: text('图形小镇', 'Shape Town'),
      subtitle: text('圆的、方的、尖尖的', 'Round, square, spiky'),
      ability: text('认识图形', 'Naming shapes'),
      time: minutes(5),
      rule: text(
        '小镇的房子都是图形搭成的。认一认、分一分，帮每个图形回到自己的家。',
        'The whole town is made of shapes. Name them, sort them, and bring each one home.',
      ),
      theory: text(
        '认图形不看颜色和大小，只看边和角。转个方向，三角形还是三角形。',
        'Colour and size do not matter, only sides and corners do. Turned around, a triangle is still a triangle.',
      ),
      knowledge: [
        text('平面图形', 'Flat shapes'),
        text('立体图形', 'Solid shapes'),
        text('边和角', 'Sides and corners'),
      ],
      tips: [
        text('数一数有几条边、几个角', 'Count the sides and corners'),
        text('能滚动的，是球或圆柱', 'Does it roll? Then it is a sphere or a cylinder'),
        text('在家里找一找同样的形状', 'Look for the same shape at home'),
      ],
    },
    modes: [{title: text('逛小镇', 'Explore'), play: {skills: [131, 331, 332, 1432], n: 8, levels: 12}}],
  },
  {
    popup: 304,
    key: 'angle_dance',
    schema: 'Angle_Dance',
    type: 'endless',
    section: measuring,
    texts: {
      title: text('角度舞会', 'Angle Dance'),
      subtitle: text('张开手臂，跳起来', 'Open arms and dance'),
      ability: text('认识角', 'Exploring angles'),
      time: minutes(4),
      rule: text(
        '舞会开始了！把每个角放到对的位置，两根手指可以同时拖。错了三次，音乐就停。',
        'The dance begins! Put every angle in its place. You can drag with two fingers at once. After three mistakes the music stops.',
      ),
      theory: text(
        '角的大小，要看两条边张开多少，和边的长短没有关系。像手臂一样，张得越开，角越大。',
        'An angle grows as its sides open, however long they are. It is like your arms: the wider they open, the larger the angle.',
      ),
      knowledge: [text('直角', 'Right angles'), text('比较角的大小', 'Comparing angles')],
      tips: [
        text('用书本的角比一比，它是直角', 'Compare with the corner of a book: that is a right angle'),
        text('不看边有多长，只看张开多少', 'Never mind how long the sides are, look how far they open'),
        text('连续答对，每题多得5分', 'Right answers in a row earn 5 extra points each'),
      ],
    },
    modes: [{title: text('跳舞', 'Dance'), play: {skills: [842, 841, 843], by: 'place', lives: 3, goal: [5, 10, 20]}}],
  },
  {
    popup: 305,
    key: 'clock_tower',
    schema: 'Clock_Tower',
    type: 'levels',
    section: measuring,
    texts: {
      title: text('大钟楼', 'Clock Tower'),
      subtitle: text('当当当，几点了？', 'Ding dong, what time?'),
      ability: text('认识时间', 'Telling the time'),
      time: minutes(5),
      rule: text(
        '爬上大钟楼，认一认钟面上的时间，再算一算过了多久。越往上，钟走得越细。',
        'Climb the tower, read the clocks, and find out how much time has passed. The higher you get, the trickier the times.',
      ),
      theory: text(
        '时针走得慢，分针走得快：分针走一圈，时针才走一大格。看懂两根针，就能安排自己的一天。',
        'The short hand is slow, the long one quick: one round of the long hand moves the short one by a single number. Read both, and you can plan your day.',
      ),
      knowledge: [
        text('整点和半点', 'Hours and half hours'),
        text('几时几分', 'Hours and minutes'),
        text('经过的时间', 'Elapsed time'),
      ],
      tips: [
        text('先看短针，再看长针', 'Read the short hand first, then the long one'),
        text('长针指着6，就是半点', 'The long hand on 6 means half past'),
        text('一大格是5分钟', 'It is 5 minutes from one number to the next'),
      ],
    },
    modes: [{title: text('爬钟楼', 'Climb'), play: {skills: [351, 531, 532, 941, 942], n: 8, levels: 12}}],
  },
];
