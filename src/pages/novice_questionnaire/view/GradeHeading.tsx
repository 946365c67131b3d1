import React from 'react';
import {Image, StyleSheet, type ImageStyle, type TextStyle} from 'react-native';
import {HBase} from '#/component/StyledText/HBase';
import {Images} from '#/resource/Images';
import {Entrance} from './Entrance';

export function GradeHeading({topic, look}: {topic: string; look: {picture: ImageStyle; topic: TextStyle}}) {
  return (
    <Entrance style={styles.heading}>
      <Image source={Images.NOVICE_LAUNCH.GRADE.source} resizeMode="contain" style={look.picture} />
      <HBase accessibilityRole="header" style={look.topic}>
        {topic}
      </HBase>
    </Entrance>
  );
}

const styles = StyleSheet.create({heading: {alignItems: 'center'}});
