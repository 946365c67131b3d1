import {useContext} from 'react';
import {CommonActions, useNavigation} from '@react-navigation/native';
import {isHdMode} from '#/common/ScreenUtils';
import {TabType} from '#/data/tabTypes';
import {TabConfigContext} from './TabConfigContext';

/**
 * Gives `openTab(name)`. By its own name a tab's page opens outside of the tabs, which is right only where the main
 * screen does not have that tab. The home is always on the main screen.
 */
export function useOpenTab() {
  const navigation = useNavigation();
  const {tab} = useContext(TabConfigContext);
  return (screen: TabType) => {
    const isOnMain = screen === TabType.Home || (!isHdMode() && tab.some(({type}) => type === screen));
    navigation.dispatch(isOnMain ? CommonActions.navigate('Main', {screen}) : CommonActions.navigate(screen));
  };
}
