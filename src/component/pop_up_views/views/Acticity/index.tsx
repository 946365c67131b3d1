import React, {useMemo} from 'react';
import {isHdMode, scaleSize} from '#/common/ScreenUtils';
import {CustomizeModal} from '#/component/CustomizeModal';
import type {PopupButton, PopupViewProps} from '#/data/types/popup';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {closePopup} from '../serverPopup/closePopup';
import {readPopup} from '../serverPopup/readPopup';
import {CardLayout} from './CardLayout';
import {PictureLayout} from './PictureLayout';

/** The popup whose whole look comes from its record: a card with text and buttons, or a picture with nodes on it. */
export function Activity({hide, hideRootPop, data}: PopupViewProps<'Activity'>) {
  const popup = useMemo(() => readPopup(data), [data]);
  const {type, subtype, id, buttons} = popup;
  const scale = (length: number) => scaleSize(length) * (isHdMode() ? popup.hdFactor : popup.factor);

  function onPressBtn(button?: PopupButton) {
    AnalyticsModule.click(`${type}_${subtype}（${id}）_${button ? button.button_text : 'OK'}`);
    if (button?.url_scheme) void UrlNavigationService.getInstance().handleUrl(button.url_scheme);
    hideRootPop();
  }
  const onClose = (button?: PopupButton) => closePopup(popup, button, {hide, hideRootPop});

  const isCard = Boolean(popup.title || popup.content || buttons.bottom_left || buttons.bottom_right);
  const Layout = isCard ? CardLayout : PictureLayout;

  // Works without a close button too. Otherwise a link could open a popup that cannot be closed.
  const onBack = () => onClose(buttons.top_right_close ?? buttons.bottom_out_close);

  return (
    <CustomizeModal visible isFitted onRequestClose={onBack}>
      <Layout {...{popup, scale, onPressBtn, onClose}} />
    </CustomizeModal>
  );
}
