/*
 * Lays out a scrolling text about one game: a card with its rules and knowledge points, an
 * optional series of tips, and the theory behind the training. `Description` holds the whole
 * layout, and `inBothDesigns` turns it into an upright and a landscape component. The `isHd` flag
 * goes down to each text and sheet, so both designs share one tree and differ in sizes and insets.
 */
import React, {type ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {scaleSize_landscape, scaleSize_portrait, useDimensions} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import type {GamePopupItem} from '#/data/types/game';
import {images} from '../images';
import {DetailText, inBothDesigns, makeSheets, type Design} from './design';

/**
 * Icon and tint belong together by their place in this list. `Tip` looks them up with a remainder,
 * so the seventh tip (place 6) gets the first pair again. The list must keep at least one entry: a
 * remainder by 0 is NaN, and the lookup would find nothing to destructure.
 */
const tipStyles = [
  {icon: images.tips1, tint: 'rgba(104,176,255, 0.15)'},
  {icon: images.tips2, tint: 'rgba(96,215,189,0.15)'},
  {icon: images.tips3, tint: 'rgba(251,135,162,0.15)'},
  {icon: images.tips4, tint: 'rgba(255,165,93,0.15)'},
  {icon: images.tips5, tint: 'rgba(130,222,98,0.15)'},
  {icon: images.tips6, tint: 'rgba(140,124,254,0.15)'},
];

/**
 * One row of an icon and a bubble. The bubble moves 8 units under the icon, and because later
 * siblings are drawn on top, the icon's box needs its `zIndex` to stay in front. Inside that box
 * the order counts as well: line, then patch, then icon. The last tip has no line, since no icon
 * follows it.
 */
function Tip({isHd, place, isLast, text}: {place: number; isLast: boolean; text: string} & Design) {
  const styles = useSheet(isHd);
  const {icon, tint} = tipStyles[place % tipStyles.length]!;
  return (
    <View style={styles.tip}>
      <View style={styles.iconPlace}>
        {!isLast && (
          <View testID="tip-line" style={styles.lines}>
            <Image source={images.tips_split.source} style={styles.line} />
            <Image source={images.tips_split.source} style={styles.line} />
          </View>
        )}
        <View style={styles.patch} />
        <Image source={icon.source} style={styles.icon} />
      </View>
      <View style={[styles.bubble, {backgroundColor: tint}]}>
        <DetailText isHd={isHd} size={14} style={styles.text}>
          {text}
        </DetailText>
      </View>
    </View>
  );
}

/** What a game is about, for the child and its parents. The headings are Chinese in every build. */
function Description({isHd, sources}: {sources: GamePopupItem} & Design) {
  const styles = useSheet(isHd);
  const {rule, knowledge_point, tips, theory} = sources;
  // Anything but an array becomes an empty list here, so the label stays and has no chips below
  // it. `tips` is treated differently: without an array its whole section goes, heading included.
  const points = Array.isArray(knowledge_point) ? knowledge_point : [];
  const {width} = useDimensions();
  // Upright, the space beside the 330-unit card is split in two to centre it. On a screen 390
  // wide, with one pixel per unit, that is (390 - 330) / 2 = 30 on each side. It follows
  // `useDimensions`, so a new width moves the card.
  const inset = isHd ? scaleSize_landscape(23) : (width - scaleSize_portrait(330)) / 2;
  const heading = (text: string) => (
    <DetailText isHd={isHd} size={15} style={styles.heading}>
      {text}
    </DetailText>
  );
  // Typing `icon` as a key of `images` makes a misspelt name fail to compile instead of failing
  // when the image is looked up.
  const label = (icon: keyof typeof images, text: string) => (
    <View style={styles.labelRow}>
      <Image source={images[icon].source} style={styles.sign} />
      <DetailText isHd={isHd} size={14} style={styles.label}>
        {text}
      </DetailText>
    </View>
  );
  const body = (text: ReactNode) => (
    <DetailText isHd={isHd} size={14} style={[styles.text, styles.justified]}>
      {text}
    </DetailText>
  );
  return (
    <ScrollView
      testID="learning-target"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, {paddingHorizontal: inset}]}
    >
      {heading('内容简介')}
      <View style={styles.card}>
        {label('light', '游戏规则：')}
        <View style={styles.indented}>{body(rule)}</View>
        {label('hat', '知识点：')}
        <View style={[styles.indented, styles.chips]}>
          {points.map((point, place) => (
            <View key={place} style={styles.chip}>
              <DetailText isHd={isHd} size={12} style={styles.chipText}>
                {point}
              </DetailText>
            </View>
          ))}
        </View>
      </View>
      {Array.isArray(tips) && (
        <View style={styles.tips}>
          {heading('玩法贴士')}
          {tips.map((text, place) => (
            <Tip key={place} isHd={isHd} place={place} isLast={place === tips.length - 1} text={text} />
          ))}
        </View>
      )}
      {heading('训练原理')}
      <View style={styles.theory}>{body(theory)}</View>
    </ScrollView>
  );
}

