import {useCallback} from 'react';
import {StackActions, useNavigation, useRoute} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import type {RouteParams} from '#/data/routes';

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

/** For a screen that closes by itself. Going back would close the one above it, which a link or a push may have opened. */
export function useClose() {
  const {key} = useRoute();
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  return useCallback(
    () => navigation.dispatch({...StackActions.pop(), source: key, target: navigation.getState().key}),
    [key, navigation],
  );
}
