import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {homeItemsOffset} from '#/common/screenRecords';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {selectCourseTree, selectIsV8Home} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {PATH_WIDTH, unitNumber} from '../look';
import {openUnitDetail} from './openUnitDetail';

type Props = {label: string; unitIndex: number; id: number; currentLevelId: number};

function DetailLink({id}: {id: number}) {
  const unit = useAppSelector(state => selectCourseTree(state)?.courses[id]);
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      activeScale={0.93}
      activeOpacity={0.7}
      hitSlop={scaleSize_portrait(5)}
      style={styles.link}
      onPress={() => unit && openUnitDetail(unit.course_id, {$element_content: unit.course_type})}
    >
      <HBase style={styles.linkText}>{Strings.course_list_description}</HBase>
      <View style={styles.arrow}>
        <Glyph name="right" size={scaleSize_portrait(11.5)} color={colors.white} style={styles.glyph} />
      </View>
    </TouchableScale>
  );
}

/** Heads a unit: in the V8 style as a tab on its first card, otherwise as a line of text. */
export function UnitDividerLabel({label, unitIndex, id, currentLevelId}: Props) {
  const isV8 = useAppSelector(selectIsV8Home);
  const styles = useStyleSheet(makeStyles);
  const number = unitNumber(currentLevelId, unitIndex);
  const title = number ? number + byLang(' ', ' · ') + label : label;
  const size = {height: homeItemsOffset.unitDividerHeight};
  if (!isV8) {
    return (
      <View style={[styles.plain, size]}>
        <View style={styles.dash} />
        <HBase accessibilityRole="header" numberOfLines={2} style={styles.plainText}>
          {title}
        </HBase>
        <View style={styles.dash} />
      </View>
    );
  }
  return (
    <View style={[styles.block, size]}>
      <View style={styles.tab}>
        <Image source={pictures.home_label.source} style={styles.tail} />
        <View style={styles.panel}>
          {number !== '' && (
            <HBase accessibilityRole="header" numberOfLines={1} style={styles.title}>
              {title}
            </HBase>
          )}
        </View>
      </View>
      {GLOBAL.shortLang === 'zh' && <DetailLink id={id} />}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    plain: {
      width: scaleSize(PATH_WIDTH),
      alignSelf: 'center',
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
    },
    dash: {
      width: scaleSize_portrait(14),
      height: scaleSize_portrait(3),
      borderRadius: scaleSize_portrait(2),
      backgroundColor: colors.white,
      opacity: 0.3,
    },
    plainText: {
      flexShrink: 1,
      marginHorizontal: scaleSize_portrait(14),
      fontSize: scaleSize(15),
      lineHeight: scaleSize(20),
      textAlign: 'center',
      color: '#fffefe',
      opacity: 0.8,
    },

    block: {
      // Overlaps the unit's first card.
      top: scaleSize(20),
      zIndex: 1,
      width: scaleSize(PATH_WIDTH),
      alignSelf: 'center',
      // Keeps the tab on the straight part of the card's edge.
      paddingLeft: scaleSize_portrait(18),
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'space-between',
    },
    tab: {
      flexShrink: 1,
      height: scaleSize_portrait(50),
      marginRight: scaleSize_portrait(112 - 86),
      borderTopLeftRadius: scaleSize_portrait(10),
      borderTopRightRadius: scaleSize_portrait(10),
      boxShadow: `0 ${scaleSize_portrait(5)}px ${scaleSize_portrait(7)}px rgba(0, 0, 0, 0.1)`,
    },
    tail: {
      position: 'absolute',
      bottom: 0,
      left: '100%',
      marginLeft: scaleSize_portrait(-86),
      width: scaleSize_portrait(112),
      height: scaleSize_portrait(40),
    },
    panel: {
      minWidth: scaleSize_portrait(85),
      height: '100%',
      paddingLeft: scaleSize_portrait(13),
      paddingRight: scaleSize_portrait(10),
      justifyContent: 'center',
      borderTopLeftRadius: scaleSize_portrait(10),
      borderTopRightRadius: scaleSize_portrait(10),
      backgroundColor: colors.cyan,
    },
    title: {
      fontSize: scaleSize_portrait(15),
      lineHeight: scaleSize_portrait(30),
      color: colors.white,
      textShadowColor: '#00a5ff',
      textShadowOffset: {width: 0, height: scaleSize_portrait(2)},
      textShadowRadius: 0,
    },
    link: {
      height: scaleSize_portrait(30),
      paddingHorizontal: scaleSize_portrait(4),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize_portrait(5),
    },
    arrow: {
      width: scaleSize_portrait(47 / 6),
      height: scaleSize_portrait(49 / 6),
      alignItems: 'center',
      justifyContent: 'center',
    },
    glyph: {position: 'absolute'},
    linkText: {fontSize: scaleSize(12), lineHeight: scaleSize(16), color: colors.white},
  });
