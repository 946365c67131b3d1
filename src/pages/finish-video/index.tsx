import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {isHdMode, scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {NextGameButton, ResetButton} from '#/component/FinishVideo/buttons';
import {Celebration} from '#/component/FinishVideo/Celebration';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {TouchableScale} from '#/component/TouchableScale';
import type {RouteParams} from '#/data/routes';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {useLeave} from '#/hooks/useLeave';
import {EmptyPage} from '#/pages/EmptyPage';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {replayVideo} from './replayVideo';

type Params = RouteParams['finish-video'];

function Reward({lessonId, sectionId, star}: Params) {
  const leave = useLeave();
  const {top} = useInitialSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar barStyle="light-content" />
      <Celebration {...{lessonId, sectionId, star}} width={scaleSize_portrait(isHdMode() ? 420 : 343)}>
        <ResetButton
          picture={pictures.finish_replay_part}
          pressed={pictures.finish_replay_part_pressed}
          unit={scaleSize}
          onPress={() => leave(() => replayVideo(lessonId, sectionId))}
        />
        <NextGameButton
          picture={pictures.finish_next_part}
          pressed={pictures.finish_next_part_pressed}
          unit={scaleSize}
          text={byLang('下一环节', 'Next part ')}
          onPress={() => leave()}
        />
      </Celebration>
      <TouchableScale
        accessibilityLabel={Strings.warn_back}
        activeScale={0.95}
        style={[styles.home, {top: top + scaleSize(12)}]}
        onPress={() => leave()}
      >
        <Image source={pictures.game_home.source} style={styles.homeIcon} />
      </TouchableScale>
    </View>
  );
}

/** The reward for a part of a lesson that was watched as a video. */
export function FinishVideoPage() {
  const {params} = useRoute<RouteProp<{'finish-video'?: Partial<Params>}, 'finish-video'>>();
  const {lessonId, sectionId, star} = params ?? {};
  if (typeof lessonId === 'number' && typeof sectionId === 'number' && typeof star === 'number') {
    return <Reward {...{lessonId, sectionId, star}} />;
  }
  return <EmptyPage />;
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1},
    home: {position: 'absolute', left: scaleSize(16)},
    homeIcon: {width: scaleSize(40), height: scaleSize(40)},
  });
