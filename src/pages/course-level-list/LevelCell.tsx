import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {starsOf} from '#/common/rules/home';
import {colors} from '#/common/theme';
import {FingerClickLottie} from '#/component/FingerClickLottie';
import {Keyframes} from '#/component/Keyframes';
import {medalLabel} from '#/component/medalAnimation';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {SectionId} from '#/data/Enumerations';
import type {LessonNode, LessonProgress} from '#/data/types/course';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {isGame, markOf, numberOf, type LevelTap, type Mark} from './rules';
import {lookOf} from './sectionLooks';
import {Stars, starsLabel} from './Stars';

interface Props {
  lesson: LessonNode;
  progress: LessonProgress;
  level: LevelTap;
  isNewReport: boolean;
  onPress: (level: LevelTap) => void;
}

/** Height of a game's card in portrait. */
export const cellHeight = () => scaleSize(80);

const pulsing = [{transform: [{scale: 1}]}, {transform: [{scale: 1.12}]}];

function noteOf({section}: LevelTap, number: number, mark: Mark) {
  if (isGame(section)) return byLang(`第 ${number} 关`, `Stage ${number}`);
  if (section.id === SectionId.video) return byLang('先来看一看', 'A short video');
  return mark === 'medal' ? byLang('看看成绩', 'See how you did') : byLang('学完就能得奖牌', 'Win a medal!');
}

/** A button's label hides the labels inside it from a screen reader, so the card's own has to name its mark. */
function labelOf(mark: Mark, stars: number, lessonId: number) {
  if (mark === 'lock') return byLang('未解锁', 'Locked');
  if (mark === 'stars') return starsLabel(stars);
  const status = mark === 'medal' && MiniCourseManager.getInstance().getLessonFinishedStatus(lessonId);
  return status && status !== 'skipped' ? medalLabel(status) : undefined;
}

/** The card of one level: wide in portrait, upright in HD. */
export function LevelCell({lesson, progress, level, isNewReport, onPress}: Props) {
  const {sections, currentSectionIndexInLesson, currentLevelIndexInSection} = progress;
  const {section} = level;
  const sectionData = sections[level.sectionIndexInLesson];
  const mark = markOf(level, progress, sectionData);
  const number = numberOf(lesson, level);
  const isReport = section.id === SectionId.report;
  const {face, edge, pale} = lookOf(section.id);
  const styles = useStyleSheet(makeStyles);
  const name = isGame(section) ? `${section.short_name} ${number}` : section.short_name;
  const spokenMark = labelOf(mark, starsOf(section, level.item, sectionData), lesson.lesson_id);
  const byMark = {medal: styles.withMedal, play: styles.current, lock: styles.locked, stars: null, none: null};
  return (
    <TouchableScale
      accessibilityLabel={spokenMark ? name + byLang('，', ', ') + spokenMark : name}
      activeScale={0.95}
      style={[styles.card, {borderBottomColor: pale}, byMark[mark]]}
      onPress={() => onPress(level)}
    >
      {mark === 'play' && <View style={styles.frame} />}
      {!(mark === 'medal' && isHdMode()) && (
        <View style={[styles.disc, {backgroundColor: face, borderColor: edge}, mark === 'lock' && styles.faint]}>
          {isGame(section) ? (
            <HBase style={styles.number}>{number}</HBase>
          ) : (
            <Image source={pictures[isReport ? 'lesson_report' : 'lesson_video'].source} style={styles.item} />
          )}
        </View>
      )}
      <View style={styles.words}>
        <HBase numberOfLines={1} style={[styles.name, mark === 'lock' && styles.quiet]}>
          {section.name}
        </HBase>
        <HBase numberOfLines={2} style={styles.note}>
          {noteOf(level, number, mark)}
        </HBase>
      </View>
      <View style={[styles.marks, mark === 'medal' && styles.medalRoom]}>
        <Stars
          {...level}
          lessonId={lesson.lesson_id}
          sectionData={sectionData}
          isNewReport={isNewReport}
          currentSectionIndexInLesson={currentSectionIndexInLesson}
          currentLevelIndexInSection={currentLevelIndexInSection}
        />
        {mark === 'play' && (
          <View style={styles.finger}>
            <FingerClickLottie />
          </View>
        )}
      </View>
      {isReport && isNewReport && (
        <Keyframes frames={pulsing} duration={600} loop="alternate" style={styles.news}>
          <HBase style={styles.newsText}>{byLang('新报告', 'NEW')}</HBase>
        </Keyframes>
      )}
    </TouchableScale>
  );
}

function makeStyles() {
  const isHd = isHdMode();
  const radius = scaleSize(20, 26);
  const foot = scaleSize(5, 7);
  return StyleSheet.create({
    card: {
      ...(isHd
        ? {width: scaleSize(156), height: scaleSize(256), paddingTop: scaleSize(22), paddingBottom: scaleSize(14)}
        : {flexDirection: 'row', height: cellHeight(), paddingHorizontal: scaleSize(10)}),
      alignItems: 'center',
      borderRadius: radius,
      borderBottomWidth: foot,
      backgroundColor: colors.white,
    },
    withMedal: isHd
      ? {flexDirection: 'column-reverse', width: scaleSize(176), paddingTop: scaleSize(8)}
      : {height: scaleSize(160), paddingRight: 0},
    current: {zIndex: 1, backgroundColor: '#fffbe8', borderBottomColor: colors.yellowEdge},
    locked: {backgroundColor: '#eff4fc', borderBottomColor: colors.cloudEdge},
    frame: {...StyleSheet.absoluteFill, borderRadius: radius, borderWidth: scaleSize(3, 4), borderColor: colors.yellow},
    disc: {
      width: scaleSize(60, 84),
      height: scaleSize(60, 84),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(30, 42),
      borderBottomWidth: scaleSize(4, 6),
    },
    faint: {opacity: 0.55},
    number: {fontSize: scaleSize(32, 46), lineHeight: scaleSize(40, 56), color: colors.white},
    item: {width: scaleSize(46, 64), height: scaleSize(46, 64)},
    words: {flex: 1, justifyContent: 'center', ...(isHd ? {alignItems: 'center'} : {marginLeft: scaleSize(12)})},
    name: {fontSize: scaleSize(18, 23), lineHeight: scaleSize(25, 31), color: colors.ink},
    quiet: {color: colors.mute},
    note: {fontSize: scaleSize(13, 16), lineHeight: scaleSize(18, 22), color: colors.mute},
    marks: {width: scaleSize(76, 120), height: scaleSize(52), alignItems: 'center', justifyContent: 'center'},
    medalRoom: {width: scaleSize(132), height: scaleSize(150, 156)},
    finger: {
      position: 'absolute',
      left: scaleSize(14, 34),
      top: scaleSize(-4, -16),
      width: scaleSize(84, 110),
      height: scaleSize(82, 107),
      pointerEvents: 'none',
    },
    news: {
      position: 'absolute',
      ...(isHd ? {top: scaleSize(-8), right: scaleSize(-14)} : {top: scaleSize(18), left: scaleSize(82)}),
      paddingHorizontal: scaleSize(9, 12),
      paddingVertical: scaleSize(4, 6),
      borderRadius: scaleSize(20),
      backgroundColor: colors.deepRed,
    },
    newsText: {fontSize: scaleSize(13, 17), color: colors.white},
  });
}
