import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useNavigation, type NavigationProp} from '@react-navigation/native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import type {RouteParams} from '#/data/routes';
import type {OralSetNode, OralType} from '#/data/types/practice';
import {useOralProblemSetInfo} from '#/managers/KnowledgeManager/hooks';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {Best} from './Best';
import {medalOf} from './sets';

/** A set in the list. */
export function SetCard({set: node, type, place}: {set: OralSetNode; type: OralType; place: number}) {
  const styles = useStyleSheet(makeStyles);
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const set = useOralProblemSetInfo(node.node_id, type) ?? {...node, max_right: 0};
  const {node_id, label} = set;
  function open() {
    if (!navigation.isFocused()) return;
    AnalyticsModule.clickEvent({eventName: 'Click_OralCalaListItem', eventDetail: `${type}_${label}_${node_id}`});
    navigation.navigate('OralCalcEntry', {type, node_id});
  }
  return (
    <TouchableScale accessibilityLabel={label} style={styles.card} onPress={open}>
      <Image source={medalOf(set).source} style={styles.medal} />
      <View style={styles.number}>
        <HBase style={styles.place}>{`${place + 1}.`}</HBase>
        <Glyph name="flag" size={scaleSize(14, 20)} color={colors.red} />
      </View>
      <View style={styles.name}>
        <HBase numberOfLines={1} style={styles.label}>
          {` ${label}`}
        </HBase>
        <Best right={set.max_right ?? 0} />
      </View>
      <Image source={pictures.oral_go.source} style={styles.go} />
    </TouchableScale>
  );
}

const makeStyles = () => {
  const medal = scaleSize(40);
  const go = scaleSize(43, 65);
  return StyleSheet.create({
    card: {
      width: isHdMode() ? scaleSize(675) : scaleSize(332),
      height: scaleSize(100, 120),
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      marginBottom: scaleSize(20),
      paddingHorizontal: scaleSize(18, 30),
      borderRadius: scaleSize(15, 20),
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(3)}px ${scaleSize(14)}px rgba(31, 39, 62, 0.12)`,
    },
    medal: {width: medal, height: medal / 0.8433048433048433},
    number: {alignItems: 'center', gap: scaleSize(3), marginLeft: scaleSize(12, 26)},
    place: {fontSize: scaleSize(17, 24), lineHeight: scaleSize(22, 32), color: 'rgba(60, 60, 67, 0.6)'},
    name: {flex: 1, gap: scaleSize(3), marginHorizontal: scaleSize(8, 16)},
    label: {fontSize: scaleSize(17, 24), lineHeight: scaleSize(24, 34), color: colors.ink},
    go: {width: go, height: go},
  });
};
