import {useNavigation} from '@react-navigation/native';

/**
 * Whether the page is a tab, so it has no way back. `canGoBack` would be true there while a dialog or another page is
 * open above the tabs.
 */
export const useIsTab = () => useNavigation().getState()?.type === 'tab';
