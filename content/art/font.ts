/// <reference types="node" />
// The one font of the app, on the phone and in the browser: round Chinese letters, and round Latin ones with digits
// of one width. It holds the characters that the sources use; a typed name with a rare one falls back to the system's.
import fs from 'node:fs';
import path from 'node:path';
import {create, type Font} from 'fontkit';
// eslint-disable-next-line import/default -- the linter reads the package's other form, which Node does not load
import opentype from 'opentype.js';
import type {Output} from '../Output';
import {FONT_FAMILY, FONT_FILE} from './letter';

const LATIN = 'node_modules/@fontsource/fredoka/files/fredoka-latin-600-normal.woff2';
const CHINESE = 'node_modules/@fontsource-variable/chiron-goround-tc/files';
/** Raise it when the code below changes what the file holds. */
const VERSION = 2;
/** The English app's font: the Latin letters under a name of their own. Android finds a font by the name of its file. */
const LATIN_FAMILY = 'Balloon';
const LATIN_FILE = `content/out/package/fonts/${LATIN_FAMILY}.otf`;

/** Common in names, which parents type: a name must not mix two fonts. */
const NAMES = `
  王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈姚卢姜崔
  钟谭陆汪范金石廖贾夏韦付方白邹孟熊秦邱江尹薛闫段雷侯龙史陶黎贺顾毛郝龚邵万钱严覃武戴莫孔向汤欧诸葛梓涵轩宇浩
  然欣怡子诗雨佳琪思彤语桐沐辰睿博文俊杰凯嘉艺可馨一诺依晨曦瑞泽铭昊天皓奕霖航逸晗萱妍婷婧雅静敏丽娜颖莹洁琳璇
  瑶瑾瑜琦珊玲珍芳芸芷若菲蕊蓉薇兰梅莲柔悦宁安康乐平健伟强军勇刚峰磊超鹏飞翔豪志明辉耀华国庆建民振兴彬斌淼鑫森
  晶炜烨煜灿熙晟昕晓旭昱晴朗星岚峻川洋涛波澜清源溪润泓淳渊瀚毅恒恩慧惠仁义礼智信忠诚谦娇娟媛嫣婉宝贵荣昌盛祥福
  喜燕凤麒麟骏琛珂珏珺玥玮玺璐璟瑄钰锦锐钧铠哲遥远迪鼎齐卓启善喆坤城墨奇妤姗姝娴婕宸宏宗容宥家尔尚尧岳岩巍帅帆
  希庭廷弘彦彩影德忆念恬悠愉慕懿成扬承敬斐斯昂昭晋景曼朝松枫柏柯柳栋栩桂桦梦棋棠楚楠榆槿樱橙歆毓永汐汝沁沛泉泰
  洛津洪济淇淑湘滢漫潇潼澄澈灵炎烁焕煊熠爽牧玉玖珈琬琴琼璨甜畅皎盈真知硕碧祎祖祺禹秀穆章童竹笑笙筠紫纯绍维绮缘
  羽翊翎翰聪胤胜舒良艾芃芊芙芝芮苒苗英茂茉茗茜茹莉莎菁菡萌萍蓓蓝蔓蕾虞裕誉谊赫越跃迅迎钦锋雄雪雯震霄霆露青靖韬
  韵韶顺颜飒馥驰骁鸣鸿黛默`;
const SIGNS = '，。、：；！？～（）「」《》【】“”‘’—…·￥≤≥≈≠□△○☆★∠√→←↑↓';
const EM = 1000;
const DIGIT_WIDTH = 580;

const sources = [
  {folder: 'common', without: ''},
  {folder: 'src', without: 'resource/generated'},
  {folder: 'content', without: 'out'},
  {folder: 'host', without: ''},
  {folder: 'backend', without: ''},
  {folder: 'e2e/gallery', without: ''},
];

/** All Chinese characters and signs that the app and its content can show. */
function charactersInUse(root: string) {
  const found = new Set(SIGNS + NAMES.replace(/\s/g, ''));
  for (const {folder, without} of sources) {
    const files = fs.readdirSync(path.join(root, folder), {recursive: true, encoding: 'utf8'});
    for (const file of files) {
      if (!/\.(tsx?|js|json|txt|html)$/.test(file) || (without && file.startsWith(without + path.sep))) continue;
      const text = fs.readFileSync(path.join(root, folder, file), 'utf8');
      for (const character of text.match(/[\u4e00-\u9fff]/g) ?? []) found.add(character);
    }
  }
  return [...found].sort().join('');
}

const open = (file: string) => {
  const font = create(fs.readFileSync(file));
  if (!font || !('glyphForCodePoint' in font)) throw new Error(`Not a single font: ${file}`);
  return font;
};

function outline(font: Font, code: number) {
  const glyph = font.glyphForCodePoint(code);
  const scale = EM / font.unitsPerEm;
  const character = String.fromCodePoint(code);
  let width = Math.round(glyph.advanceWidth * scale);
  let right = 0;
  let up = 0;
  if (/\d/.test(character)) {
    right = Math.round((DIGIT_WIDTH - width) / 2);
    width = DIGIT_WIDTH;
  }
  // The source sets these signs into the middle of their square, as Taiwan does.
  if ('，。、：；！？'.includes(character)) right = 90 - glyph.bbox.minX * scale;
  if ('，。、'.includes(character)) up = -90 - glyph.bbox.minY * scale;

  const shape = new opentype.Path();
  for (const {command, args} of glyph.path.commands) {
    const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = args.map((value, i) =>
      Math.round(value * scale + (i % 2 ? up : right)),
    );
    if (command === 'moveTo') shape.moveTo(a, b);
    else if (command === 'lineTo') shape.lineTo(a, b);
    else if (command === 'quadraticCurveTo') shape.quadTo(a, b, c, d);
    else if (command === 'bezierCurveTo') shape.curveTo(a, b, c, d, e, f);
    else shape.close();
  }
  return new opentype.Glyph({name: `u${code.toString(16)}`, unicode: code, advanceWidth: width, path: shape});
}

function build(root: string, familyName: string, characters = '') {
  const unknown = new opentype.Glyph({name: '.notdef', unicode: 0, advanceWidth: 600, path: new opentype.Path()});
  const glyphs = new Map([[0, unknown]]);
  const latin = open(path.join(root, LATIN));
  for (const code of latin.characterSet) if (code >= 32) glyphs.set(code, outline(latin, code));

  const missing = new Set(
    [...characters].map(character => character.codePointAt(0)!).filter(code => !glyphs.has(code)),
  );
  for (const part of fs.readdirSync(path.join(root, CHINESE))) {
    const font = open(path.join(root, CHINESE, part));
    const here = font.characterSet.filter(code => missing.delete(code));
    if (!here.length) continue;
    const bold = font.getVariation({wght: 700});
    for (const code of here) glyphs.set(code, outline(bold, code));
  }
  if (missing.size) console.warn(`Not in the font: ${[...missing].map(code => String.fromCodePoint(code)).join('')}`);
  const font = new opentype.Font({
    familyName,
    styleName: 'Bold',
    unitsPerEm: EM,
    ascender: 950,
    descender: -250,
    glyphs: [...glyphs.values()],
  });
  return new Uint8Array(font.toArrayBuffer());
}

export async function write(output: Output) {
  const characters = charactersInUse(output.root);
  await output.make(FONT_FILE, `${VERSION} ${characters}`, () => build(output.root, FONT_FAMILY, characters));
  await output.make(LATIN_FILE, String(VERSION), () => build(output.root, LATIN_FAMILY));
}
