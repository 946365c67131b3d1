import {useNavigation} from '@react-navigation/native';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {isTestCelebrationDue} from '#/pages/main/celebration';

/** In ms after the focus. The greeting opens earlier and takes the focus, so that popups follow it. */
const DELAY = 200;

export function usePopups() {
  const navigation = useNavigation();
  useWhileFocused(() => {
    // On a busy phone the timer can fire between the opening of a dialog and the render that brings the blur.
    const timer = setTimeout(() => {
      if (navigation.isFocused() && !isTestCelebrationDue()) void RootPopUpManager.getInstance().showPopUps();
    }, DELAY);
    return () => clearTimeout(timer);
  }, [navigation]);
}
