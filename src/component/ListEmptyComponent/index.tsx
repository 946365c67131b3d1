import React, {memo} from 'react';
import {Image, StyleSheet, Text, View, type StyleProp, type TextStyle} from 'react-native';
import {appFont} from '#/common/appFont';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** What a list without rows shows. */
export const ListEmptyComponent = memo(function ListEmptyComponent({
  title,
  titleStyle,
}: {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.column}>
      <Image source={pictures.rabbit_empty.source} style={styles.rabbit} />
      <Text style={[styles.title, titleStyle]}>{title || byLang('暂时没有内容哦', 'Nothing here yet')}</Text>
    </View>
  );
});
export default ListEmptyComponent;

const makeStyles = () =>
  StyleSheet.create({
    column: {alignItems: 'center', marginTop: scaleSize(157)},
    rabbit: {width: scaleSize(156), height: scaleSize(172)},
    title: {
      marginTop: scaleSize(31),
      marginBottom: scaleSize(50),
      fontSize: scaleSize(20),
      fontFamily: appFont(),
      color: 'rgba(125, 129, 140,0.4)',
    },
  });
