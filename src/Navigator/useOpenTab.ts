import {useContext} from 'react';
import {CommonActions, useNavigation} from '@react-navigation/native';
import {isHdMode} from '#/common/ScreenUtils';
import {TabType} from '#/data/tabTypes';
import {TabConfigContext} from './TabConfigContext';

/**
 * Returns `openTab(name)`. Navigating by the tab's own name would open its page outside of the tabs, which is right
 * only if the main screen does not have that tab. The home is always on the main screen.
 */
export function useOpenTab() {
  const navigation = useNavigation();
  const {tab} = useContext(TabConfigContext);
  return (screen: TabType) => {
    const isOnMain = screen === TabType.Home || (!isHdMode() && tab.some(({type}) => type === screen));
    navigation.dispatch(isOnMain ? CommonActions.navigate('Main', {screen}) : CommonActions.navigate(screen));
  };
}
