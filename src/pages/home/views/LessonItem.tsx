import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {shallowEqual} from 'react-redux';
import {isAheadOf, unitTestOf} from '#/common/rules/home';
import {homeItemsOffset} from '#/common/screenRecords';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TextWithFractions} from '#/component/Fraction';
import {TouchableScale} from '#/component/TouchableScale';
import type {HomeLessonItem} from '#/data/types/course';
import type {RootState} from '#/data/types/store';
import {lessonFinishedStatusMapSelector} from '#/managers/MiniCourseManager';
import {skipToNextUnitTest} from '#/pages/main/skipUnit';
import {pictures} from '#/resource/generated';
import {
  selectCourseTree,
  selectCurrentUnitByLevelId,
  selectIsOrderFree,
  selectIsV8Home,
} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {PATH_WIDTH} from '../look';
import {cardTop, hasPanel, panelRim} from '../pathLayout';
import {CurrentCard, FirstCard} from './CurrentCard';
import type {ExtraData} from './extraData';
import {LessonIcon} from './LessonIcon';
import {Stamp} from './Stamp';

/** The state that a card depends on. */
function selectCard(state: RootState, levelId: number, item: HomeLessonItem) {
  const {lesson_id, course_node_id, unitIndex, index} = item;
  const tree = selectCourseTree(state);
  const current = selectCurrentUnitByLevelId(state, levelId);
  const place = {unitIndex: current?.index ?? 0, lessonIndex: current?.lesson.index ?? -1};
  const unitsAhead = unitIndex - place.unitIndex;
  return {
    tree,
    finishedStatus: lessonFinishedStatusMapSelector(state)[lesson_id],
    isCurrent: unitsAhead === 0 && index === place.lessonIndex,
    isLocked: isAheadOf(place, {unitIndex, lessonIndex: index}) && !selectIsOrderFree(state),
    skipToHere: index === 0 && unitsAhead > 0 && tree !== undefined && unitTestOf(tree, course_node_id) !== undefined,
    // If this test is not open to the user, the bubble acts like its card.
    offersNextTest: unitsAhead === 1 && Boolean(state.user.openUnitTest),
    isV8: selectIsV8Home(state),
  };
}

/** A lesson's card, joined to the one before it. */
export function LessonItem({
  item,
  extraData: {onLessonClick, currentLevelId},
}: {
  item: HomeLessonItem;
  extraData: ExtraData;
}) {
  const {tree, finishedStatus, isCurrent, isLocked, skipToHere, offersNextTest, isV8} = useAppSelector(
    state => selectCard(state, currentLevelId, item),
    shallowEqual,
  );
  const styles = useStyleSheet(makeStyles);
  // No margin: its fractions would change the list's height with each row, and the list would measure itself again.
  const row = {height: item.height, top: cardTop(item)};
  const lesson = tree?.lessons[item.lesson_id];
  const unit = tree?.courses[item.course_node_id];
  if (!tree || !lesson || !unit) return <View style={row} />;

  const isFirst = item.unitIndex === 0 && item.index === 0;
  const PlayableCard = isFirst && onLessonClick ? FirstCard : CurrentCard;
  const Card = isCurrent ? PlayableCard : TouchableScale;
  const hasWideMedal = !isCurrent && finishedStatus === 'A+';
  const isOnPanel = hasPanel(item);
  const panel = (isV8 ? pictures.home_enhance_v8 : pictures.home_enhance).source;
  const open = () => onLessonClick?.(lesson, item.index, unit);
  return (
    <View style={[styles.row, row]}>
      {item.index > 0 && <View style={[styles.link, isOnPanel && styles.linkToPanel]} />}
      {isOnPanel && <Image source={panel} style={styles.panel} />}
      <Card
        aria-selected={isCurrent}
        disabled={!onLessonClick}
        activeScale={0.96}
        // The pulse already scales the card, so a press changes its opacity.
        activeOpacity={isCurrent ? 0.8 : 1}
        style={[
          styles.card,
          isOnPanel && styles.cardOnPanel,
          isCurrent && styles.current,
          hasWideMedal && styles.cardWithWideMedal,
        ]}
        onPress={open}
      >
        {lesson.lesson_type === 'calculate' && !isOnPanel && !isCurrent && (
          <Image source={panel} resizeMode="stretch" style={styles.cardPanel} />
        )}
        <LessonIcon tree={tree} icon={lesson.icon} style={styles.icon} />
        <TextWithFractions
          numberOfLines={3}
          style={[styles.name, isCurrent && styles.currentName, skipToHere && styles.nameBesideBubble]}
        >
          {lesson.label}
        </TextWithFractions>
        <Stamp
          status={isCurrent ? 'current' : isLocked ? 'lock' : ''}
          lessonFinishedStatus={finishedStatus}
          skipToHere={skipToHere}
          color={isCurrent ? colors.violet : 'rgba(255, 255, 255, 0.6)'}
          onSkip={onLessonClick && (offersNextTest ? () => skipToNextUnitTest(true) : open)}
        />
        {lesson.corner_mark === 'new' && <Image source={pictures.home_new.source} style={styles.new} />}
      </Card>
    </View>
  );
}

function makeStyles() {
  const {itemHeight, lessonDividerHeight: gap} = homeItemsOffset;
  const rim = panelRim();
  return StyleSheet.create({
    row: {width: scaleSize(PATH_WIDTH), alignSelf: 'center'},
    link: {
      position: 'absolute',
      top: -gap,
      left: scaleSize(42),
      width: scaleSize(4),
      height: gap,
      backgroundColor: 'rgba(255, 255, 255, 0.3)',
    },
    linkToPanel: {top: -gap - rim},
    panel: {
      position: 'absolute',
      top: -rim,
      left: scaleSize(-8),
      width: scaleSize(PATH_WIDTH + 16),
      height: itemHeight + 2 * rim,
    },
    card: {
      width: scaleSize(PATH_WIDTH),
      height: itemHeight,
      paddingLeft: scaleSize(14),
      // Keeps the locks left of the scroll-to-top button, and in line with the wide medal.
      paddingRight: scaleSize(24),
      flexDirection: 'row',
      alignItems: 'center',
      borderRadius: scaleSize(20),
      backgroundColor: 'rgba(255, 255, 255, 0.14)',
    },
    // A light veil on the bright panel would leave the name a contrast below 4.5.
    cardOnPanel: {backgroundColor: 'rgba(0, 0, 0, 0.12)'},
    cardWithWideMedal: {paddingRight: 0},
    current: {backgroundColor: colors.white, boxShadow: `0 ${scaleSize(4)}px 0 ${colors.mist}`},
    cardPanel: {
      position: 'absolute',
      top: 0,
      left: 0,
      width: scaleSize(PATH_WIDTH),
      height: itemHeight,
      borderRadius: scaleSize(20),
    },
    icon: {width: scaleSize(60), height: scaleSize(60), borderRadius: scaleSize(14), backgroundColor: colors.mist},
    name: {flex: 1, marginLeft: scaleSize(14), fontSize: scaleSize(17), lineHeight: scaleSize(23), color: colors.white},
    currentName: {color: '#3c3c43'},
    nameBesideBubble: {marginRight: scaleSize(43)},
    new: {position: 'absolute', top: scaleSize(-7), left: scaleSize(56), width: scaleSize(35), height: scaleSize(18.5)},
  });
}
