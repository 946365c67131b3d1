/*
 * Shows two picture buttons side by side, each opening the list of sums of its type. Both are
 * drawn from the `entries` table, so the type that is reported and the type that the list receives
 * cannot drift apart.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {OralType} from '#/data/types/practice';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';

/**
 * `type` serves as React key, route parameter and part of the reported id, as in
 * `specialized-practice-tingsuan-entry`. `label` is a key of `Strings` and not the text itself, so
 * the text is looked up on each render.
 */
const entries: {type: OralType; label: 'oral_quiz' | 'tingsuan_quiz'; picture: typeof pictures.drill_oral}[] = [
  {type: 'kousuan', label: 'oral_quiz', picture: pictures.drill_oral},
  {type: 'tingsuan', label: 'tingsuan_quiz', picture: pictures.drill_listening},
];

/** Buttons to mental and listening sums. */
export function Drills() {
  const styles = useStyleSheet(makeStyles);
  // The content goes to the button and also along with the route, so the list gets the same value
  // that the tap reports.
  return (
    <View style={styles.block}>
      <HBase style={styles.heading}>{Strings.skill_drills}</HBase>
      <View style={styles.row}>
        {entries.map(({type, label, picture}) => (
          <TouchableScale
            key={type}
            activeScale={0.97}
            sensorsdataparams={{$element_id: `specialized-practice-${type}-entry`, $element_content: type}}
            style={styles.entry}
            onPress={() =>
              GLOBAL.navigator.navigate('OralCalcList', {type, sensorsdataparams: {$element_content: type}})
            }
          >
            <Image source={picture.source} style={styles.picture} />
            <HBase numberOfLines={2} style={styles.label}>
              {Strings[label]}
            </HBase>
          </TouchableScale>
        ))}
      </View>
    </View>
  );
}

/**
 * An entry's height follows from its width at 1.6 to 1: before scaling, 166 gives 103.75 and 222
 * gives 138.75. The picture fills the entry, and the label lies over its lower left part, narrow
 * enough to break into its two lines.
 */
const makeStyles = () =>
  StyleSheet.create({
    block: {gap: scaleSize(10, 12)},
    heading: {fontSize: scaleSize(18, 22), lineHeight: scaleSize(24, 28), color: colors.white},
    row: {flexDirection: 'row', gap: scaleSize(13, 16)},
    entry: {width: scaleSize(166, 222), height: scaleSize(166, 222) / 1.6},
    picture: {width: '100%', height: '100%'},
    label: {
      position: 'absolute',
      left: scaleSize(14, 18),
      bottom: scaleSize(15, 18),
      width: scaleSize(80, 104),
      fontSize: scaleSize(17, 22),
      lineHeight: scaleSize(20, 27),
      color: colors.white,
    },
  });
