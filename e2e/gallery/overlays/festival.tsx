/*
 * Opens two dialogs by their type alone, without further data.
 */
import {openDialog} from '#/utils/NavigationUtils';
import type {Cases} from './Case';

export const festival: Cases = {
  SpringFestival2025: () => openDialog({type: 'SpringFestival2025'}),
  Encourage: () => openDialog({type: 'Encourage'}),
};
