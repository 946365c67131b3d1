import {useCallback} from 'react';
import {StackActions, useNavigation, useRoute} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import type {RouteParams} from '#/data/routes';

/**
 * Returns `leave(then)`, which goes back one screen and then calls `then`. It does nothing once the screen has lost the
 * focus, because the second half of a double tap would close the screen below.
 */
export function useLeave() {
  const navigation = useNavigation();
  return (then?: () => void) => {
    if (!navigation.isFocused()) return;
    navigation.goBack();
    then?.();
  };
}

/** For a screen that closes by itself. `goBack` would close the screen above it if a link or a push has opened one. */
export function useClose() {
  const {key} = useRoute();
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  return useCallback(
    () => navigation.dispatch({...StackActions.pop(), source: key, target: navigation.getState().key}),
    [key, navigation],
  );
}
