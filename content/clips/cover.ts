import {g, inLanguage, type Language, type N, type Text} from '../art/kit';
import {letter, widthOf} from '../art/letter';
import type {Picture} from '../art/render';
import {clip, HEIGHT, WIDTH} from '.';

const shift = {start: 0.5, middle: 0, end: -0.5};
const outline = ({words, x, y, size, align, f = ''}: Text) =>
  letter(words, x + shift[align] * widthOf(words, size), y + size * 0.35, size, f);

/** Words as outlines, since picture files are rendered without a font. */
const outlined = (nodes: N[]): N[] =>
  nodes.map(node => {
    if (node.t === 'g') return {...node, kids: outlined(node.kids)};
    return node.t === 'tx' ? {...outline(node), o: node.o} : node;
  });

/** The card of a video shows its first picture. */
export function clipCover(id: string, language: Language): Picture {
  const scale = 150 / WIDTH;
  return {
    w: 150,
    h: Math.round(HEIGHT * scale),
    kids: [g(0, 0, outlined(inLanguage(clip(id, 0), language)), {sc: scale})],
  };
}
