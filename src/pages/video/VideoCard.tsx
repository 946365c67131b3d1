import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {
  isHdMode,
  scaleSize_landscape,
  scaleSize_landscape_2x,
  scaleSize_portrait,
  useHdMode,
  useStyleSheet,
} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H16, H8, H9, TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import type {VideoEntry} from '#/data/types/video';
import {serverPicture} from '#/utils/serverPicture';

type Props = {
  /** Place in its list. */
  index: number;
  video: VideoEntry;
  action: (video: VideoEntry) => void;
};

const digits = (value: number) => String(Math.floor(value)).padStart(2, '0');
/** Always as minutes and seconds, without hours. */
const lengthOf = ({duration = 0}: VideoEntry) => `${digits(duration / 60)}:${digits(duration % 60)}`;

export const VideoCard = memo(function VideoCard({index, video, action}: Props) {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  const [Length, Title] = isHd ? [H8, H9] : [H12, H16];
  const {title = '', cover_url} = video;
  return (
    <TouchableScale
      accessibilityLabel={title}
      activeScale={0.99}
      activeOpacity={0.9}
      style={[styles.card, !isHd && index % 2 === 1 && styles.right]}
      onPress={() => action(video)}
    >
      <View style={styles.cover}>
        {cover_url && <Image source={{uri: serverPicture(cover_url)}} style={styles.picture} />}
        <View style={styles.length}>
          <Length style={styles.lengthText}>{lengthOf(video)}</Length>
        </View>
      </View>
      <View style={styles.caption}>
        <Glyph name="playRing" size={styles.sign.width} color={colors.violet} />
        <Title numberOfLines={1} style={styles.title}>
          {title}
        </Title>
      </View>
    </TouchableScale>
  );
});

/** Scales a length, given as in the portrait design and as in the landscape one. */
const size = (portrait: number, hd: number) => (isHdMode() ? scaleSize_landscape_2x(hd) : scaleSize_portrait(portrait));

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: size(165, 105),
      height: size(133, 80),
      marginBottom: size(15, 14),
      marginHorizontal: isHdMode() ? scaleSize_landscape(14) : undefined,
      paddingTop: size(7.5, 5),
      paddingHorizontal: size(7.5, 5),
      borderRadius: size(16, 11),
      backgroundColor: isHdMode() ? colors.white : colors.cloud,
    },
    right: {marginLeft: scaleSize_portrait(9)},
    cover: {
      width: size(150, 95),
      height: size(84, 53),
      overflow: 'hidden',
      borderRadius: size(10, 7),
      backgroundColor: colors.mist,
    },
    picture: {width: '100%', height: '100%'},
    length: {
      position: 'absolute',
      left: 0,
      bottom: 0,
      paddingVertical: size(2, 1),
      paddingHorizontal: size(7, 4),
      borderTopRightRadius: size(8, 5),
      backgroundColor: 'rgba(31,39,62,0.55)',
    },
    lengthText: {color: colors.white},
    // Wider than the picture: most English titles need the room.
    caption: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: size(4, 3), marginRight: size(-6, -3)},
    sign: {width: size(14, 12)},
    title: {flex: 1, color: colors.ink},
  });
