import {useNavigation} from '@react-navigation/native';
import {isHdMode} from '#/common/ScreenUtils';
import {homeUtils} from '#/common/screenRecords';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {GREETING_DELAY, GreetPopupListManager} from '#/managers/GreetPopupListManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {isTestCelebrationDue} from './celebration';

/** In portrait the home tab asks for the popups itself. */
function greetOrShowPopups() {
  if (GreetPopupListManager.getInstance().openDueGreeting() || !isHdMode() || isTestCelebrationDue()) return;
  void RootPopUpManager.getInstance().showPopUps();
}

/** Each focus opens the day's greeting if it is due. Closing it brings another focus, and with that the popups. */
export function useGreeting() {
  const navigation = useNavigation();
  useWhileFocused(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isFocused = true;
    // On a busy phone the timer can fire between the opening of a dialog and the render that brings the blur.
    const greet = () => navigation.isFocused() && greetOrShowPopups();
    // The slot's holder can call it late, or twice.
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
