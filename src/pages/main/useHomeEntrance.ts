import {useContext} from 'react';
import {useNavigation} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import type {TabType} from '#/data/tabTypes';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {EncourageManager} from '#/managers/EncourageManager';
import {GameManager} from '#/managers/GameManager';
import {TabConfigContext} from '#/Navigator/TabConfigContext';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {noteFestivalShown} from '#/utils/LocalStorageHelper/springFestival';
import {openDialog} from '#/utils/NavigationUtils';

interface Entrance {
  /** `hasTab`: whether the tab bar has this tab; always false in HD, which has no tab bar. */
  isDue(hasTab: (type: TabType) => boolean): boolean;
  /** Must make `isDue` false: a dialog that fails to render closes at once, and would reopen endlessly. */
  open(): void;
}

/** After the guide, the same run of the app shows a new user around, and the explore tab after the first game. */
const newUser: {isWelcomed: boolean; hasNotPlayed?: () => boolean} = {isWelcomed: false};

/** In the order in which they open. */
const entrances: Entrance[] = [
  {
    isDue: () => Boolean(GLOBAL.finishedV7AppGuide) && !newUser.isWelcomed && !isHdMode(),
    open() {
      newUser.isWelcomed = true;
      newUser.hasNotPlayed = GameManager.getInstance().startStamp();
      openDialog({type: 'NewUserTourGuideAuxiliary'});
    },
  },
  {
    isDue: hasTab => hasTab('Discover') && Boolean(store.getState().user.showMallTourGuide),
    open() {
      store.dispatch(updateUser({showMallTourGuide: false}));
      openDialog({type: 'MallTourGuideAuxiliary'});
    },
  },
  {
    isDue: () => !LocalStorageHelper.showedSpringFestival2025DialogToday,
    open() {
      noteFestivalShown();
      openDialog({type: 'SpringFestival2025'});
    },
  },
  {
    isDue: () => EncourageManager.getInstance().isDue(),
    open() {
      EncourageManager.getInstance().noteShown();
      openDialog({type: 'Encourage'});
    },
  },
  {
    isDue: hasTab => hasTab('Explore') && newUser.hasNotPlayed?.() === false,
    open() {
      newUser.hasNotPlayed = undefined;
      openDialog({type: 'TourGuideAuxiliary'});
    },
  },
];

/**
 * Each focus opens the first dialog that is due, and closing it focuses the home again. The greeting and the popups
 * have a longer delay, so they open only when no dialog here is due.
 */
export function useHomeEntrance() {
  const navigation = useNavigation();
  const {tab} = useContext(TabConfigContext);
  useWhileFocused(() => {
    const hasTab = (type: TabType) => !isHdMode() && tab.some(item => item.type === type);
    const openDue = () => navigation.isFocused() && entrances.find(({isDue}) => isDue(hasTab))?.open();
    // The first focus happens while the navigator mounts, before it accepts actions.
    const timer = setTimeout(openDue);
    return () => clearTimeout(timer);
  }, [navigation, tab]);
}
