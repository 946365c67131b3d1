/**
 * What the app teaches. Line "L": level, for whom, what it teaches, in both languages. Other lines: unit number and names,
 * then its skills "zh/en @maker". "*" = one lesson and nothing else, "!" = no unit test.
 */
export const table = `
L0 3到4岁 | Ages 3 to 4 | 数到5，比大小，认圆形方形 | Count to 5, compare, first shapes
1 认识1到5 / Numbers 1 to 5: 数到3/Count to 3 @count 3; 数到5/Count to 5 @count 5; 一样多/The same number @match 5
2 比一比 / Compare: 大和小/Big and small @more size; 多和少/More and fewer @more 5; 长和短/Long and short @more length
3* 形状朋友 / Shape friends: 圆形和方形/Circles and squares @shape 2
L1 4到5岁 | Ages 4 to 5 | 数到10，比多少，找规律 | Count to 10, more or less, patterns
1 数到10 / Count to ten: 数6和7/Six and seven @count 7; 数8和9/Eight and nine @count 9; 数到10/All the way to ten @count 10
2 数字排队 / Numbers in order: 接着数/Counting on @seq 10 1; 倒着数/Counting back @seq 10 -1; 第几个/First, second, third @nth 10
3 比多少 / Which is more?: 多几个/How many more? @more 10; 大于小于/Greater or less @sign 10; 变成一样多/Make them equal @match 10
4 认方位 / Where is it?: 上下前后/Up, down, front, back @pos 4; 左和右/Left and right @pos 2; 里和外/Inside and outside @pos in
5 找规律 / Patterns: 两个一组/Patterns of two @pat AB; 三个一组/Patterns of three @pat AAB; 接下来是谁/What comes next? @pat ABC
L2 5到6岁 | Ages 5 to 6 | 数的分合，5以内加减 | Number bonds, adding within 5
1 分与合 / Number bonds: 5以内的分合/Number bonds to 5 @bond 5; 6到9的分合/Number bonds to 9 @bond 9; 10的好朋友/Friends of ten @bond 10
2 5以内加减 / Plus and minus within five: 添上几个/Add some more @=a+b;<=5; 拿走几个/Take some away @=5-a,4-a,3-a; 看图列式/Read the picture @word 5
3 图形拼拼 / Build with shapes: 三角形/Triangles @shape 3; 认识立体/Solid shapes @solid; 数积木/Count the blocks @cubes 6
4 分类整理 / Sort it out: 按颜色分/Sort by colour @sort 1; 按两个特点分/Sort by colour and shape @sort 2; 谁不一样/Odd one out @odd
5 认识时间 / My day: 整点/O'clock @clock 60; 先后顺序/First, next, last @pat order; 星期几/Days of the week @date week
L3 一年级上 | Grade 1 | 10以内加减法 | Adding and taking away within 10
1 10以内加法 / Adding within ten: 得数是6和7/Making 6 or 7 @=a+b;=6|7; 得数是8和9/Making 8 or 9 @=a+b;=8|9; 得数是10/Making 10 @=a+b;=10
2 10以内减法 / Taking away within ten: 从6和7里减/Taking from 6 or 7 @=6-a,7-a; 从8和9里减/Taking from 8 or 9 @=8-a,9-a; 从10里减/Taking from 10 @=10-a
3 连加连减 / Three numbers: 连加/Add twice @=a+b+c;<=10; 连减/Take away twice @=a-b-c; 加减混合/Add, then take away @=a+b-c;<=10
4 括号里填几 / Fill the gap: 差几个/How many missing? @=a+?;<=10; 原来有几个/How many at first? @=?-a;<=9; 天平两边/Balance both sides @even 10
L4 一年级上 | Grade 1 | 20以内的数 | Numbers to 20
1 11到20 / Eleven to twenty: 十和几/Ten and some more @place 20; 数轴找家/The number line @line 20; 比大小/Which is bigger? @sign 20
2 十几加减 / Teen numbers, plus and minus: 十几加几/Add to a teen number @=1a+b;n; 十几减几/Take from a teen number @=1a-b;n; 十几减十/Take away ten @=1a-10
3 钟表日历 / Clock and calendar: 半点/Half past @clock 30; 过了几小时/How many hours? @span 60; 今天几号/What date is it? @date month
L5 一年级下 | Grade 1 | 20以内进位加法和退位减法 | Adding and taking away within 20
1 进位加法 / Adding past ten: 凑十法/Make a ten @=9+a;c; 8加几/Adding to eight @=8+a;c; 7和6加几/Adding to seven or six @=7+a,6+a;c
2 退位减法 / Taking away past ten: 破十法/Take from the ten @=1a-9;c; 十几减8/Taking away eight @=1a-8;c; 十几减7和6/Taking away seven or six @=1a-7,1a-6;c
3! 解决问题 / Word problems: 一共几个/How many in all? @word + 20; 还剩几个/How many left? @word - 20; 多几个，少几个/More or fewer? @word d 20
L6 一年级下 | Grade 1 | 100以内的数和人民币 | Numbers to 100, money
1 100以内的数 / Numbers to 100: 数到100/Count to 100 @seq 100 1; 几十和几/Tens and ones @place 100; 百数表/The hundred chart @line 100
2 两位数加减一位数 / Adding and taking away ones: 整十数/Adding and taking away tens @=a0+b0,a0-b0;<=90; 加一位数/Add ones @=aa+b;<=99; 减一位数/Take away ones @=aa-b
3 认识钱币 / Money: 认硬币和纸币/Coins and notes @cash 10; 付多少钱/How much to pay? @cash 50; 找零钱/Giving change @change 100
L7 二年级上 | Grade 2 | 100以内加减法，长度和角 | Sums within 100, length, angles
1 两位数加法 / Adding two-digit numbers: 不进位加法/Without carrying @=aa+bb;n; 进位加法/With carrying @=aa+bb;c;<=99; 三个数相加/Three numbers @=aa+bb+c;<=99
2 两位数减法 / Two-digit subtraction: 不退位减法/Without borrowing @=aa-bb;n; 退位减法/With borrowing @=aa-bb;c; 加减混合运算/Plus and minus @=aa+b-cc;<=99
3 长度单位 / Length: 厘米/Centimetres @ruler 1; 米和厘米/Metres and centimetres @unit m; 比长短/Which is longer? @more ruler
4 认识角 / Angles: 什么是角/What is an angle? @angle 0; 直角/Right angles @angle 90; 比较角的大小/Comparing angles @angle cmp
5 观察和搭配 / Views and combinations: 从哪面看/Which view is it? @cubes view; 轴对称/Line symmetry @fold; 几种搭配/How many ways? @ways 3
L8 二年级下 | Grade 2 | 乘法口诀和除法 | Times tables and division
1 认识乘法 / Meet multiplication: 几个几/Equal groups @groups 5; 2和5的口诀/The 2 and 5 times tables @=2*a,5*a; 3和4的口诀/The 3 and 4 times tables @=3*a,4*a
2 乘法口诀 / Times tables: 6和7的口诀/The 6 and 7 times tables @=6*a,7*a; 8和9的口诀/The 8 and 9 times tables @=8*a,9*a; 乘加乘减/Multiply, add and subtract @=a*b+c,a*b-c
3 表内除法 / Division: 平均分/Fair shares @share 20; 用口诀求商/Divide with times tables @=aa/b;<=9; 有余数的除法/Remainders @=aa/b;r;<=9
4 时间 / Time: 几时几分/Hours and minutes @clock 5; 经过多长时间/How long did it last? @span 5; 看时刻表/Read the timetable @chart time
5 数据整理 / Charts: 画正字/Tally marks @chart tally; 条形图/Bar charts @chart bar; 比一比数据/Compare the data @chart diff
L9 三年级上 | Grade 3 | 三位数加减，乘一位数 | Three-digit sums, multiplying
1 三位数加减 / Three-digit sums: 千以内的数/Numbers to a thousand @place 1000; 三位数加法/Add three-digit numbers @=aaa+bbb;<=999; 三位数减法/Subtract three-digit numbers @=aaa-bbb
2 乘一位数 / Multiplying by one digit: 整十整百乘/Multiply tens and hundreds @=a0*b,a00*b; 两位数乘一位数/Multiply two-digit numbers @=aa*b; 三位数乘一位数/Multiply three-digit numbers @=aaa*b
3 周长 / Perimeter: 一圈有多长/All the way round @area peri; 长方形的周长/Perimeter of a rectangle @area rect; 拼一拼再量/Joined shapes @area join
L10 三年级下 | Grades 3 and 4 | 除法，两位数乘法，面积 | Division, long multiplication, area
1 除以一位数 / Dividing by one digit: 整十整百除以一位数/Divide tens and hundreds @=a0/b,a00/b; 两位数除以一位数/Divide two-digit numbers @=aa/b;>9; 三位数除以一位数/Divide three-digit numbers @=aaa/b
2 两位数乘两位数 / Long multiplication: 乘整十数/Multiply by tens @=aa*b0; 竖式乘法/The column method @=aa*bb; 买东西要多少钱/What does it cost? @word * 99
3 面积 / Area: 数方格/Count the squares @area grid; 长方形的面积/Area of a rectangle @area size; 面积单位/Square units @unit sq
L11 三年级下 | Grade 4 | 分数和小数初步 | First fractions and decimals
1 认识分数 / Fractions: 认识1/2和1/3/Meet 1/2 and 1/3 @part 1; 几分之几/Parts of a whole @part n; 比较分数/Compare fractions @sign frac
2 分数加减 / Add and subtract fractions: 同分母加法/Add: same denominator @={a/b}+{c/b};<=1; 同分母减法/Subtract: same denominator @={a/b}-{c/b};<=1; 1减几分之几/Subtract from 1 @=1-{a/b};<=1
3 认识小数 / Decimals: 十分之几/Tenths @part 10; 比较小数/Compare decimals @sign dec; 小数加减法/Add and subtract decimals @=a.a+b.b,a.a-b.b
L12 四年级上 | Grade 5 | 除以两位数，混合运算 | Long division, mixed operations
1 除以两位数 / Dividing by two digits: 除以整十数/Divide by tens @=aaa/b0;<=9; 试商/Estimate the quotient @=aaa/bb;<=9; 商是两位数/Two-digit answers @=aaa/bb;>9
2 混合运算 / Mixed operations: 先乘除后加减，从左往右算/Order of operations @=a+b*c,aa-b*c,aa/b+c; 小括号/Round brackets @=(a+b)*c,(aa-b)/c; 中括号/Square brackets @=[aa-(b+c)]*d,aa/[(a-b)*c]
3 量角 / Measuring angles: 量角器/The protractor @angle 10; 角的分类/Types of angle @angle kind; 三角形里的角/Angles in a triangle @angle tri
L13 四年级上 | Grade 5 | 大数，运算律，位置 | Big numbers, smart sums, position
1 大数 / Big numbers: 万以内的数/Up to ten thousand @place 10000; 亿以内的数/Up to a hundred million @place 100000000; 四舍五入/Rounding @round
2 运算律 / Laws of arithmetic: 交换和结合/Swap and regroup @=36+aa+64,47+aa+53,25*a*4,125*a*8; 分配律/Distributive law @=3*aa+7*aa,4*aa+6*aa,98*aa+2*aa; 凑整简算/Use round numbers @=a99+bb,bbb-a99,aa*99
3 位置 / Lines and position: 平行和垂直/Parallel and perpendicular @angle line; 四边形/Quadrilaterals @shape 4; 用数对找位置/Coordinates @pos xy
L14 四年级下 | Grade 5 and up | 小数运算，方程，统计 | Decimals, equations, data
1 小数乘除法 / Multiply and divide decimals: 小数乘法/Multiply decimals @=a.a*b,0.a*b.b; 小数除法/Divide decimals @=a.a/b,a.aa/b; 小数混合运算/Mixed operations @=a.a+b.b*c,(a.a-b.b)*c
2 方程 / Equations: 用字母表示数/Letters for numbers @gap x; 等式两边/Both sides of the equation @even 100; 解方程/Find x @=?+aa,?*a,?/a
3 数据和可能性 / Data and chance: 平均数/The average @mean; 折线图/Line graphs @chart line; 可能性/How likely? @chance
`.trim();

