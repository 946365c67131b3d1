import {useNavigation} from '@react-navigation/native';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {isTestCelebrationDue} from '#/pages/main/celebration';

/** In ms after the focus. The greeting opens earlier and takes the focus, so that popups follow it. */
const DELAY = 200;

export function usePopups() {
  const navigation = useNavigation();
  useWhileFocused(() => {
    // On a slow phone the timer can fire after a dialog has opened, but before the render that blurs this screen.
    const timer = setTimeout(() => {
      if (navigation.isFocused() && !isTestCelebrationDue()) void RootPopUpManager.getInstance().showPopUps();
    }, DELAY);
    return () => clearTimeout(timer);
  }, [navigation]);
}
