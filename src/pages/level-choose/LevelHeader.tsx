import React from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import type {LevelNode} from '#/data/types/course';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';

const pills = [
  {backgroundColor: '#e1f1ff', color: '#1668b8'},
  {backgroundColor: '#fff2cf', color: '#935800'},
  {backgroundColor: '#dcf9ec', color: '#0d7550'},
  {backgroundColor: '#ece7ff', color: colors.night},
  {backgroundColor: '#ffe6ec', color: '#b23456'},
];

/** What a level is about, and for whom. */
export function LevelHeader({courseLevel: {icon, topic, title, tags = []}}: {courseLevel: LevelNode}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.box}>
      <View style={styles.icon}>
        <ResourceImage source={icon} resizeMode="contain" style={styles.icon} />
      </View>
      <View style={styles.texts}>
        <HBase numberOfLines={2} style={styles.topic}>
          {topic}
        </HBase>
        <HBase style={styles.audience}>{Strings.applicableRecommend + byLang('：', ': ') + title}</HBase>
        {tags.length > 0 && (
          <View style={styles.tags}>
            {tags.filter(Boolean).map((tag, index) => (
              <HBase key={index} numberOfLines={1} style={[styles.tag, pills[index % pills.length]]}>
                {tag}
              </HBase>
            ))}
          </View>
        )}
      </View>
    </View>
  );
}

function makeStyles() {
  const isHd = isHdMode();
  const textAlign = isHd ? 'center' : 'left';
  return StyleSheet.create({
    box: {
      width: scaleSize(295, 235),
      // Long topics and many tags need more.
      minHeight: scaleSize(105, 260),
      flexDirection: isHd ? 'column' : 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaleSize(10, 14),
      padding: scaleSize(10, 12),
      borderRadius: scaleSize(16),
      backgroundColor: colors.white,
    },
    icon: {width: scaleSize(82, 95), height: scaleSize(82, 95)},
    texts: {...(isHd ? {alignSelf: 'stretch'} : {flex: 1}), gap: scaleSize(4, 8)},
    topic: {fontSize: scaleSize(16), lineHeight: scaleSize(18), color: colors.ink, textAlign},
    audience: {fontSize: scaleSize(12), lineHeight: scaleSize(15), color: colors.body, textAlign},
    tags: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: isHd ? 'center' : 'flex-start',
      gap: scaleSize(3, 5),
    },
    tag: {
      paddingHorizontal: scaleSize(6, 8),
      fontSize: scaleSize(10),
      lineHeight: scaleSize(16, 20),
      borderRadius: scaleSize(8, 10),
      overflow: 'hidden',
    },
  });
}
