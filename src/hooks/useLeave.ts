import {useNavigation} from '@react-navigation/native';

/**
 * Gives `leave(then)`, which goes back one screen and then calls `then`. It does nothing once the screen has lost the
 * focus: the second half of a double tap would close the screen below.
 */
export function useLeave() {
  const navigation = useNavigation();
  return (then?: () => void) => {
    if (!navigation.isFocused()) return;
    navigation.goBack();
    then?.();
  };
}
