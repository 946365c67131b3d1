import React from 'react';
import {StyleSheet, View} from 'react-native';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {HBase} from '#/component/StyledText/HBase';
import type {RouteParams} from '#/data/routes';
import {useLeave} from '#/hooks/useLeave';
import {readVideos} from '#/managers/FunClassManager/readVideos';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';

type Name = 'VideoDataFlowWarn';

const megabytes = (bytes?: number) => (bytes ? (bytes / 1024 / 1024).toFixed(1) : '0');

/** Asks before a video plays over cellular data. The answer only applies to this video. */
export function VideoDataFlowWarnPage() {
  const styles = useStyleSheet(makeStyles);
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams, Name>>();
  const {params} = useRoute<RouteProp<Partial<RouteParams>, Name>>();
  // A link can pass any value.
  const [video] = readVideos([params?.video]);
  const size = megabytes(video?.size);
  const leave = useLeave();

  function cancel() {
    AnalyticsModule.click('VideoDataFlowWarnPage_Cancel');
    leave();
  }
  function play() {
    if (!navigation.isFocused()) return;
    AnalyticsModule.click('VideoDataFlowWarnPage_PersistPlay');
    if (video) navigation.replace('CommonVideo', {videos: [video], from: 'tavrelio'});
    else leave();
  }
  const button = (text: string, style: object, onPress: () => void) => (
    <TouchableScale activeScale={0.92} activeOpacity={1} style={[styles.button, style]} onPress={onPress}>
      <HBase style={styles.label}>{text}</HBase>
    </TouchableScale>
  );
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar barStyle="light-content" />
      <HBase style={styles.note}>
        {byLang('您正在使用手机流量，是否继续播放？', 'You are on mobile data. Play the video anyway?')}
      </HBase>
      <View style={styles.buttons}>
        {button(byLang('取消', 'Cancel'), styles.cancel, cancel)}
        {button(byLang(`播放（${size}M）`, `Play (${size} MB)`), styles.play, play)}
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgb(102,102,102)'},
    note: {
      paddingHorizontal: unit(20),
      fontSize: unit(17),
      lineHeight: unit(24),
      textAlign: 'center',
      color: colors.white,
    },
    buttons: {flexDirection: 'row', gap: unit(30), marginTop: unit(30)},
    button: {alignItems: 'center', justifyContent: 'center', height: unit(49), borderRadius: unit(25)},
    cancel: {width: unit(100), borderWidth: unit(2), borderColor: colors.white},
    play: {width: unit(140), backgroundColor: colors.yellowEdge},
    label: {fontSize: unit(15), color: colors.white},
  });
