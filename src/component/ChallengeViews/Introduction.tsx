/*
 * Shows the rules of a tournament as a scrolling list of titled sections on a picture card, over a
 * dimmed page. The raw text is split into sections once, and a section without a description shows
 * its title alone. The parent decides when the popup exists: both the close button and the back
 * key only call hideIntroduction. One set of styles serves both orientations, with a different
 * scale passed in.
 */
import React, {useState} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CustomizeModal} from '#/component/CustomizeModal';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {useIsInFront} from '#/hooks/useIsInFront';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {sectionsOf} from './introduction';
import {cardScale} from './look';
import type {IntroductionProps} from './types';

/** The rules of a tournament. */
export function Introduction({introduction, hideIntroduction, isLandscape = false}: IntroductionProps) {
  const styles = useStyleSheet(isLandscape ? landscapeStyles : portraitStyles);
  // The initial function runs on the first render only, so a new introduction text shows up only
  // after the component is mounted again. As the list never changes in between, the index is good
  // enough as a key.
  const [sections] = useState(() => sectionsOf(introduction));
  // While another screen is in front, no back handler is passed on, so the back key does not close
  // these rules underneath it.
  const isInFront = useIsInFront();
  // The same element is placed on both sides of the heading. The star style exists only to carry
  // the scaled size, since Glyph takes a number.
  const star = <Glyph name="star" size={styles.star.width} color={colors.yellow} />;
  return (
    <CustomizeModal visible style={layer} onRequestClose={isInFront ? hideIntroduction : undefined}>
      <View style={styles.card}>
        <Image source={Images.CHALLENGE.INTRODUCTION_POP.source} style={styles.ground} />
        <View style={styles.head}>
          {star}
          <HBase style={styles.heading}>{Strings.challenge_introduction}</HBase>
          {star}
        </View>
        <ScrollView style={styles.sections} showsVerticalScrollIndicator={false}>
          {sections.map(({title, description}, index) => (
            <View key={index} style={styles.section}>
              <View style={styles.row}>
                <View style={styles.dot} />
                <HBase style={styles.title}>{title}</HBase>
              </View>
              {Boolean(description) && <HBase style={styles.description}>{description}</HBase>}
            </View>
          ))}
        </ScrollView>
      </View>
      <TouchableScale accessibilityLabel={byLang('关闭', 'Close')} style={styles.close} onPress={hideIntroduction}>
        <Image source={Images.SIGN.CLOSE.source} style={styles.cross} />
      </TouchableScale>
    </CustomizeModal>
  );
}

const layer = {zIndex: 2, backgroundColor: 'rgba(0,0,0,0.7)'};

/**
 * Lengths are in design units. Of the card's 407, the head takes 66 and the margins of the list 16
 * and 18, which leaves 307 for scrolling. The description is indented by 16, the dot's 8 plus the
 * gap of 8, to line up with the title.
 */
const makeStyles = (scale: (length: number) => number) =>
  StyleSheet.create({
    card: {width: scale(330), height: scale(407), alignItems: 'center'},
    ground: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
    head: {height: scale(66), flexDirection: 'row', alignItems: 'center', gap: scale(8)},
    star: {width: scale(20)},
    heading: {fontSize: scale(20), lineHeight: scale(27), color: colors.white},
    sections: {width: scale(273), marginTop: scale(16), marginBottom: scale(18)},
    section: {
      paddingBottom: scale(12),
      marginBottom: scale(12),
      borderBottomWidth: 1,
      borderBottomColor: colors.cloudEdge,
    },
    row: {flexDirection: 'row', alignItems: 'center', gap: scale(8)},
    dot: {width: scale(8), height: scale(8), borderRadius: scale(4), backgroundColor: colors.lilac},
    title: {flex: 1, fontSize: scale(16), lineHeight: scale(22), color: colors.ink},
    description: {
      marginTop: scale(4),
      marginLeft: scale(16),
      fontSize: scale(13),
      lineHeight: scale(19),
      color: colors.body,
    },
    close: {marginTop: scale(22)},
    cross: {width: scale(26), height: scale(26)},
  });
/**
 * cardScale is called inside the function, so the scale is worked out when the styles are built
 * and not when the module loads.
 */
const portraitStyles = () => makeStyles(cardScale(false));
const landscapeStyles = () => makeStyles(cardScale(true));
