/*
 * Opens the game at level 3, asking for a pile.
 */
import React from 'react';
import {Game} from './Game';

const melons = {kind: 'pile'} as const;
export const Pile = () => <Game wanted={melons} level={3} />;
