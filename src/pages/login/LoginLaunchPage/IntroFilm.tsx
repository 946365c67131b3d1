import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {LinearGradient} from '#/component/LinearGradient';
import {SilentFilm} from '#/component/SilentFilm';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {Log} from '#/utils/LogUtils';

const FILM = 'videos/user_guide_video_new_zh.mp4';

const popIn: Keyframe[] = [
  {opacity: 0, transform: [{scale: 0.4}]},
  {at: 0.6, opacity: 1, transform: [{scale: 1.1}]},
  {opacity: 1, transform: [{scale: 1}]},
];
const rock: Keyframe[] = [{transform: [{rotate: '-1.5deg'}]}, {transform: [{rotate: '1.5deg'}]}];

/** Two ribbons of light across opposite corners. */
const VideoLine = () => (
  <Svg
    style={StyleSheet.absoluteFill}
    width="100%"
    height="100%"
    viewBox="0 0 375 812"
    preserveAspectRatio="xMidYMid slice"
  >
    <Path
      d="M-20 116C40 100 20 30 130 -16M250 830C340 810 330 730 395 690"
      fill="none"
      stroke="white"
      strokeOpacity={0.1}
      strokeWidth={18}
    />
  </Svg>
);

/** The film behind the app's name. A poster is shown until it plays, and for good if it cannot. */
export function IntroFilm() {
  const [hasFailed, setFailed] = useState(false);
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.layer}>
      <Image source={pictures.launch_poster.source} resizeMode="cover" style={styles.poster} />
      {!hasFailed && (
        <SilentFilm
          file={FILM}
          onError={({error}) => {
            Log.w('The launch film cannot be played : ', error);
            setFailed(true);
          }}
        />
      )}
      <LinearGradient colors={['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.3)']} style={styles.shade} />
      <Keyframes frames={popIn} duration={600} style={styles.name}>
        <Keyframes frames={rock} duration={1900} loop="alternate">
          <Image source={byLang(pictures.launch_title_zh, pictures.launch_title_en).source} style={styles.title} />
        </Keyframes>
      </Keyframes>
      <VideoLine />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    layer: {...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'none'},
    poster: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
    shade: {position: 'absolute', left: 0, right: 0, bottom: 0, height: scaleSize_portrait(267)},
    name: {marginTop: scaleSize(100, 80)},
    title: {width: scaleSize(260, 364), height: scaleSize(90, 126)},
  });
