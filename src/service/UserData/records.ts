import {STORE_GAME, STORE_USER} from '#/common/StorageKeys';
import type {GameState, UserState} from '#/data/types/store';
import {changeGameChapterLastPlay, resetAllGameData, updateGameInfo} from '#/state/actions/GameActions';
import {initUserInfo, resetUserInfo} from '#/state/actions/UserActions';
import {restore} from '#/state/restore';
import type {UserData} from './index';

/**
 * Lays what the new user has stored over the former one's state. The catalogue of games and the settings for web games
 * stay: they are the device's.
 */
export function enterRecords({store}: typeof UserData) {
  store.dispatch(resetUserInfo());
  restore(STORE_USER, (user: UserState) => store.dispatch(initUserInfo(user)));

  store.dispatch(resetAllGameData());
  store.dispatch(changeGameChapterLastPlay({}));
  restore(STORE_GAME, ({gameData = {}, gameChapterLastPlay = {}}: Partial<GameState>) => {
    store.dispatch(updateGameInfo(gameData));
    store.dispatch(changeGameChapterLastPlay(gameChapterLastPlay));
  });
}
