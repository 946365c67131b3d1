import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedStyle} from 'react-native-reanimated';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {CARD, trackUnit, unit} from './size';
import type {TrackName, Tracks} from './tracks';

/** Signs that drift past the lens. */
const signs: {track: TrackName; text: string; x: number; y: number; turn: number; colour: string}[] = [
  {track: 'sign1', text: '+', x: -6, y: 20, turn: -12, colour: colors.yellow},
  {track: 'sign2', text: '7', x: 250, y: 24, turn: 10, colour: colors.pink},
  {track: 'sign3', text: '−', x: 96, y: 112, turn: 8, colour: colors.green},
  {track: 'sign4', text: '3', x: 186, y: 108, turn: -8, colour: colors.blue},
  {track: 'sign5', text: '=', x: 218, y: 64, turn: 14, colour: colors.orange},
];

function Sign({drift, text, x, y, turn, colour}: (typeof signs)[number] & {drift: Tracks[TrackName]}) {
  const styles = useStyleSheet(makeStyles);
  const scale = trackUnit();
  const moved = useAnimatedStyle(() => ({transform: [{translateX: drift.get() * scale}, {rotate: `${turn}deg`}]}));
  return (
    <Reanimated.View style={[styles.sign, {left: unit(x), top: unit(y), backgroundColor: colour}, moved]}>
      <HBase style={styles.signText}>{text}</HBase>
    </Reanimated.View>
  );
}

/** The rabbit under the lens, shown during the request. */
export function Search({tracks}: {tracks: Tracks}) {
  const {search, ring, lens, rays, beam, signs: signsSeen, caption} = tracks;
  const styles = useStyleSheet(makeStyles);
  const way = unit(CARD.height);
  const looks = {
    search: useAnimatedStyle(() => ({opacity: search.get()})),
    ring: useAnimatedStyle(() => ({transform: [{rotate: `${ring.get() * 360}deg`}]})),
    lens: useAnimatedStyle(() => ({opacity: lens.get()})),
    rays: useAnimatedStyle(() => ({opacity: rays.get()})),
    beam: useAnimatedStyle(() => ({
      opacity: beam.get(),
      transform: [{translateY: way * (1 - Math.abs(2 * ring.get() - 1))}],
    })),
    signs: useAnimatedStyle(() => ({opacity: signsSeen.get()})),
    caption: useAnimatedStyle(() => ({opacity: caption.get()})),
  };
  return (
    <Reanimated.View style={[StyleSheet.absoluteFill, looks.search]}>
      <Reanimated.Image source={pictures.ai_rays.source} style={[styles.rays, looks.rays]} />
      <Reanimated.View style={[StyleSheet.absoluteFill, looks.signs]}>
        {signs.map(sign => (
          <Sign key={sign.track} drift={tracks[sign.track]} {...sign} />
        ))}
      </Reanimated.View>
      <Reanimated.Image source={pictures.ai_ring.source} style={[styles.ring, looks.ring]} />
      <Reanimated.View style={[styles.lens, looks.lens]}>
        <Image source={pictures.ai_lens.source} style={styles.fill} />
      </Reanimated.View>
      <Reanimated.View style={[styles.beam, looks.beam]}>
        <View style={styles.core} />
      </Reanimated.View>
      <Reanimated.View style={[styles.caption, looks.caption]}>
        <HBase style={styles.captionText}>{byLang('正在挑选适合你的练习…', 'Finding what suits you best…')}</HBase>
      </Reanimated.View>
    </Reanimated.View>
  );
}

/** A square around the lens. */
const around = (side: number) => ({
  position: 'absolute' as const,
  left: unit((CARD.width - side) / 2),
  top: unit(80 - side / 2),
  width: unit(side),
  height: unit(side),
});

const makeStyles = () =>
  StyleSheet.create({
    fill: {width: '100%', height: '100%'},
    rays: around(400),
    ring: around(144),
    lens: {...around(112), top: unit(26)},
    sign: {
      position: 'absolute',
      width: unit(28),
      height: unit(28),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(9),
    },
    signText: {fontSize: unit(17), color: colors.white},
    beam: {
      position: 'absolute',
      left: 0,
      right: 0,
      top: -unit(7),
      height: unit(14),
      justifyContent: 'center',
      backgroundColor: 'rgba(151, 246, 255, 0.22)',
    },
    core: {height: unit(1.6), backgroundColor: '#97f6ff'},
    caption: {position: 'absolute', left: 0, right: 0, bottom: unit(13), alignItems: 'center'},
    captionText: {fontSize: unit(14), color: colors.white},
  });
