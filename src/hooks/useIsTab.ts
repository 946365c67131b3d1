import {useNavigation} from '@react-navigation/native';

/** Whether the page is a tab, which has no back button. `canGoBack` is true there while a page is open above it. */
export const useIsTab = () => useNavigation().getState()?.type === 'tab';
