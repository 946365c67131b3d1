import React, {memo} from 'react';
import {Image, StyleSheet, View, type ColorValue, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {H12, H15} from '#/component/StyledText';
import {UpdatedStatusType} from '#/data/DataType';
import {useSectionInfo} from '#/managers/KnowledgeManager/hooks';
import {Images} from '#/resource/Images';
import {useAppSelector} from '#/state/AppStore';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {skillCount} from '#/utils/skillCount';
import {PracticePicture} from './PracticePicture';
import {TouchableScaleGesture} from './TouchableScaleGesture';

interface Props {
  /** Id of the section. */
  node_id: number;
  style?: StyleProp<ViewStyle>;
  /** Colour of the strip along the lower edge. */
  borderBottomColor?: ColorValue;
}

/** Marks new or changed content. */
function Badge({status}: {status?: UpdatedStatusType}) {
  const styles = useStyleSheet(makeStyles);
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const {NEW, NEW_ZH, UPDATED, UPDATED_ZH} = Images.FREE_PRACTICE;
  if (status === UpdatedStatusType.NEW)
    return <Image source={(isChinese ? NEW_ZH : NEW).source} style={styles.badge} />;
  if (status !== UpdatedStatusType.UPDATED) return null;
  return <Image source={(isChinese ? UPDATED_ZH : UPDATED).source} style={styles.badge} />;
}

/** A section of the practice tree, with its progress. */
export const BigLevelItem = memo(function BigLevelItem({node_id, style, borderBottomColor = 'transparent'}: Props) {
  const styles = useStyleSheet(makeStyles);
  const section = useSectionInfo(node_id);
  if (!section) return null;

  function open() {
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.SOFT);
    readyNavigator()?.navigate('PracticeCategory', {nodeId: node_id});
  }
  return (
    <TouchableScaleGesture
      activeOpacity={0.9}
      activeScale={0.99}
      style={[styles.card, {backgroundColor: borderBottomColor}, style]}
      onPress={open}
    >
      <View style={styles.face}>
        <PracticePicture picture={section.preview_image} style={styles.picture} />
        <View style={styles.column}>
          <View style={styles.row}>
            <Badge status={section.new_content} />
            <H15 numberOfLines={1} style={styles.title}>
              {section.label}
            </H15>
          </View>
          <H12 style={styles.subtitle}>{skillCount(section)}</H12>
          <View style={styles.track}>
            <View testID="progress" style={[styles.fill, {width: `${section.totalRate}%`}]} />
          </View>
        </View>
      </View>
    </TouchableScaleGesture>
  );
});
export default BigLevelItem;

const makeStyles = () => {
  const {width, height} = Images.FREE_PRACTICE.NEW;
  return StyleSheet.create({
    card: {width: scale(333), height: scale(103), borderRadius: scale(20)},
    face: {
      height: scale(100),
      flexDirection: 'row',
      alignItems: 'center',
      paddingVertical: scale(6),
      borderRadius: scale(20),
      backgroundColor: 'rgb(250, 250, 250)',
    },
    picture: {
      width: scale(105),
      height: scale(80),
      marginLeft: scale(10),
      borderWidth: scale(2),
      borderRadius: scale(12),
      borderColor: '#ffffff',
    },
    column: {flex: 1, justifyContent: 'center', marginHorizontal: scale(15)},
    row: {flexDirection: 'row', alignItems: 'center'},
    badge: {width: scale(width), height: scale(height), marginRight: scale(5)},
    title: {flexShrink: 1, color: 'rgb(0,0,0)'},
    subtitle: {marginTop: scale(8), marginBottom: scale(13), color: 'rgba(0,0,0,0.6)'},
    track: {
      height: scale(8),
      width: scale(124),
      marginRight: scale(37),
      borderRadius: scale(4),
      backgroundColor: 'rgba(0,0,0,0.1)',
    },
    fill: {height: scale(8), borderRadius: scale(4), backgroundColor: 'rgb(29, 193, 140)'},
  });
};