/**
 * The pair is taken apart by position, not by name, so the order of the two names decides which
 * design each one gets.
 */
export const [LearningTarget, LandscapeLearningTarget] = inBothDesigns(Description);
export default LearningTarget;

/**
 * Components above may use this constant because they read it only when they render, after the
 * module has loaded. The connecting line starts 4 units below its 40-unit icon. Rows of minimum
 * height lie 60 + 15 = 75 apart, so the next patch covers 71 to 75 and leaves the same space of 4
 * above the next icon. The line's end at 44 + 27 + 4 + 27 = 102 falls behind that icon. The tips'
 * top margin is 30 - 12 because the content's own gap adds the other 12.
 */
const useSheet = makeSheets((unit, isHd) =>
  StyleSheet.create({
    content: {gap: unit(12), paddingTop: unit(22), paddingBottom: unit(isHd ? 50 : 100)},
    heading: {color: '#000000'},
    card: {
      gap: unit(8),
      width: unit(330),
      padding: unit(14),
      borderRadius: unit(16),
      backgroundColor: colors.white,
      boxShadow: '0 3px 14px rgba(79, 60, 187, 0.12)',
    },
    labelRow: {flexDirection: 'row', alignItems: 'center', gap: unit(6)},
    sign: {width: unit(18), height: unit(18)},
    label: {color: '#000000'},
    indented: {paddingLeft: unit(24)},
    text: {lineHeight: unit(21), color: colors.body},
    justified: {textAlign: 'justify'},
    chips: {flexDirection: 'row', flexWrap: 'wrap', gap: unit(6)},
    chip: {
      paddingHorizontal: unit(10),
      paddingVertical: unit(5),
      borderRadius: unit(12),
      backgroundColor: colors.violet,
    },
    chipText: {color: colors.white},
    tips: {gap: unit(15), marginTop: unit(30 - 12), marginBottom: unit(6)},
    tip: {flexDirection: 'row', alignItems: 'center'},
    iconPlace: {zIndex: 1, width: unit(40), height: unit(40)},
    icon: {width: unit(40), height: unit(40)},
    // The line down to the next icon. Its end is hidden behind that icon's patch.
    lines: {position: 'absolute', top: unit(44), left: unit(19), gap: unit(4)},
    line: {width: unit(2), height: unit(27)},
    patch: {
      position: 'absolute',
      top: unit(-4),
      left: unit(18),
      width: unit(4),
      height: unit(4),
      backgroundColor: colors.white,
    },
    bubble: {
      justifyContent: 'center',
      width: unit(299),
      minHeight: unit(60),
      marginLeft: unit(-8),
      paddingVertical: unit(8),
      paddingLeft: unit(22),
      paddingRight: unit(16),
      borderRadius: unit(30),
    },
    theory: {width: unit(330), padding: unit(14), borderRadius: unit(16), backgroundColor: colors.paper},
  }),
);
