import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import {Images} from '#/resource/Images';

type Props = {picture?: (typeof Images.NOVICE_LAUNCH)['GRADE']; topic: string; title?: string; isSmall?: boolean};

/** A step's picture and question. `isSmall` keeps the portrait size in HD. */
export function StepHeading({picture = Images.NOVICE_LAUNCH.GRADE, topic, title, isSmall = false}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <>
      <Image source={picture.source} style={styles.picture} />
      <HBase accessibilityRole="header" style={isSmall ? styles.smallTopic : styles.topic}>
        {topic}
      </HBase>
      {Boolean(title) && <HBase style={styles.title}>{title}</HBase>}
    </>
  );
}

function makeStyles() {
  const topic = {paddingHorizontal: scaleSize(20), textAlign: 'center', color: 'black'} as const;
  return StyleSheet.create({
    picture: {
      width: scaleSize(214),
      height: scaleSize(74),
      marginTop: scaleSize(80, 20),
      marginBottom: scaleSize(18),
    },
    topic: {...topic, fontSize: scaleSize(24, 32), lineHeight: scaleSize(30, 40)},
    smallTopic: {...topic, fontSize: scaleSize(24), lineHeight: scaleSize(30)},
    title: {
      width: scaleSize(240, 300),
      marginTop: scaleSize(14, 18),
      fontSize: scaleSize(15, 20),
      lineHeight: scaleSize(20, 26),
      textAlign: 'center',
      color: 'rgba(0, 0, 0, 0.6)',
    },
  });
}
