import {useEffect, useRef, useState} from 'react';
import {useNavigation} from '@react-navigation/native';
import {cancelAnimation} from 'react-native-reanimated';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {TabType} from '#/data/tabTypes';
import type {RecommendedModule} from '#/data/types/practice';
import {useIsInFront} from '#/hooks/useIsInFront';
import {useIsMounted} from '#/hooks/useIsMounted';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {useToday} from '#/hooks/useToday';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {useOpenTab} from '#/Navigator/useOpenTab';
import {delay} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {fetchModule} from './modules';
import {makeTracks, resetAnimation, updateAnimationAfterNetwork, updateAnimationBeforeNetwork} from './tracks';

/** Minimum time that the search is shown, in ms. */
const SEARCH = 3000;

interface Card {
  status: 'loading' | 'success' | 'error';
  /** Kept while the next one is loading. */
  module?: RecommendedModule;
}

/** Loads the module that the server recommends to the kid, and animates the card. */
export function useAIRecommend() {
  const navigation = useNavigation();
  const openTab = useOpenTab();
  const today = useToday();
  const isInFront = useIsInFront();
  const isMounted = useIsMounted();
  const [tracks] = useState(makeTracks);
  const [{status, module}, setCard] = useState<Card>({status: 'loading'});
  /** The latest load, and whether the kid has played since. */
  const load = useRef({day: '', isUnderWay: false, hasPlayed: false});

  async function initAIRecommend() {
    const {current} = load;
    if (current.isUnderWay && current.day === today) return;
    const own = {day: today, isUnderWay: true, hasPlayed: false};
    load.current = own;
    setCard({status: 'loading', module});
    resetAnimation(tracks);
    updateAnimationBeforeNetwork(tracks);
    // If the request fails, this does not wait for the delay.
    const answer = await logFailure('The recommended practice', () => Promise.all([fetchModule(), delay(SEARCH)]));
    own.isUnderWay = false;
    if (!isMounted.current || load.current !== own) return;
    const recommended = answer?.[0];
    const shown = recommended ?? module;
    setCard({status: recommended ? 'success' : 'error', module: shown});
    if (shown) updateAnimationAfterNetwork(tracks);
    // The error view covers the ring.
    else cancelAnimation(tracks.ring);
  }

  // Reloads a closed module, which a lesson may have opened since, and loads a new one each day.
  const latest = useSyncedRef({initAIRecommend, isClosed: module?.is_closed});
  useEffect(() => {
    const {day, hasPlayed} = load.current;
    if (isInFront && (hasPlayed || latest.current.isClosed || day !== today)) void latest.current.initAIRecommend();
  }, [isInFront, today, latest]);
  useEffect(() => () => cancelAnimation(tracks.ring), [tracks]);

  function onPress() {
    // Ignores the second half of a double tap, when the page is already left.
    if (!module || !navigation.isFocused()) return;
    const {module_name, is_closed, is_finished} = module;
    if (is_closed) {
      if (isHdMode()) GLOBAL.navigator.goBack();
      else openTab(TabType.Home);
    } else if (!is_finished) {
      load.current.hasPlayed = true;
      CocosPackageManager.getInstance().runAiRecommendTest(module_name, module_name);
    }
  }
  return {status, module, tracks, initAIRecommend, onPress};
}
