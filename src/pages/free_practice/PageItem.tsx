import React, {memo} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {TABBAR_HEIGHT, scaleSize_portrait as scale, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H18} from '#/component';
import {BigLevelItem} from '#/component/BigLevelItem';
import type {ChapterInfo} from '#/data/types/practice';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {Strings} from '#/resource/Strings';
import {ChapterReviewItem} from './ChapterReviewItem';
import {ChapterTestItem} from './ChapterTestItem';
import {cardShadow} from './PracticeCard';

/** One chapter: its sections, then its review and its test. The cards follow the kid's progress by themselves. */
export const PageItem = memo(function PageItem({item}: {item: ChapterInfo}) {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useInitialSafeAreaInsets();
  /** Lines the headings up with the cards, which are centred. */
  const inLine = {marginHorizontal: (useDimensions().width - scale(330)) / 2};
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <H18 style={[styles.heading, inLine]}>{Strings.catalog_unit_plan}</H18>
      <View style={styles.sections}>
        {item.children.map(nodeId => (
          <BigLevelItem key={nodeId} node_id={nodeId} style={styles.card} />
        ))}
      </View>
      <View style={[inLine, {marginBottom: bottom + scale(TABBAR_HEIGHT + 20)}]}>
        {GLOBAL.shortLang === 'zh' && (
          <>
            <H18 style={styles.title}>{Strings.day_review}</H18>
            <ChapterReviewItem chapterId={item.node_id} />
          </>
        )}
        <ChapterTestItem label={item.label} chapter_test_id={item.chapter_test_id} />
      </View>
    </ScrollView>
  );
});

const makeStyles = () => {
  const heading = {lineHeight: scale(24), color: colors.ink};
  return StyleSheet.create({
    heading: {...heading, marginTop: scale(20)},
    title: {...heading, marginTop: scale(24)},
    sections: {alignItems: 'center', gap: scale(18), marginTop: scale(14)},
    card: cardShadow(),
  });
};
