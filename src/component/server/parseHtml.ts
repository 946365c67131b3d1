/** The formatting that the open tags give to a piece of text. */
export interface Marks {
  isBold?: boolean;
  isItalic?: boolean;
  isUnderlined?: boolean;
  color?: string;
  /** In design units. */
  size?: number;
  link?: string;
}
export type Run = Marks & {text: string};

/** A comment, or a tag with its slash, name and attributes. */
const MARKUP = /<!--[\s\S]*?(?:-->|$)|<(\/?)([a-z][a-z\d]*)\b([^<>]*)>/gi;

const entities = new Map(
  Object.entries({amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0', times: '×', divide: '÷'}),
);

const decode = (text: string) =>
  text.replace(/&(?:#(\d+|x[\da-f]+)|([a-z]+));/gi, (whole, digits?: string, name = '') => {
    if (!digits) return entities.get(name) ?? whole;
    // The zero turns "x41" into a hexadecimal literal.
    const code = Number(`0${digits}`);
    return code <= 0x10ffff ? String.fromCodePoint(code) : whole;
  });

function attribute(attributes: string, name: string) {
  const [, double, single, bare] =
    new RegExp(`\\s${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)'|(\\S+))`, 'i').exec(attributes) ?? [];
  return decode(double ?? single ?? bare ?? '');
}

function spanMarks(attributes: string): Marks {
  const style = attribute(attributes, 'style');
  const color = /(?:^|;)\s*color\s*:\s*(#[\da-f]{3,8}|rgba?\([\d\s.,]+\)|[a-z]+)/i.exec(style)?.[1];
  const size = Number(/(?:^|;)\s*font-size\s*:\s*([\d.]+)px/i.exec(style)?.[1]);
  return {...(color && {color}), ...(size > 0 && {size})};
}

const inlineTags = new Map<string, (attributes: string) => Marks>([
  ['b', () => ({isBold: true})],
  ['strong', () => ({isBold: true})],
  ['i', () => ({isItalic: true})],
  ['em', () => ({isItalic: true})],
  ['u', () => ({isUnderlined: true})],
  ['span', spanMarks],
  ['a', attributes => ({link: attribute(attributes, 'href')})],
]);

/** Splits a fragment into paragraphs of runs. Unknown tags are removed, but the text inside is kept. */
export function parseHtml(html: string): Run[][] {
  let runs: Run[] = [];
  const paragraphs = [runs];
  const open: {name: string; marks: Marks}[] = [];
  const add = (text: string) => text && runs.push({...open.at(-1)?.marks, text});
  function addSource(source: string) {
    const text = source.replace(/[ \t\r\n]+/g, ' ');
    const isAfterSpace = /[ \n]$/.test(runs.at(-1)?.text ?? ' ');
    add(decode(isAfterSpace ? text.replace(/^ /, '') : text));
  }

  let position = 0;
  for (const match of html.matchAll(MARKUP)) {
    const [markup, slash, tag = '', attributes = ''] = match;
    addSource(html.slice(position, match.index));
    position = match.index + markup.length;
    const name = tag.toLowerCase();
    const marksOf = inlineTags.get(name);
    if (name === 'p') paragraphs.push((runs = []));
    else if (name === 'br') add('\n');
    else if (marksOf && !slash) open.push({name, marks: {...open.at(-1)?.marks, ...marksOf(attributes)}});
    else if (marksOf) {
      // An end tag also closes what was left open inside it.
      const start = open.map(entry => entry.name).lastIndexOf(name);
      if (start >= 0) open.length = start;
    }
  }
  addSource(html.slice(position));
  return paragraphs.filter(paragraph => paragraph.length > 0);
}
