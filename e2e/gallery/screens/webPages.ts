import {settings} from '../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {fullScreenPage, landingPage} from '#/data/webPages';
import {FeedbackWebManager} from '#/managers/FeedbackWebManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {goToLinkCustomer} from '#/utils/NavigationUtils';
import type {Cases} from '../overlays/Case';

/** The parents' web pages. */
export const webPages: Cases = {
  'Web: contact': () => GLOBAL.navigator.navigate('ContactUsWeb'),
  'Web: customer service': () => goToLinkCustomer(),
  'Web: research': () => GLOBAL.navigator.navigate('UserResearch'),
  'Web: privacy': () => GLOBAL.navigator.navigate('PrivacySettingWeb'),
  'Web: privacy, revoke': () => {
    GLOBAL.navigator.navigate('PrivacySettingWeb');
    WarnPopupManager.getInstance().popupPrivacyRevoke(() => {});
  },
  'Web: no question cards': () => GLOBAL.navigator.navigate('CommonWeb', {source: landingPage('qr-code-need-help')}),
  'Web: test page': () =>
    GLOBAL.navigator.navigate(
      'CommonWeb',
      fullScreenPage(`${settings.cdn.default}h5/landing/test/index.html?from=gallery`, '#ffffff'),
    ),
  'Web: feedback': () => FeedbackWebManager.getInstance().show(),
};
