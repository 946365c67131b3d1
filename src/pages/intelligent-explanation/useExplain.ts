import {useState} from 'react';
import {useNavigation} from '@react-navigation/native';
import {openFormulaExplain} from '#/pages/keyboard_explain/data/openFormulaExplain';
import {readyNavigator} from '#/utils/NavigationUtils';

/** For a page with formulas to press. `explain` resolves to whether the explanation has opened. */
export function useExplain() {
  const navigation = useNavigation();
  const [isBusy, setBusy] = useState(false);

  async function explain(text: string) {
    let isOpened = false;
    setBusy(true);
    await openFormulaExplain(text, params => {
      // The user may have left the page during the request.
      if (!navigation.isFocused()) return;
      readyNavigator()?.navigate('KeyboardWeb', params);
      isOpened = true;
    });
    setBusy(false);
    return isOpened;
  }
  return {isBusy, setBusy, explain};
}