/**
 * Further courses beside the units: the levels that offer them, or only the one whose children they suit; the shelf of the
 * course mall, if any; number and names; then the skills, one a lesson.
 */
export const furtherCourses = `
L1 to L3 | 思维拓展 | 1 积木空间 / Block town: 数高高的积木/Count tall piles @cubes 8; 从哪面看/Which view is it? @cubes view; 立体图形/Solid shapes @solid
L4 to L6 | 思维拓展 | 2 小侦探 / Little detective: 谁不一样/Odd one out @odd; 两个线索/Two clues @sort 2; 接下来是谁/What comes next? @pat ABC
L7 to L9 | 思维拓展 | 3 数独小屋 / Number house: 第一间小屋/The first house @grid 4; 第二间小屋/The second house @grid 4; 第三间小屋/The third house @grid 4
L10 to L14 | | 4 巧算高手 / Smart sums: 交换和结合/Swap and regroup @=36+aa+64,47+aa+53,25*a*4,125*a*8; 分配律/Distributive law @=3*aa+7*aa,4*aa+6*aa,98*aa+2*aa; 凑整简算/Use round numbers @=a99+bb,bbb-a99,aa*99
L6 | 生活数学 | 5 钱币商店 / Coin shop: 认硬币和纸币/Coins and notes @cash 10; 付多少钱/How much to pay? @cash 50; 找零钱/Giving change @change 100
L4 | 生活数学 | 6 钟表王国 / Clock kingdom: 整点和半点/Hours and half hours @clock 30; 几时几分/Hours and minutes @clock 5; 过了几小时/How many hours? @span 60
L7 | 生活数学 | 7 测量小队 / Measuring team: 量一量/Measure it @ruler 1; 比长短/Which is longer? @more ruler; 换单位/Change the unit @unit m
`.trim();
