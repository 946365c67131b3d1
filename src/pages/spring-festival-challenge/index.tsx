import React from 'react';
import {useHdMode} from '#/common/ScreenUtils';
import {Landscape} from './Landscape';
import {Portrait} from './Portrait';

/** The seasonal coin challenge: a board, a web game that costs tickets, and prizes after the end. */
export const SpringFestivalChallenge = () => (useHdMode() ? <Landscape /> : <Portrait />);
