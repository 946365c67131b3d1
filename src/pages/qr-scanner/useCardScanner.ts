import {useEffect, useRef, useState} from 'react';
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {HapticFeedbackTypes} from '#/data/Enumerations';
import type {RouteParams} from '#/data/routes';
import {openFormulaExplain, tellUnsupported} from '#/pages/keyboard_explain/data/openFormulaExplain';
import {HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {readCard} from './cardLink';

/** How long an unknown code is pointed out, in ms. */
const NOTICE_TIME = 2000;

/** Takes what the camera reads. A card's explanation opens in place of the scanner. */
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
      // By now the scanner can have been left, or another card's answer has replaced it.
      if (navigation.isFocused()) navigation.replace('KeyboardWeb', params);
    });
    setRequests(count => count - 1);
    if (result === 'unsupported' && navigation.isFocused()) tellUnsupported();
  }

  /** The camera reports a code many times a second for as long as it sees it. */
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
