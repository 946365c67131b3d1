import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H18} from '#/component';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {useChapterTestInfo} from '#/managers/KnowledgeManager/hooks';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {readyNavigator} from '#/utils/NavigationUtils';
import {PracticeCard} from './PracticeCard';

/** Whether a section of the test's chapter still has problem sets without a star. */
function checkShowChapterTestPop(testId: number) {
  const model = KnowledgeManager.getInstance();
  const grade = model.getGradeInfo(StoreManager.getInstance().getGradeSemId() ?? '');
  const chapter = grade?.children.find(({chapter_test_id}) => chapter_test_id === testId);
  return chapter?.children.some(section => (model.getSectionInfo(section)?.recentIdx ?? -1) >= 0) ?? false;
}

/** The best result of a chapter's test, and the way to it. Draws nothing for a chapter without a test. */
export function ChapterTestItem({label, chapter_test_id}: {label: string; chapter_test_id: number}) {
  const styles = useStyleSheet(makeStyles);
  const test = useChapterTestInfo(chapter_test_id);
  if (!test) return null;
  const {finish_chapter_test: isFinishTest, score, starNum = 0} = test;

  function jump2ChapterTest() {
    const open = () =>
      readyNavigator()?.navigate('ChapterTest', {type: 'chapter', chapterTestId: chapter_test_id, isFinishTest});
    if (checkShowChapterTestPop(chapter_test_id)) RootPopUpManager.getInstance().showChapterTestPop(open);
    else open();
  }

  const passed = StoreManager.getInstance().isChinese() ? pictures.catalog_passed_zh : pictures.catalog_passed_en;
  return (
    <>
      <H18 style={styles.heading}>{Strings.test}</H18>
      <PracticeCard
        picture="catalog_test"
        ground="#ddf0ff"
        title={Strings.catalog_test + label}
        onPress={jump2ChapterTest}
        badge={isFinishTest && Boolean(score) && <Image source={passed.source} testID="passed" style={styles.passed} />}
      >
        <View style={styles.crowns}>
          {[0, 1, 2].map(place => {
            const isLit = starNum > place;
            const {source} = isLit ? pictures.catalog_crown : pictures.catalog_crown_empty;
            return <Image key={place} source={source} testID={isLit ? 'crown' : undefined} style={styles.crown} />;
          })}
        </View>
      </PracticeCard>
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    heading: {marginTop: scale(24), lineHeight: scale(24), color: colors.ink},
    crowns: {flexDirection: 'row', gap: scale(10)},
    crown: {width: scale(16), height: scale(14)},
    passed: {position: 'absolute', top: scale(46), right: scale(10), width: scale(60), height: scale(39)},
  });
