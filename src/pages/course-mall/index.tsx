/*
 * Shows the mall's categories as cards, each opening the course list of its category. CourseMall
 * flattens the selected tree into one row of shelves and gives each Category its courses through
 * coursesOf. The same page serves as a tab and as a pushed screen, which differ in the back button
 * and the bottom padding.
 */
import React from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {useTabBarHeight} from '#/component/BottomTabBarSub';
import {ResourceImage} from '#/component/DefaultImage';
import {Glyph} from '#/component/Glyph';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {NavHeader, noButton} from '#/component/NavHeader';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {CategoryNode, CourseNode} from '#/data/types/course';
import {Ground} from '#/pages/home/views/Ground';
import {Fair} from '#/pages/mall-course-list/Fair';
import {coursesOf, selectMallTree} from '#/pages/mall-course-list/useMall';
import {PageRoot} from '#/pages/PageRoot';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';

/** Number of course pictures on a card. */
const PICTURES = 3;

/**
 * A card for one category. Up to PICTURES courses lend the icon of their first child, and a course
 * without one leaves an empty white frame. The names below are joined from the whole list, not
 * just from the pictured courses, and are cut at two lines.
 */
function Category({category, courses}: {category: CategoryNode; courses: CourseNode[]}) {
  const styles = useStyleSheet(makeStyles);
  // The empty default covers a missing label, so the title passed on to mall-course-list is a
  // string in that case too.
  const {node_id, label: title = ''} = category;
  return (
    <TouchableScale
      activeScale={0.96}
      style={styles.card}
      onPress={() => readyNavigator()?.navigate('mall-course-list', {course_id: node_id, title})}
    >
      <View style={styles.pictures}>
        {courses.slice(0, PICTURES).map(({course_id, children}, index) => (
          <View key={course_id} style={[styles.frame, index > 0 && styles.covering]}>
            {children[0]?.icon && <ResourceImage source={children[0].icon} style={styles.picture} />}
          </View>
        ))}
      </View>
      <View style={styles.row}>
        <View style={styles.words}>
          <HBase numberOfLines={2} style={styles.title}>
            {title}
          </HBase>
          <HBase numberOfLines={2} style={styles.names}>
            {courses.map(({label}) => label).join(byLang('、', ', '))}
          </HBase>
        </View>
        <View style={styles.arrow}>
          <Glyph name="right" size={scaleSize(20, 30)} color={colors.ink} />
        </View>
      </View>
    </TouchableScale>
  );
}

/** The mall's shelves of courses. Without `isTab` it has a back button. */
export function CourseMall({isTab = false}: {isTab?: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const tree = useAppSelector(selectMallTree);
  const tabBarHeight = useTabBarHeight();
  // Pads the end of the list when the page is pushed. As a tab, the page pads by the height of the
  // tab bar instead, so that the last card can scroll clear of it.
  const {bottom} = useSafeAreaInsets();
  // Walks from the root to its levels and from there to their categories, in tree order. An id
  // missing from a map becomes an empty array, which flatMap drops: two levels with 2 and 3
  // categories, one of them unknown, give 4 shelves. Without a tree the result is empty and the
  // page shows the empty notice.
  const shelves = (tree?.root.children ?? [])
    .flatMap(({level_id}) => tree?.levels[level_id]?.children ?? [])
    .flatMap(({node_id}) => tree?.category[node_id] ?? []);
  const title = byLang('课程', 'Courses');
  return (
    <PageRoot
      background={isHdMode() ? <Fair /> : <Ground />}
      titleBar={<NavHeader docFlow tintColor="white" title={title} leftIcon={isTab ? noButton : undefined} />}
    >
      <ScrollView contentContainerStyle={[styles.list, {paddingBottom: isTab ? tabBarHeight : bottom}]}>
        {shelves.length === 0 && <ListEmptyComponent titleStyle={styles.empty} />}
        <View style={styles.shelves}>
          {shelves.map(category => (
            <Category key={category.node_id} category={category} courses={coursesOf(tree, category.node_id)} />
          ))}
        </View>
      </ScrollView>
    </PageRoot>
  );
}

export const CourseMallTab = () => <CourseMall isTab />;

/**
 * A function, so sizes and the HD choice are worked out when it is called and not when the module
 * loads. The frames overlap to fit: before scaling, three of them take 3 × 104 − 2 × 12 = 288 of
 * the 343 − 2 × 16 = 311 inside the card. flexGrow lets a short list fill the screen, which is
 * what gives justifyContent room to centre it.
 */
const makeStyles = () =>
  StyleSheet.create({
    list: {flexGrow: 1, justifyContent: isHdMode() ? 'center' : 'flex-start', padding: scaleSize(16)},
    shelves: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: scaleSize(16, 40)},
    empty: {color: colors.mist},
    card: {
      width: scaleSize(343, 420),
      padding: scaleSize(16, 24),
      gap: scaleSize(14, 22),
      borderRadius: scaleSize(24, 32),
      backgroundColor: 'rgba(255, 255, 255, 0.14)',
    },
    pictures: {flexDirection: 'row', justifyContent: 'center'},
    frame: {
      width: scaleSize(104, 136),
      height: scaleSize(104, 136),
      padding: scaleSize(4),
      borderRadius: scaleSize(28, 36),
      backgroundColor: colors.white,
    },
    covering: {marginLeft: scaleSize(-12)},
    picture: {width: '100%', height: '100%', borderRadius: scaleSize(24, 32)},
    row: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(12)},
    words: {flex: 1},
    title: {fontSize: scaleSize(22, 30), lineHeight: scaleSize(30, 40), color: colors.white},
    names: {fontSize: scaleSize(14, 19), lineHeight: scaleSize(20, 27), color: 'rgba(255, 255, 255, 0.75)'},
    arrow: {
      width: scaleSize(38, 54),
      height: scaleSize(38, 54),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(19, 27),
      backgroundColor: colors.yellow,
    },
  });
