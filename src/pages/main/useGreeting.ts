import {useNavigation} from '@react-navigation/native';
import {isHdMode} from '#/common/ScreenUtils';
import {homeUtils} from '#/common/screenRecords';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {GREETING_DELAY, GreetPopupListManager} from '#/managers/GreetPopupListManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {isTestCelebrationDue} from './celebration';

/** In portrait the home tab shows the popups itself. */
function greetOrShowPopups() {
  if (GreetPopupListManager.getInstance().openDueGreeting() || !isHdMode() || isTestCelebrationDue()) return;
  void RootPopUpManager.getInstance().showPopUps();
}

/** Opens the day's greeting on focus if it is due. Closing it focuses the home again, which shows the popups. */
export function useGreeting() {
  const navigation = useNavigation();
  useWhileFocused(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isFocused = true;
    // On a slow phone the timer can fire after a dialog has opened, but before the render that blurs this screen.
    const greet = () => navigation.isFocused() && greetOrShowPopups();
    // The code that set `mainPageEnterFinishedCallback` can call this late, or twice.
    const step = () => {
      clearTimeout(timer);
      if (isFocused) timer = setTimeout(greet, GREETING_DELAY);
    };
    if (homeUtils.mainPageEnterFinishedCallback) homeUtils.mainPageEnterFinishedCallback = step;
    else step();
    return () => {
      isFocused = false;
      clearTimeout(timer);
    };
  }, [navigation]);
}
