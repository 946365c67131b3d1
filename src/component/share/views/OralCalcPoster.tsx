import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {HBase} from '#/component/StyledText/HBase';
import type {OralCalcPosterData, PosterProps} from '#/data/types/sharing';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';
import {PosterCode, PosterFrame} from './PosterFrame';
import {rewardLink} from './posterLink';

const SIZE = {width: 375, height: 700};
const LIST_WIDTH = 343;
const GAP = 36;
/** Maximum number of formulas; dots indicate further ones. */
const MAX_SHOWN = 15;
const {TICK, MORE_DOT} = Images.SHARE_POSTER;

const columnWidth = (formulas: readonly string[]) =>
  Math.min(8 * Math.max(0, ...formulas.map(({length}) => length)) + 25, 130);

/** Shows the formulas in two columns, each as wide as the longest formula needs. */
function Formulas({formulas}: {formulas: readonly string[]}) {
  const [width] = useState(() => columnWidth(formulas));
  const first = {marginLeft: (LIST_WIDTH - 2 * width - GAP) / 2, marginRight: GAP};
  return (
    <View style={styles.formulas}>
      {formulas.map((formula, place) => (
        <View key={place} style={[styles.item, {width}, place % 2 === 0 && first]}>
          {place < MAX_SHOWN ? (
            <>
              <HBase allowFontScaling={false} numberOfLines={1} ellipsizeMode="tail" style={styles.formula}>
                {formula}
              </HBase>
              <Image source={TICK.source} style={styles.tick} />
            </>
          ) : (
            <Image source={MORE_DOT.source} style={styles.dots} />
          )}
        </View>
      ))}
    </View>
  );
}

/** The result of one minute of mental or listening sums. */
export function OralCalcPoster({data, viewShotCallback}: PosterProps<OralCalcPosterData>) {
  const {level, right, title, subtitle, label, right_formulas, shareConfigKey, posterBgUrl} = data;
  return (
    <PosterFrame size={SIZE} background={posterBgUrl} viewShotCallback={viewShotCallback}>
      <View style={styles.level}>
        <HBase allowFontScaling={false} style={styles.rank}>
          {byLang(`突破${level}级`, `Level ${level}`)}
        </HBase>
        <HBase allowFontScaling={false} style={styles.right}>
          {byLang(`答对${right}题`, `${right} right!`)}
        </HBase>
      </View>
      <HBase allowFontScaling={false} numberOfLines={1} style={[styles.line, styles.title]}>
        {title}
      </HBase>
      <HBase allowFontScaling={false} numberOfLines={1} style={[styles.line, styles.subtitle]}>
        {subtitle}
      </HBase>
      <View style={styles.review}>
        <HBase allowFontScaling={false} numberOfLines={1} style={styles.label}>
          {label}
        </HBase>
        <Formulas formulas={right_formulas ?? []} />
      </View>
      <PosterCode link={rewardLink(`PosterShare_${shareConfigKey}`)} right={30} bottom={20} size={80} />
    </PosterFrame>
  );
}

const styles = StyleSheet.create({
  level: {position: 'absolute', top: 123, left: 75, width: 225, height: 63, alignItems: 'center'},
  rank: {marginTop: 9, fontSize: 17, lineHeight: 24, letterSpacing: 2, color: 'white'},
  right: {fontSize: 12, lineHeight: 18, color: 'rgba(255,255,255,0.8)'},
  line: {position: 'absolute', left: 12, right: 12, textAlign: 'center'},
  title: {top: 206, fontSize: 17, lineHeight: 22, color: 'rgb(31, 39, 62)'},
  subtitle: {top: 234, fontSize: 14, lineHeight: 19, color: 'rgba(31, 39, 62, 0.8)'},
  review: {position: 'absolute', top: 282, left: 16, width: LIST_WIDTH, height: 280, overflow: 'hidden'},
  label: {
    marginTop: 36,
    marginBottom: 10,
    fontSize: 13,
    lineHeight: 15,
    textAlign: 'center',
    color: 'rgb(180, 121, 121)',
  },
  formulas: {flexDirection: 'row', flexWrap: 'wrap'},
  item: {height: 25, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  formula: {flexShrink: 1, fontSize: 13, lineHeight: 17, color: 'rgb(78, 84, 102)'},
  tick: {width: TICK.width, height: TICK.height},
  dots: {width: MORE_DOT.width, height: MORE_DOT.height, marginHorizontal: 'auto'},
});
