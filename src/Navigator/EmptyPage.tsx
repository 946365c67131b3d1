import React from 'react';
import {Image, Pressable, StyleSheet, Text, View, useWindowDimensions} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Glyph} from '#/component/Glyph';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';

const {rabbit_empty: rabbit, day_hills: hills} = pictures;

/** What a route shows that has no page. */
export function EmptyPage() {
  const navigation = useNavigation();
  const {top, left} = useSafeAreaInsets();
  const {width} = useWindowDimensions();
  const hillsHeight = hills.height * Math.max(1, width / hills.width);
  return (
    <View style={styles.page}>
      <Image source={hills.source} resizeMode="cover" style={[styles.hills, {height: hillsHeight}]} />
      <Image source={rabbit.source} style={{width: rabbit.width, height: rabbit.height}} />
      <Text style={styles.text}>{Strings.toast_coming_soon}</Text>
      {navigation.canGoBack() && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={Strings.warn_back}
          onPress={() => navigation.goBack()}
          style={[styles.back, {top: top + 12, left: left + 16}]}
        >
          <Glyph name="back" size={24} color="#1f273e" />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, backgroundColor: '#8fd0ff'},
  hills: {position: 'absolute', left: 0, right: 0, bottom: 0, width: '100%'},
  text: {
    paddingHorizontal: 24,
    paddingVertical: 10,
    borderRadius: 24,
    backgroundColor: '#ffffff',
    color: '#1f273e',
    fontFamily: 'FZCuYuan-M03S-RN',
    fontSize: 20,
    overflow: 'hidden',
  },
  back: {
    position: 'absolute',
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#ffffff',
  },
});
