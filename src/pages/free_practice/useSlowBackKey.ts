import {useRef} from 'react';
import {useNavigation} from '@react-navigation/native';
import {platform} from '../../../common/platform';
import {useBackKey} from '#/hooks/useBackKey';
import {useWhileFocused} from '#/hooks/useWhileFocused';

/** In ms, on Android. */
const DELAY = 300;

/** The back key leaves the page after a delay, and only once. Without a page to return to, it isn't handled here. */
export function useSlowBackKey() {
  const navigation = useNavigation();
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useWhileFocused(
    () => () => {
      clearTimeout(leaving.current);
      leaving.current = undefined;
    },
    [],
  );
  useBackKey(() => {
    if (!navigation.canGoBack()) return false;
    if (platform.name === 'android') leaving.current ??= setTimeout(navigation.goBack, DELAY);
    else navigation.goBack();
    return true;
  });
}
