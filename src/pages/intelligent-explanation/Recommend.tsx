import React, {useImperativeHandle, type Ref} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {updateRecommends, useRecommendExplains} from '#/pages/keyboard_explain/data/ExplainManager';
import {pictures} from '#/resource/generated';
import {useAppSelector} from '#/state/AppStore';
import {ExplainCard} from './ExplainCard';

export interface RecommendRef {
  /** Draws other formulas. */
  refresh(): void;
}

/** Formulas that suit the kid's grade, two beside each other. */
export function Recommend({ref, onPress}: {ref?: Ref<RecommendRef>; onPress(text: string): void}) {
  const styles = useStyleSheet(makeStyles);
  const gradeSemId = useAppSelector(({user}) => user.grade_sem_id ?? '');
  const formulas = useRecommendExplains(gradeSemId);
  useImperativeHandle(ref, () => ({refresh: () => updateRecommends(gradeSemId)}), [gradeSemId]);
  return (
    <>
      <View style={styles.row}>
        {formulas.map(text => (
          <ExplainCard key={text} text={text} style={styles.card} onPress={onPress} />
        ))}
      </View>
      <Image source={pictures.explain_owl.source} style={styles.owl} />
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', justifyContent: 'space-between', marginTop: scaleSize(12, 18)},
    owl: {alignSelf: 'center', width: scaleSize(260), height: scaleSize(190), marginTop: scaleSize(56, 34)},
    card: {width: scaleSize(165, 355)},
  });
