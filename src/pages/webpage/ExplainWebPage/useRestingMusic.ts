import {useEffect} from 'react';
import {StoreManager} from '#/managers/StoreManager';
import {SoundService} from '#/service/SoundService';
import {toggleBGM} from '#/state/actions/GameActions';
import {useAppDispatch} from '#/state/AppStore';

/** Silences the music, of the app and of games, until the page closes. */
export function useRestingMusic() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const release = SoundService.getInstance().hold();
    dispatch(toggleBGM(false));
    return () => {
      // Not the value from before: after a change of user, that is the page's own.
      dispatch(toggleBGM(StoreManager.getInstance().isBackgroundMusic()));
      release();
    };
  }, [dispatch]);
}
