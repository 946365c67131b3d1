import {useCallback} from 'react';
import {useFocusEffect} from '@react-navigation/native';
import {RootPopUpManager} from '#/managers/RootPopUpManager';

/** In ms after the focus. The greeting opens earlier and takes the focus, so that popups follow it. */
const DELAY = 200;

export function usePopups() {
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => void RootPopUpManager.getInstance().showPopUps(), DELAY);
      return () => clearTimeout(timer);
    }, []),
  );
}
