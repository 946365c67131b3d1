import {useEffect, useState} from 'react';
import {VoiceType} from '#/data/Enumerations';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {SoundService} from '#/service/SoundService';
import {useAppSelector} from '#/state/AppStore';
import {coinsOf, payForVideo, type FinishedVideo} from './payout';

/** How long the won coins are shown, in ms. */
const SHOW = 2500;

/** Credits the coins once, on mount. `won` changes to 0 when the coins have moved to the `balance`. */
export function usePayout(video: FinishedVideo) {
  const [finished] = useState(video);
  const [won, setWon] = useState(() => coinsOf(finished));
  const [before] = useState(() => RewardSystemManager.getInstance().peekCoins());
  // The store may not have loaded the balance yet.
  const balance = useAppSelector(({user}) => Math.max(before, user.curCoins ?? 0));

  useEffect(() => {
    payForVideo(finished);
    const timer = setTimeout(() => {
      setWon(0);
      SoundService.getInstance().playEffect(VoiceType.ADD_COINS);
    }, SHOW);
    return () => clearTimeout(timer);
  }, [finished]);
  return {won, balance};
}
