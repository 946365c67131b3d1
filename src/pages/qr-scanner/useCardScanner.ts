import {useEffect, useRef, useState} from 'react';
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {HapticFeedbackTypes} from '#/data/Enumerations';
import type {RouteParams} from '#/data/routes';
import {openFormulaExplain, tellUnsupported} from '#/pages/keyboard_explain/data/openFormulaExplain';
import {HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {readCard} from './cardLink';

/** How long the warning about an unknown code is shown, in ms. */
const NOTICE_TIME = 2000;

/** Handles the codes that the camera reads. A card's explanation replaces the scanner. */
export function useCardScanner() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams, 'qr-scanner'>>();
  const lastCode = useRef('');
  const notice = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [requests, setRequests] = useState(0);
  const [isUnknown, setUnknown] = useState(false);
  useEffect(() => () => clearTimeout(notice.current), []);

  function hideNotice() {
    clearTimeout(notice.current);
    notice.current = undefined;
    setUnknown(false);
  }
  function showNotice() {
    notice.current ??= setTimeout(hideNotice, NOTICE_TIME);
    setUnknown(true);
  }

  async function explain(formula: string) {
    hideNotice();
    setRequests(count => count + 1);
    const result = await openFormulaExplain(formula, params => {
      // The user may have left the scanner by now, or another card's explanation may have replaced it.
      if (navigation.isFocused()) navigation.replace('KeyboardWeb', params);
    });
    setRequests(count => count - 1);
    if (result === 'unsupported' && navigation.isFocused()) tellUnsupported();
  }

  /** The camera reports a visible code many times a second, so repeated codes are ignored. */
  function onBarCodeScanned({data}: {data: string}) {
    if (data === lastCode.current) return;
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    lastCode.current = data;
    const formula = readCard(data);
    if (formula === undefined) showNotice();
    else void explain(formula);
  }

  return {onBarCodeScanned, isLoading: requests > 0, isUnknown};
}
