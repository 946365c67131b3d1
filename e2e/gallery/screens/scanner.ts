/*
 * Opens the code scanner with a chosen camera permission and a chosen code in front of the camera,
 * and the page that explains a formula. The device settings, the switch for the cards and the
 * blocked request must all be in place before the scanner opens. The codes come from the prepared
 * question cards.
 */
import {device} from '../../../host/libraries/device';
import {questionCards} from '../../../content/data/questionCards';
import {GLOBAL} from '#/common/Global';
import {APP_SWITCH_KEY} from '#/common/StorageKeys';
import {landingPage} from '#/data/webPages';
import {openFormulaExplain} from '#/pages/keyboard_explain/data/openFormulaExplain';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import type {Cases} from '../overlays/Case';

type Shown = Partial<Pick<typeof device.settings, 'camera' | 'heldCode'>>;

/** No card is answered, so that the scanner stays. */
function scan({camera = 'allowed', heldCode = ''}: Shown) {
  // The promise never settles, so a scanned card stays unanswered.
  FunService.getInstance().getFormulaExplain = () => new Promise(() => {});
  DataDB.setItem(`${APP_SWITCH_KEY}intelligent_explanation_get_cards_entrance`, 'on');
  // Both settings are written each time, so a code or a refusal from an earlier case does not
  // stay.
  device.set({camera, heldCode});
  GLOBAL.navigator.navigate('qr-scanner');
}
/**
 * Gives the first fitting text. Without one it is undefined, and scan then uses its default.
 */
const codeOf = (isWanted: (text: string) => boolean) => questionCards.find(({text}) => isWanted(text))?.text;
const isCard = (text: string) => text.includes('/e/');

export const scanner: Cases = {
  'Scanner, question': () => scan({camera: 'unasked'}),
  'Scanner, refused': () => scan({camera: 'denied'}),
  'Scanner, no card': () => scan({}),
  'Scanner, card': () => scan({heldCode: codeOf(isCard)}),
  'Scanner, unknown code': () => {
    // Starts without a code and holds one up after 3.5 s, which leaves 1 s until the picture.
    scan({});
    // The notice is short, and the picture is taken after 4.5 s.
    setTimeout(() => device.set({heldCode: codeOf(text => !isCard(text))}), 3500);
  },
  'Explanation page': () =>
    void openFormulaExplain('72÷[(9-6)×3]', page => GLOBAL.navigator.navigate('KeyboardWeb', page)),
  // Other pages do not send the event that ends the loading state.
  'Explanation page, loading': () => GLOBAL.navigator.navigate('KeyboardWeb', {source: landingPage('bridge-test')}),
};
