import {element} from './dom';
import type {Host} from './Host';
import {lookOf, skinOf} from './looks';
import {scene} from './scene';
import {kitStyle} from './style';

/** The root view of a game, which fills its container. `style` is the game's own CSS. */
export function table({language, background, skin}: Pick<Host, 'language' | 'background' | 'skin'>, style = '') {
  const {edge = '#b9d9ee', tray = '#d3f3d8', shape = 'plain'} = lookOf(skin);
  const ground = scene(background, skinOf(skin));
  const view = element('div', `game ${shape}-answers`, element('style', '', kitStyle + style), ground);
  view.lang = language;
  view.style.setProperty('--edge', edge);
  view.style.setProperty('--tray', tray);
  return view;
}
