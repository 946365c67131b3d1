import {useCallback} from 'react';
import {useFocusEffect, useNavigation} from '@react-navigation/native';
import {EncourageManager} from '#/managers/EncourageManager';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {noteFestivalShown} from '#/utils/LocalStorageHelper/springFestival';
import {openDialog} from '#/utils/NavigationUtils';

interface Entrance {
  isDue(): boolean;
  /** Must end the due state itself: a dialog that fails to render closes at once, and would reopen without end. */
  open(): void;
}

/** In the order in which they open. */
const entrances: Entrance[] = [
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
];

/**
 * Each focus opens the first dialog that is due, and closing it brings the next focus. The greeting and the popups wait
 * longer, so they come when nothing here is left.
 */
export function useHomeEntrance() {
  const navigation = useNavigation();
  useFocusEffect(
    useCallback(() => {
      // The first focus comes while the navigator mounts, before it takes actions.
      const timer = setTimeout(() => navigation.isFocused() && entrances.find(({isDue}) => isDue())?.open());
      return () => clearTimeout(timer);
    }, [navigation]),
  );
}
