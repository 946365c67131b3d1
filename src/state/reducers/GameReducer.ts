import type {UnknownAction} from '@reduxjs/toolkit';
import {GameActionType} from '#/data/actionTypes';
import {DefaultGlobalConfig} from '#/data/GameConfig';
import type {GameData} from '#/data/types/game';
import type {GameState} from '#/data/types/store';
import {gameConfigFields, gameFields} from '../actions/GameActions';

const initial: GameState = {
  gameData: {},
  global_config: DefaultGlobalConfig,
  isPlaying: false,
  isShowingGamePopup: false,
  allGames: {},
  gameChapterLastPlay: {},
};

const addGames = (state: GameState, games: GameData): GameState => ({
  ...state,
  gameData: {...state.gameData, ...games},
});

export function GameReducer(state = initial, action: UnknownAction): GameState {
  const data = action.data ?? {};
  switch (action.type) {
    case GameActionType.RESET_ALL_GAME_DATA:
      return {...state, gameData: {}};
    case GameActionType.INIT_ALL_GAME_DATA:
      return {...state, ...data};
    case GameActionType.UPDATE_GAME_INFO:
      return addGames(state, data as GameData);
    case GameActionType.UPDATE_ONE_GAME_INFO:
      return addGames(state, Object.fromEntries(Object.entries(data).slice(0, 1)));
  }
  const global_config = gameConfigFields.reduce(state.global_config, action);
  if (global_config !== state.global_config) return {...state, global_config};
  return gameFields.reduce(state, action);
}
