import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {
  getBottomSafeAreaHeight,
  getStatusBarHeight,
  isHdMode,
  isPad,
  isSmallScreenPhone,
  scaleSize,
  scaleSize_portrait,
  useDimensions,
  useStyleSheet,
} from '#/common/ScreenUtils';
import {ClosePicture} from '#/component/ClosePicture';
import {ClosePosterType, ShareConfigKey} from '#/data/Enumerations';
import {Images} from '#/resource/Images';
import {PANEL_HEIGHT} from './panelHeight';

type Props = {
  shareConfigKey: ShareConfigKey;
  /** Path of the picture; empty until it is captured. */
  imgSrc: string;
  hide(reason: ClosePosterType): void;
};

/** Width by height of the learning report's poster. */
export function reportRatio() {
  if (!isSmallScreenPhone) return 8 / 17;
  return isPad ? 0.74 : 17 / 30;
}

const challenge = 360 / 700;
/** Width by height of the picture that a scene captures. */
const ratios = (): Partial<Record<ShareConfigKey, number>> => ({
  [ShareConfigKey.MY_FRIEND]: 375 / 667,
  [ShareConfigKey.CHALLENGE_FRIEND]: challenge,
  [ShareConfigKey.CHALLENGE_ACHIEVEMENT]: challenge,
  [ShareConfigKey.CHALLENGE_RECOVER]: challenge,
  [ShareConfigKey.PROBLEM_SET]: 375 / 700,
  [ShareConfigKey.ORAL_CALC]: 375 / 700,
  [ShareConfigKey.STUDY_REPORT]: reportRatio(),
});
/** Height of the area below the QR code, as a fraction of the poster's height. */
const belowCode: Partial<Record<ShareConfigKey, number>> = {
  [ShareConfigKey.MY_FRIEND]: 43 / 667,
  [ShareConfigKey.GAME]: 26 / 667,
  [ShareConfigKey.CHALLENGE_FRIEND]: 16 / 700,
  [ShareConfigKey.CHALLENGE_ACHIEVEMENT]: 16 / 700,
  [ShareConfigKey.CHALLENGE_RECOVER]: 16 / 700,
};
/** The ratio until the picture of a scene without a fixed ratio has loaded. */
const USUAL_RATIO = 375 / 667;

/** Where the panel would cover the poster's code, the poster moves up, and shrinks to the space that is free. */
function placeOf(scene: ShareConfigKey, ratio: number, screenHeight: number) {
  const width = scaleSize(260);
  const height = width / ratio;
  const marginBottom = scaleSize(isHdMode() ? 250 : 100);
  const panel = scaleSize_portrait(PANEL_HEIGHT) + getBottomSafeAreaHeight();
  const covered = (height + scaleSize(15) - marginBottom - screenHeight) / 2 + panel;
  if (covered <= height * (belowCode[scene] ?? 0)) return {width, marginBottom};
  const bar = getStatusBarHeight();
  const free = screenHeight - bar - panel - scaleSize(36);
  return {width: Math.min(width, ratio * free), marginBottom: panel - bar};
}

/** The captured poster in the middle of the sheet. */
export function PosterPreview({shareConfigKey, imgSrc, hide}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {height} = useDimensions();
  const [ownRatio, setOwnRatio] = useState(USUAL_RATIO);
  const ratio = ratios()[shareConfigKey] ?? ownRatio;
  const {width, marginBottom} = placeOf(shareConfigKey, ratio, height);
  return (
    <View pointerEvents="box-none" style={styles.layer}>
      <View style={{marginBottom}}>
        <ClosePicture
          picture={Images.LEARNING_REPORT.CLOSE_ICON}
          size={scaleSize(30)}
          onPress={() => hide(ClosePosterType.Btn_Close)}
          style={styles.close}
        />
        <Image
          source={{uri: imgSrc && `file://${imgSrc}`}}
          onLoad={({nativeEvent: {source}}) => source.height > 0 && setOwnRatio(source.width / source.height)}
          style={{width, aspectRatio: ratio}}
        />
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    layer: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
    close: {
      zIndex: 1,
      alignSelf: 'flex-end',
      marginRight: scaleSize(-15),
      marginBottom: scaleSize(-15),
    },
  });
