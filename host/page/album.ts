import {make, type Control} from './controls';
import type {Device} from './Device';

/** The pictures that the app has saved. A click shows one in its full size. */
export function albumList({album}: Device): Control {
  const element = make('div', {className: 'album', ariaLabel: 'Album'}, 'No pictures yet');
  let drawn = 0;
  return {
    element,
    draw() {
      if (drawn === album.length) return;
      drawn = album.length;
      const pictures = album.map((src, i) => make('img', {src, alt: `Picture ${album.length - i}`}));
      element.replaceChildren(...pictures.map(picture => make('a', {href: picture.src, target: '_blank'}, picture)));
    },
  };
}
