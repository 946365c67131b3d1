import React from 'react';
import {Game} from './Game';

const firstLesson = {skills: [211], n: 5};
export const Quiz = () => <Game wanted={firstLesson} level={1001} />;
