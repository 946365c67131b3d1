import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useDimensions} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BlurResourceImage} from '#/component/DefaultImage';
import type {LessonNode} from '#/data/types/course';
import {pictures} from '#/resource/generated';

const sized = (width: number, height: number) => ({width: scaleSize(width), height: scaleSize(height)});

function Night() {
  const {source, width, height} = isHdMode() ? pictures.lesson_night_hd : pictures.lesson_night;
  return (
    <View style={[styles.ground, styles.night]}>
      <Image source={source} style={sized(width, height)} />
      <Image source={pictures.lesson_night_stars.source} style={[styles.foot, sized(600, 78.5)]} />
    </View>
  );
}

function Sky({icon}: Pick<LessonNode, 'icon'>) {
  const {width, height} = useDimensions();
  const isHd = isHdMode();
  const side = isHd ? height : scaleSize(375);
  return (
    <>
      <View style={styles.corner}>
        <BlurResourceImage source={icon} style={{width: side, height: side}} />
      </View>
      <Image
        source={(isHd ? pictures.lesson_sky_hd : pictures.lesson_sky).source}
        style={[styles.corner, isHd ? {width, height: (width * 768) / 1024} : sized(512, 500)]}
      />
    </>
  );
}

/** Day for ordinary lessons, a workshop for hands-on ones, night for calculation. */
export const Background = memo(function Background({lesson}: {lesson: LessonNode}) {
  const {width} = useDimensions();
  if (lesson.lesson_type === 'calculate') return <Night />;
  const isOperation = lesson.lesson_type === 'operation';
  const hills = pictures.day_hills;
  return (
    <View style={[styles.ground, isOperation ? styles.workshop : styles.day]}>
      {isOperation ? (
        <Image
          source={pictures.lesson_crafts.source}
          style={[styles.corner, {width: scaleSize(216, 486), height: scaleSize(232, 514), opacity: 0.6}]}
        />
      ) : (
        <Sky icon={lesson.icon} />
      )}
      <Image
        source={hills.source}
        resizeMode="cover"
        style={[styles.foot, {width, height: scaleSize(hills.height, 280)}]}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  ground: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  day: {backgroundColor: '#8fd0ff'},
  workshop: {backgroundColor: '#ffe2a3'},
  night: {backgroundColor: colors.night},
  corner: {position: 'absolute', top: 0, right: 0},
  foot: {position: 'absolute', bottom: 0},
});
