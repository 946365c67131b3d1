import {useEffect, useState} from 'react';
import type {GameState} from '#/data/types/store';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';

export type MusicProps = {
  game: Pick<GameState, 'global_config'>;
  gameActions: {toggleBGM(isOn: boolean): void};
};

/** Gives a function that silences the music, of the app and of games, until the page closes. */
export function useRestingMusic({game, gameActions}: MusicProps) {
  const [_originGameBGM] = useState(game.global_config.bgm);
  const [isSameUser] = useState(() => DataDB.userStamp());
  const actions = useSyncedRef(gameActions);
  useEffect(
    () => () => {
      const isMusicOn = StoreManager.getInstance().isBackgroundMusic();
      // Somebody else has logged in over the page: their games follow their own setting.
      actions.current.toggleBGM(isSameUser() ? _originGameBGM : isMusicOn);
      void SoundService.getInstance().switchBgMusic(isMusicOn);
    },
    [_originGameBGM, isSameUser, actions],
  );
  return () => {
    gameActions.toggleBGM(false);
    void SoundService.getInstance().switchBgMusic(false);
  };
}
