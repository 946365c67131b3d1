import React from 'react';
import {FlatList, ScrollView, StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {
  scaleSize,
  scaleSize_landscape,
  scaleSize_landscape_2x,
  scaleSize_portrait,
  useHdMode,
  useStyleSheet,
} from '#/common/ScreenUtils';
import type {VideoEntry} from '#/data/types/video';
import {VideoCard} from '../VideoCard';

type Props = {
  videos: VideoEntry[];
  isRegistered: boolean;
  onPress: (video: VideoEntry) => void;
  /** Called when the list is scrolled to its end; never for a list that fits the screen. */
  onEnd: () => void;
};

const keyOf = (video: VideoEntry, index: number) => `${index} ${video.id}`;

/** The videos of one category. A guest's list has extra space at its end. */
export function VideoList({videos, isRegistered, onPress, onEnd}: Props) {
  const styles = useStyleSheet(makeStyles);
  const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = nativeEvent;
    if (contentOffset.y > 0 && contentOffset.y + layoutMeasurement.height >= contentSize.height - 1) onEnd();
  };
  const scrolling = {onScroll, scrollEventThrottle: 100, showsVerticalScrollIndicator: false};
  const {bottom} = useSafeAreaInsets();
  if (useHdMode()) {
    return (
      <ScrollView {...scrolling} contentContainerStyle={[styles.rows, {paddingBottom: bottom}]}>
        {videos.map((video, index) => (
          <VideoCard key={keyOf(video, index)} index={index} video={video} action={onPress} />
        ))}
        {!isRegistered && <View style={styles.guestRoomHd} />}
      </ScrollView>
    );
  }
  return (
    <FlatList
      data={videos}
      numColumns={2}
      keyExtractor={keyOf}
      renderItem={({item, index}) => <VideoCard index={index} video={item} action={onPress} />}
      ListHeaderComponent={<View style={styles.spacer} />}
      ListFooterComponent={<View style={[styles.spacer, !isRegistered && styles.guestRoom]} />}
      {...scrolling}
      contentContainerStyle={[styles.columns, {paddingBottom: bottom}]}
    />
  );
}

const makeStyles = () =>
  StyleSheet.create({
    columns: {alignSelf: 'center', width: scaleSize_portrait(375), paddingHorizontal: scaleSize_portrait(18)},
    spacer: {height: scaleSize(10)},
    guestRoom: {height: scaleSize_portrait(10 + 75)},
    rows: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      paddingTop: scaleSize_landscape(20),
      paddingHorizontal: scaleSize_landscape(18),
    },
    guestRoomHd: {width: '100%', height: scaleSize_landscape_2x(20)},
  });
