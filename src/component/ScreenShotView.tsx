import React, {useEffect, useState} from 'react';
import {Share, StyleSheet, View} from 'react-native';
import {captureScreen} from 'react-native-view-shot';
import {platform} from '../../common/platform';
import {GLOBAL} from '#/common/Global';
import {useObserved} from '#/common/observable';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Image} from '#/component/AppImage';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {FeedbackWebManager} from '#/managers/FeedbackWebManager';
import {PackageManager} from '#/managers/PackageManager';
import {hideVideoExplain} from '#/managers/runningGame/view';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {ScreenShotService, type ScreenShot} from '#/service/ScreenShotService';
import {sendScreenShot} from '#/service/sendScreenShot';
import {WeChatService} from '#/service/WeChatService';
import {appLock} from '#/state/appLock';
import {logFailure} from '#/utils/logFailure';

/** In ms. */
const SHOWN_FOR = 5000;
const CHAT = 0;

const hidden = {visible: false, imgSrc: ''};

/** iOS reports a screenshot without its picture, so the app captures the screen itself. */
async function findPicture({uri = ''}: ScreenShot) {
  if (platform.name !== 'ios') return uri;
  const packages = PackageManager.getInstance();
  if (packages.checkWebGame(packages.getGameKey()) || GLOBAL.currentScreen === 'KeyboardWeb') return undefined;
  return captureScreen();
}

async function sharePicture(path: string) {
  const weChat = WeChatService.getInstance();
  if (await weChat.isWXAppInstalled()) await weChat.shareLocalImage({imageUrl: path, scene: CHAT});
  else if (platform.name === 'ios') await Share.share({title: '', message: '', url: path});
  else ToastManager.getInstance().show({contentText: '没有安装微信', rightImg: Images.GENERAL.RABBIT});
}

const reportClick = (eventDetail: string) => AnalyticsModule.clickEvent({eventName: 'ScreenShot', eventDetail});

/**
 * Floats over every screen for a moment after a screenshot, and offers to share the picture or to send it as feedback.
 * Only the Chinese build has it.
 */
export function ScreenShotView(props: {visible: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const [{visible, imgSrc}, setShown] = useState({...hidden, visible: props.visible});
  const hide = () => setShown(hidden);
  const isLocked = useObserved(appLock);

  useEffect(() => {
    if (GLOBAL.shortLang !== 'zh') return;
    ScreenShotService.getInstance().addListenner(shot => {
      void logFailure('Showing a screenshot', async () => {
        const picture = await findPicture(shot);
        if (picture === undefined) return;
        setShown({visible: true, imgSrc: picture});
        // A later screenshot does not extend the time.
        setTimeout(hide, SHOWN_FOR);
      });
    });
  }, []);

  function share() {
    void logFailure('Sharing a screenshot', () => sharePicture(imgSrc));
    reportClick('ScreenShot_Share');
  }
  function giveFeedback() {
    // Closes the video explanation, which would cover the panel.
    hideVideoExplain();
    FeedbackWebManager.getInstance().show();
    hide();
    reportClick('ScreenShot_Feedback');
    void logFailure('Sending a screenshot', () => sendScreenShot(imgSrc));
  }

  if (!visible || isLocked) return null;
  return (
    <View style={styles.panel}>
      <TouchableScale accessibilityLabel={Strings.feedback} style={[styles.ground, styles.card]} onPress={giveFeedback}>
        <Image source={{uri: imgSrc && `file://${imgSrc}`}} resizeMode="stretch" style={styles.picture} />
        <View style={styles.row}>
          <Glyph name="mail" size={scaleSize_portrait(14)} color={colors.white} />
          <HBase style={styles.caption}>{Strings.feedback}</HBase>
        </View>
      </TouchableScale>
      <TouchableScale style={[styles.ground, styles.row, styles.share]} onPress={share}>
        <Glyph name="share" size={scaleSize_portrait(14)} color={colors.white} />
        <HBase style={styles.caption}>{Strings.share}</HBase>
      </TouchableScale>
      <View style={styles.rabbit}>
        <Image source={Images.COMPONENT.CAPTURE_RABBIT.source} style={styles.fill} />
      </View>
    </View>
  );
}

const WIDTH = 95;

const makeStyles = () =>
  StyleSheet.create({
    panel: {
      position: 'absolute',
      top: '40%',
      right: scaleSize_portrait(5),
      width: scaleSize_portrait(WIDTH),
      gap: scaleSize_portrait(10),
    },
    ground: {borderRadius: scaleSize_portrait(5), backgroundColor: 'rgba(0, 0, 0, 0.7)'},
    card: {alignItems: 'center', paddingTop: scaleSize_portrait(9)},
    picture: {width: scaleSize_portrait(78), height: scaleSize_portrait(80), borderRadius: scaleSize_portrait(3)},
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaleSize_portrait(5),
      height: scaleSize_portrait(28),
    },
    share: {width: scaleSize_portrait(WIDTH)},
    caption: {color: colors.white, fontSize: scaleSize_portrait(13), lineHeight: scaleSize_portrait(18)},
    rabbit: {
      position: 'absolute',
      top: scaleSize_portrait(-48),
      left: scaleSize_portrait((WIDTH - 51) / 2),
      width: scaleSize_portrait(51),
      height: scaleSize_portrait(55),
      pointerEvents: 'none',
    },
    fill: {width: '100%', height: '100%'},
  });
