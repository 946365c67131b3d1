import {GameActionType} from '#/data/actionTypes';
import type {GameData, GameGlobalConfig} from '#/data/types/game';
import type {GameState} from '#/data/types/store';
import {fieldActions} from '../fieldActions';

export {GameActionType};

export const gameFields = fieldActions<GameState>();
const {sets} = gameFields;

export const updateGamePlayingStatus = sets(GameActionType.UPDATE_GAME_PLAYING_STATUS, 'isPlaying');
export const toggleIsShowingGamePopup = sets(GameActionType.TOGGLE_IS_SHOWING_GAME_POPUP, 'isShowingGamePopup');
export const updateAllGames = sets(GameActionType.UPDATE_ALL_GAMES, 'allGames');
export const changeGameChapterLastPlay = sets(GameActionType.CHANGE_GAME_CHAPTER_LAST_PLAY, 'gameChapterLastPlay');

/** Actions that each set one field of `global_config`. */
export const gameConfigFields = fieldActions<GameGlobalConfig>();
const {sets: configures} = gameConfigFields;

export const toggleBGM = configures(GameActionType.TOGGLE_BGM, 'bgm');
export const toggleSoundEffect = configures(GameActionType.TOGGLE_SOUND_EFFECT, 'sound_effect');
export const toggleVibrate = configures(GameActionType.TOGGLE_VIBRATE, 'vibrate');
export const updateTopMargin = configures(GameActionType.UPDATE_TOP_MARGIN, 'top_margin');
export const updateGameLanguage = configures(GameActionType.UPDATE_LANGUAGE, 'language');

export const resetAllGameData = () => ({type: GameActionType.RESET_ALL_GAME_DATA});
/** From storage. */
export const initAllGameData = (data: Partial<GameState>) => ({type: GameActionType.INIT_ALL_GAME_DATA, data});
export const updateGameInfo = (data: GameData) => ({type: GameActionType.UPDATE_GAME_INFO, data});
/** Takes the first game of `data`. */
export const updateOneGameInfo = (data: GameData) => ({type: GameActionType.UPDATE_ONE_GAME_INFO, data});
