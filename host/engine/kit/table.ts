import {element} from './dom';
import type {Host} from './Host';
import {scene} from './scene';
import {kitStyle} from './style';

/** What everything is played on: fills its container. `style` is what the game brings along. */
export function table({language, background}: Pick<Host, 'language' | 'background'>, style = '') {
  const view = element('div', 'game', element('style', '', kitStyle + style), scene(background));
  view.lang = language;
  return view;
}
