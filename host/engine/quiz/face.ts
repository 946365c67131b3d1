import {inLanguage, type Language, picture} from '../../../content/art/kit';
import type {Option} from '../../../content/questions/types';
import {drawing, element} from '../kit/dom';
import {answerWidth, written} from './writing';

// The parent of a face is a size container, and sets `--width`: the em of the widest text among its siblings.
export const faceStyle = `
:where(.quiz) .face { display: grid; place-items: center; width: 100%; height: 100%; pointer-events: none; }
:where(.quiz) .face svg { display: block; width: 100cqmin; height: 100cqmin; }
:where(.quiz) .face.words { font-size: min(64 * var(--u), 100cqw / var(--width), 100cqh / var(--height)); line-height: 1.05; }
`;

export const nameOf = ({label, value}: Option, language: Language) => label?.[language] ?? value;

/** What a card or a piece shows: its picture, or else its words. */
export const faceOf = (option: Option, language: Language) =>
  option.show
    ? drawing('face picture', picture(100, 100, inLanguage(option.show, language)))
    : element('div', 'face words', element('span', '', ...written(nameOf(option, language), language)));

/** Gives all texts below `parent` one size, at which the longest fits. Returns its width in em; 0 for pictures. */
export function fitFaces(parent: HTMLElement, options: Option[], language: Language) {
  const names = options.filter(({show}) => !show).map(option => nameOf(option, language));
  const width = Math.max(0, ...names.map(name => answerWidth(name, language)));
  const height = names.some(name => name.includes('/')) ? 1.6 : 1.2;
  const mayBreak = names.some(name => name.length > 6 && /[a-z] |[\u4e00-\u9fff]/.test(name));
  parent.style.setProperty('--width', Math.max(width, 1.2).toFixed(2));
  parent.style.setProperty('--height', String(mayBreak ? 2.15 : height));
  return width;
}
