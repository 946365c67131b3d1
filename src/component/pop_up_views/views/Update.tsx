import React, {useMemo} from 'react';
import {Image, ScrollView, View} from 'react-native';
import {noop} from 'es-toolkit';
import {platform} from '../../../../common/platform';
import {Config} from '#/common/Config';
import {isHdMode, scaleSize_portrait as scale} from '#/common/ScreenUtils';
import {CustomizeModal} from '#/component/CustomizeModal';
import {serverStyle} from '#/component/server/serverStyle';
import {HBase} from '#/component/StyledText/HBase';
import {CommonPopUpType} from '#/data/DataType';
import type {PopupViewProps, StyleMap} from '#/data/types/popup';
import {useIsMounted} from '#/hooks/useIsMounted';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {toast} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {openInstaller} from '#/service/appPackage';
import {byLang} from '#/utils';
import {initWritePermission} from '#/utils/initWritePermission';
import {logFailure} from '#/utils/logFailure';
import {openStoreListing} from '#/utils/openStoreListing';
import {closePopup} from './serverPopup/closePopup';
import {CircleClose, ClickArea} from './serverPopup/controls';
import {readPopup, type Node} from './serverPopup/readPopup';

const scaled = (style: StyleMap) => serverStyle(style, {scale});

function UpdateNode({type, style, text, textStyle, children}: Node) {
  if (type === 'CONTAINER') {
    return (
      <View style={scaled(style)}>
        <HBase style={[scaled(textStyle)]}>{text}</HBase>
      </View>
    );
  }
  if (type !== 'SCROLLVIEW') return null;
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={scaled(style)}>
      {children.map((line, index) => (
        <HBase key={index} style={[scaled(line.style)]}>
          {line.text}
        </HBase>
      ))}
    </ScrollView>
  );
}

/** Offers a newer version of the installed app. A forced update has no close button. Both ignore the back key. */
export function Update({hide, hideRootPop, data}: PopupViewProps<'force_update' | 'not_force_update'>) {
  const popup = useMemo(() => readPopup(data), [data]);
  const isMounted = useIsMounted();
  const {background_image: background, bottom_out_close: close} = popup.buttons;
  const isForceUpdate = popup.type === CommonPopUpType.force_update;
  const apkUrl = background?.url_scheme ?? '';

  async function installOrDownload() {
    if (!(await initWritePermission())) {
      AnalyticsModule.trackDebug('未授权存储访问权限');
      toast('您未授权存储访问权限, 无法下载更新文件');
      return;
    }
    if ((await openInstaller(apkUrl)) || !isMounted.current) return;
    // The progress popup replaces this one. If this one called `hide` first, a waiting popup would show in between.
    RootPopUpManager.getInstance().showUpdateProgress({apkUrl, isForceUpdate});
  }

  function openStore() {
    if (!isForceUpdate) hide();
    return openStoreListing();
  }

  function onPressBtn() {
    AnalyticsModule.clickEvent({eventName: 'Update_APP', eventDetail: apkUrl});
    void logFailure('The update', platform.name === 'android' ? installOrDownload : openStore);
  }

  return (
    <CustomizeModal animatableVisibility onRequestClose={noop}>
      <View style={[scaled(popup.rootContainerStyle), {transform: [{scale: isHdMode() ? 0.8 : 1}]}]}>
        <View style={scaled(popup.containerStyle)}>
          <Image
            source={{uri: popup.image.includes('https') ? popup.image : Config.CDN_URL + popup.image}}
            style={{width: scale(310), height: scale(365)}}
          />
          {popup.nodes.map((node, index) => (
            <UpdateNode key={index} {...node} />
          ))}
          <ClickArea
            rect={popup.rect}
            label={background?.button_text || byLang('立即更新', 'Update now')}
            scale={scale}
            onPress={onPressBtn}
          />
        </View>
        {!isForceUpdate && (
          <CircleClose button={close} scale={scale} onPress={() => closePopup(popup, close, {hide, hideRootPop})} />
        )}
      </View>
    </CustomizeModal>
  );
}
