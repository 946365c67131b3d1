import React from 'react';
import {Image, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait} from '#/common/ScreenUtils';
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
import {PATH_WIDTH, sharedStyles, unitNumber} from '../look';
import {openUnitDetail} from './openUnitDetail';

type Props = {label: string; unitIndex: number; id: number; currentLevelId: number};

function DetailLink({id}: {id: number}) {
  const unit = useAppSelector(state => selectCourseTree(state)?.courses[id]);
  const styles = getStyles();
  return (
    <TouchableScale
      accessibilityRole="button"
      activeScale={0.93}
      activeOpacity={0.7}
      style={styles.link}
      onPress={() => unit && openUnitDetail(unit.course_id, {$element_content: unit.course_type})}
    >
      <HBase style={styles.linkText}>{Strings.course_list_description}</HBase>
      <Glyph name="right" size={scaleSize_portrait(12)} color={colors.white} />
    </TouchableScale>
  );
}

/** Heads a unit: in the V8 style as a tab on its first card, otherwise as a line of text. */
export function UnitDividerLabel({label, unitIndex, id, currentLevelId}: Props) {
  const isV8 = useAppSelector(selectIsV8Home);
  const styles = getStyles();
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
      <View style={styles.row}>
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
    </View>
  );
}

const getStyles = sharedStyles((size, portrait) => ({
  plain: {
    width: size(PATH_WIDTH),
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  dash: {
    width: portrait(14),
    height: portrait(3),
    borderRadius: portrait(2),
    backgroundColor: colors.white,
    opacity: 0.3,
  },
  plainText: {
    flexShrink: 1,
    marginHorizontal: portrait(14),
    fontSize: size(15),
    lineHeight: size(20),
    textAlign: 'center',
    color: '#fffefe',
    opacity: 0.8,
  },

  block: {width: size(PATH_WIDTH), alignSelf: 'center', justifyContent: 'flex-end'},
  row: {
    height: portrait(50),
    marginBottom: size(-20),
    // The tab stands on the straight part of the card's edge.
    paddingLeft: portrait(18),
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  tab: {flexShrink: 1, height: portrait(40), paddingRight: portrait(26)},
  tail: {position: 'absolute', right: 0, width: portrait(112), height: portrait(40), borderTopLeftRadius: portrait(10)},
  panel: {
    minWidth: portrait(86),
    height: '100%',
    paddingLeft: portrait(13),
    justifyContent: 'center',
    borderTopLeftRadius: portrait(10),
    backgroundColor: colors.cyan,
  },
  title: {
    fontSize: portrait(15),
    lineHeight: portrait(30),
    color: colors.white,
    textShadowColor: '#00a5ff',
    textShadowOffset: {width: 0, height: portrait(2)},
    textShadowRadius: 0,
  },
  link: {
    height: portrait(40),
    paddingHorizontal: portrait(4),
    flexDirection: 'row',
    alignItems: 'center',
    gap: portrait(2),
  },
  linkText: {fontSize: size(12), lineHeight: size(16), color: colors.white},
}));
