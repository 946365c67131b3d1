import React from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {VideoEntry} from '#/data/types/video';
import {Strings} from '#/resource/Strings';
import {serverPicture} from '#/utils/serverPicture';

/** Videos like the one that has ended, along the right edge. */
export function RecommendPanel({videos, onPress}: {videos: VideoEntry[]; onPress: (video: VideoEntry) => void}) {
  const styles = useStyleSheet(makeStyles);
  const {right} = useSafeAreaInsets();
  if (videos.length === 0) return null;
  return (
    <View style={[styles.panel, {paddingRight: Math.max(right, unit(16))}]}>
      <HBase style={styles.title}>{Strings.video_some_recommed}</HBase>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
        {videos.map((video, i) => (
          <TouchableScale
            key={`${video.id} ${i}`}
            activeScale={0.97}
            style={styles.item}
            onPress={() => onPress(video)}
          >
            {video.cover_url && (
              <Image source={{uri: serverPicture(video.cover_url)}} style={StyleSheet.absoluteFill} />
            )}
            <HBase numberOfLines={1} style={styles.name}>
              {video.title}
            </HBase>
          </TouchableScale>
        ))}
      </ScrollView>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    panel: {
      position: 'absolute',
      right: 0,
      top: unit(62),
      bottom: unit(72),
      paddingLeft: unit(16),
    },
    title: {marginBottom: unit(10), fontSize: unit(16), lineHeight: unit(22), color: 'white'},
    list: {gap: unit(10), paddingBottom: unit(10)},
    item: {
      width: unit(150),
      height: unit(84),
      justifyContent: 'flex-end',
      borderRadius: unit(12),
      backgroundColor: '#3d4562',
      overflow: 'hidden',
    },
    name: {
      paddingHorizontal: unit(8),
      paddingVertical: unit(3),
      fontSize: unit(13),
      lineHeight: unit(18),
      color: 'white',
      backgroundColor: 'rgba(0, 0, 0, 0.5)',
    },
  });
