import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {unitsOf} from '#/common/rules/home';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {PageRoot} from '#/pages/PageRoot';
import {pictures} from '#/resource/generated';
import {selectCourseTree, selectCurrentLevelId, selectCurrentUnitByLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {CurrentLevel} from './CurrentLevel';
import {Item, type Place} from './Item';

/** The numbered units of the kid's level: to learn again, or to skip to by a test. */
export function UnitList() {
  const styles = useStyleSheet(makeStyles);
  const tree = useAppSelector(selectCourseTree);
  const levelId = useAppSelector(selectCurrentLevelId);
  const current = useAppSelector(state => selectCurrentUnitByLevelId(state, levelId)?.index ?? 0);
  // Guests have no answer from the server here, and may skip ahead as they may on the home.
  const openUnitTest = useAppSelector(({user}) => user.openUnitTest ?? true);
  const units = tree ? unitsOf(tree, levelId).flatMap(({node_id}) => tree.courses[node_id] ?? []) : [];
  const placeOf = (index: number): Place => (index === current ? 'current' : index < current ? 'finished' : 'later');
  return (
    <PageRoot
      style={styles.page}
      background={<Image source={pictures.day_hills.source} resizeMode="cover" style={styles.hills} />}
      titleBar={<NavHeader docFlow tintColor="black" title={byLang('单元列表', 'Units')} />}
    >
      <PageContent scale={length => scaleSize(length, 1.6 * length)} contentContainerStyle={styles.column}>
        <View style={styles.level}>
          <CurrentLevel />
        </View>
        {units.length === 0 && <ListEmptyComponent titleStyle={styles.empty} />}
        {units.map((unit, unitIndex) => (
          <Item
            key={unit.course_id}
            unit={unit}
            unitIndex={unitIndex}
            place={placeOf(unitIndex)}
            openUnitTest={openUnitTest}
          />
        ))}
      </PageContent>
    </PageRoot>
  );
}

/** Of the picture at the foot of the page. */
const SKY = '#cfeaff';

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: SKY},
    hills: {position: 'absolute', bottom: 0, width: '100%', height: scaleSize(120, 280)},
    column: {gap: scaleSize(12), padding: scaleSize(16)},
    level: {alignItems: 'flex-start'},
    empty: {color: colors.mute},
  });
