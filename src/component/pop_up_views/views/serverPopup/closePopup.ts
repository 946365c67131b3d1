import type {PopupButton, PopupViewProps} from '#/data/types/popup';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import type {Popup} from './readPopup';

type Closers = Pick<PopupViewProps<'Activity'>, 'hide' | 'hideRootPop'>;

/** A close button with a link closes the whole layer, so that no further popup covers the link's target. */
export function closePopup({type, subtype, id}: Popup, button: PopupButton | undefined, {hide, hideRootPop}: Closers) {
  AnalyticsModule.clickEvent({eventName: `Close_${type}_${subtype}`, eventDetail: id});
  if (!button?.url_scheme) return hide();
  void UrlNavigationService.getInstance().handleUrl(button.url_scheme);
  return hideRootPop();
}
