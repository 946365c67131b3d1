import type {Play} from '../../content/questions/types';
import {ask, tell} from './app';
import {LevelGame} from './LevelGame';

const title = {zh: '积木拼图', en: 'Cube Puzzle'};

/** Skills of the curriculum: blocks to count, taller ones, views from three sides, mirror pictures. */
const [blocks, towers, views, mirrors] = [333, 1611, 1612, 852];

const levels = [
  {skills: [blocks], hard: 0},
  {skills: [blocks], hard: 0.5},
  {skills: [blocks, towers], hard: 0.5},
  {skills: [towers], hard: 0.6},
  {skills: [mirrors], hard: 0},
  {skills: [towers, mirrors], hard: 0.4},
  {skills: [views], hard: 0},
  {skills: [towers, views], hard: 0.3},
  {skills: [mirrors], hard: 0.7},
  {skills: [views], hard: 0.6},
  {skills: [views, mirrors], hard: 0.8},
  {skills: [towers, views, mirrors], hard: 1},
].map((level): Play => ({...level, n: 6, title}));

async function begin() {
  tell('loadingProgress', {progress: 0.5});
  const game = new LevelGame(
    document.body,
    {gameKey: 'cube_puzzle', title, background: '#ffd98a', levels},
    await ask('init'),
  );
  await document.fonts.ready;
  game.open();
  tell('onLoadSuccess');
}

begin().catch((error: unknown) => {
  tell('console', {message: String(error)});
  tell('onLoadFailed');
});
