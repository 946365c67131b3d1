/*
 * Dims the screen and shows a bubble of text until the layer is pressed anywhere. Storage is read
 * once on mounting, and a press both hides the layer and writes the flag that keeps later mounts
 * hidden.
 */
import React, {useState} from 'react';
import {ImageBackground, Pressable, StyleSheet} from 'react-native';
import {platform} from '../../../../common/platform';
import {getStatusBarHeight, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {STORE_FINISH_GOLD_GUIDE} from '#/common/StorageKeys';
import {H11, H14} from '#/component';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {images} from '../images';

/**
 * Points at the coins, once a device. On HarmonyOS, where the wardrobe only shows a notice, it never appears.
 * `showAreaWidth`: of the rabbit's stage, in points.
 */
export function Tips({isLandscape, showAreaWidth}: {isLandscape: boolean; showAreaWidth: number}) {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  // The function form reads storage on the first render only. Any stored value but 'true', or
  // none, lets the tips show. On HarmonyOS storage isn't even asked.
  const [isShown, setShown] = useState(
    () => platform.name !== 'harmony' && DataDB.getItem(STORE_FINISH_GOLD_GUIDE) !== 'true',
  );
  const Words = isLandscape ? H11 : H14;

  // The state hides this instance now, while the stored flag works for later mounts.
  function dismiss() {
    setShown(false);
    DataDB.setItem(STORE_FINISH_GOLD_GUIDE, 'true');
  }
  // In landscape the stage is at the left, so `right` first skips what lies beside it: with a
  // width of 800 and a stage of 300, that is 500 plus the scaled 30.
  return (
    isShown && (
      <Pressable accessibilityRole="button" style={styles.layer} onPress={dismiss}>
        <ImageBackground
          source={images.TIPS_BG.source}
          style={[
            styles.bubble,
            {
              top: getStatusBarHeight() + scaleSize(45, 51),
              right: isLandscape ? width - showAreaWidth + scaleSize(30) : scaleSize(15),
            },
          ]}
        >
          <Words style={styles.text}>{Strings.dress_tips}</Words>
        </ImageBackground>
      </Pressable>
    )
  );
}

/**
 * The bubble takes its size from the picture, and `flex-end` puts the text near the picture's
 * bottom edge.
 */
const makeStyles = () =>
  StyleSheet.create({
    layer: {...StyleSheet.absoluteFill, zIndex: 98, backgroundColor: 'rgba(0, 0, 0, 0.6)'},
    bubble: {
      position: 'absolute',
      width: scaleSize(images.TIPS_BG.width),
      height: scaleSize(images.TIPS_BG.height),
      alignItems: 'center',
      justifyContent: 'flex-end',
      paddingHorizontal: scaleSize(14),
      paddingBottom: scaleSize(10),
    },
    text: {color: 'black', textAlign: 'center'},
  });
