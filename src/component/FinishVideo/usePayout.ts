import {useEffect, useState} from 'react';
import {VoiceType} from '#/data/Enumerations';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {SoundService} from '#/service/SoundService';
import {useAppSelector} from '#/state/AppStore';
import {coinsOf, payForVideo, type FinishedVideo} from './payout';

/** How long the coins that were won are on show, in ms. */
const SHOW = 2500;

/** Pays once, when the view has appeared. `won` is 0 when the coins have gone into the `balance`. */
export function usePayout(video: FinishedVideo) {
  const [finished] = useState(video);
  const [won, setWon] = useState(() => coinsOf(finished));
  const [before] = useState(() => RewardSystemManager.getInstance().peekCoins());
  // The store may not have read the balance yet.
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
