/*
 * Shows a fixed page of advice for a phone without network: a heading, then a card with the steps
 * for both systems and a note on the local network. Only the Android build adds a button, which
 * asks SettingsTool to open the network settings and leaves this page open. If the module or its
 * method is absent, the optional calls make the press do nothing. The cross is the page's own way
 * out, since PageRoot gets no title bar.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {platform} from '../../../common/platform';
import {SettingsTool} from '../../../modules/SettingsTool';
import {getIphoneHeaderHeight, scaleSize_portrait as scale, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H13, H15, H17, H20} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {PageContent} from '#/component/PageContent';
import {SolidButton} from '#/component/SolidButton';
import {useLeave} from '#/hooks/useLeave';
import {PageRoot} from '#/pages/PageRoot';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';

/**
 * These entries carry a source and, for the warning sign, the width and height that the styles
 * scale. A replaced picture therefore brings its own size along.
 */
const {NET_BG, NET_BG_HD, NET_CLOSE, NET_WARN} = Images.WARN_POPUP;

/** What to check when the phone has no network, for iOS and for Android. */
export function NetworkTipsPage() {
  const styles = useStyleSheet(makeStyles);
  // The cross calls this through an arrow function, so the press event is not passed on as an
  // argument.
  const leave = useLeave();
  // Only the picture depends on HD mode. The hook sits in the condition itself and so runs on
  // every render, as hooks must. The styles stretch either picture over the full width and height.
  const sky = useHdMode() ? NET_BG_HD : NET_BG;
  return (
    <PageRoot titleBar={null} style={styles.page} background={<Image source={sky.source} style={styles.sky} />}>
      <FocusAwareStatusBar barStyle="light-content" />
      <PageContent scale={scale} contentContainerStyle={styles.column}>
        <View style={styles.heading}>
          <Image source={NET_WARN.source} style={styles.warning} />
          <H20 style={styles.title}>{Strings.network_tips_no_net}</H20>
        </View>
        <View style={styles.card}>
          <H17 style={styles.topic}>{Strings.network_tips_check_permission}</H17>
          <H15 style={styles.system}>{Strings.network_tips_iOS}</H15>
          <H13 style={styles.steps}>{Strings.network_tips_iOS_set}</H13>
          <H20 style={styles.system}>{Strings.network_tips_android}</H20>
          <H13 style={styles.steps}>{Strings.network_tips_android_set}</H13>
          <H12 style={styles.retry}>{Strings.network_tips_retry}</H12>
          <H17 style={[styles.topic, styles.secondTopic]}>{Strings.network_tips_check_localnet}</H17>
          <H13 style={styles.advice}>{Strings.network_tips_check_localnet_content}</H13>
          {platform.name === 'android' && (
            <View style={styles.button}>
              <SolidButton
                width={scale(220)}
                height={scale(45)}
                offetY={scale(5)}
                foregroundColor="rgb(99, 176, 241)"
                backgroundColor="rgb(90, 168, 234)"
                text={Strings.network_tips_go_set}
                textStyle={styles.buttonText}
                onPress={() => SettingsTool?.openNetworkSettings?.()}
              />
            </View>
          )}
        </View>
      </PageContent>
      <ClosePicture picture={NET_CLOSE} activeOpacity={0.9} style={styles.close} onPress={() => leave()} />
    </PageRoot>
  );
}

/**
 * A function rather than a constant, so the scale and the header height are read when the sheet is
 * built, not when the module loads. The cross sits 33 design units below the header height. The
 * column starts 167 units down, which leaves room for the cross above the heading.
 */
const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: 'rgb(99, 97, 213)'},
    sky: {position: 'absolute', width: '100%', height: '100%'},
    column: {paddingTop: scale(167), paddingBottom: scale(15), paddingHorizontal: scale(15)},
    heading: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: scale(5)},
    warning: {width: scale(NET_WARN.width), height: scale(NET_WARN.height)},
    title: {color: colors.white},
    card: {
      marginTop: scale(15),
      paddingVertical: scale(20),
      paddingHorizontal: scale(15),
      borderRadius: scale(15),
      backgroundColor: colors.white,
    },
    topic: {textAlign: 'center'},
    secondTopic: {marginTop: scale(27)},
    system: {marginTop: scale(21)},
    steps: {marginTop: scale(6), color: 'rgb(51, 51, 51)'},
    retry: {marginTop: scale(21), color: 'rgb(102, 102, 102)'},
    advice: {marginTop: scale(15), color: 'rgb(51, 51, 51)'},
    button: {alignSelf: 'center', marginTop: scale(30), marginBottom: scale(5)},
    buttonText: {fontSize: scale(18), color: colors.white},
    close: {position: 'absolute', left: scale(23), top: getIphoneHeaderHeight() + scale(33)},
  });
