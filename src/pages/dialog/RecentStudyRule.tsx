import React from 'react';
import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {scaleSize_portrait, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, H18, H20} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {pillLabel} from '#/component/pop_up_views/notice/PillButton';
import {useLeave} from '#/hooks/useLeave';
import {Strings} from '#/resource/Strings';

/** How the counters of the recent study are counted. */
export function RecentStudyRule() {
  const styles = useStyleSheet(makeStyles);
  const {height} = useDimensions();
  const leave = useLeave();
  const rules = [
    [Strings.growing_course, Strings.growing_lessons],
    [Strings.growing_game, Strings.growing_games],
    [Strings.growing_practice, Strings.growing_exercises],
    [Strings.growing_mental, Strings.growing_questions],
  ];
  return (
    <CustomizeModal animatableVisibility>
      <View style={[styles.card, {maxHeight: 0.9 * height}]}>
        <ScrollView style={styles.texts}>
          <H18 style={styles.intro}>{Strings.growing_description}</H18>
          {rules.map(([heading, rule]) => (
            <React.Fragment key={heading}>
              <H18 style={styles.heading}>{heading}</H18>
              <H14 style={styles.rule}>{rule}</H14>
            </React.Fragment>
          ))}
        </ScrollView>
        <TouchableOpacity accessibilityRole="button" style={styles.button} onPress={() => leave()}>
          <H20 style={pillLabel}>{Strings.have_known}</H20>
        </TouchableOpacity>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scaleSize_portrait(290),
      alignItems: 'center',
      paddingVertical: scaleSize_portrait(30),
      paddingHorizontal: scaleSize_portrait(20),
      borderRadius: scaleSize_portrait(15),
      backgroundColor: colors.white,
    },
    texts: {flexGrow: 0, alignSelf: 'stretch'},
    intro: {textAlign: 'center', color: '#333333'},
    heading: {marginTop: scaleSize_portrait(20)},
    rule: {lineHeight: scaleSize_portrait(20)},
    button: {
      width: scaleSize_portrait(240),
      height: scaleSize_portrait(50),
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: scaleSize_portrait(30),
      borderRadius: scaleSize_portrait(25),
      backgroundColor: '#fcc95a',
    },
  });
