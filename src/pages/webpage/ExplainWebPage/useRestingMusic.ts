import {useEffect, useEffectEvent, useState} from 'react';
import type {GameState} from '#/data/types/store';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';

export type MusicProps = {
  game: Pick<GameState, 'global_config'>;
  gameActions: {toggleBGM(isOn: boolean): void};
};

/** Silences the music, of the app and of games, until the page closes. */
export function useRestingMusic({game, gameActions}: MusicProps) {
  const [_originGameBGM] = useState(game.global_config.bgm);
  const [isSameUser] = useState(() => DataDB.userStamp());
  const toggleGames = useEffectEvent((isOn: boolean) => gameActions.toggleBGM(isOn));
  useEffect(() => {
    const release = SoundService.getInstance().hold();
    toggleGames(false);
    return () => {
      // For another user, who has logged in over the page, games follow that user's setting.
      toggleGames(isSameUser() ? _originGameBGM : StoreManager.getInstance().isBackgroundMusic());
      release();
    };
  }, [_originGameBGM, isSameUser]);
}
