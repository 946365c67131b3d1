import React, {memo} from 'react';
import {Image, ImageBackground, StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {ScaleAnimationContainer} from '#/component/AnimationContainer';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {numberCategoryByLevelIdSelector} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {useBottomBannerRoom} from './HomeOverlay/useBottomBannerRoom';
import {ShineStar} from './ShineStar';
import {useNextLevel} from './useNextLevel';

/** The end of the path, with a button to the next level once this one is done, else to the list of levels. */
export const Footer = memo(function Footer({levelId}: {levelId: number}) {
  const {nextLevelId, goOn} = useNextLevel(levelId);
  const hasUnits = useAppSelector(state => Boolean(numberCategoryByLevelIdSelector(state, levelId)?.children.length));
  const paddingBottom = useBottomBannerRoom();
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={[styles.footer, {paddingBottom}]}>
      {hasUnits && (
        <HBase style={styles.text}>{byLang('本级别最后一单元啦～', 'This is the last unit of this level!')}</HBase>
      )}
      {nextLevelId === undefined ? (
        <TouchableScale
          accessibilityLabel={byLang('看看其他级别', 'See other levels')}
          activeScale={0.95}
          onPress={goOn}
        >
          <Image
            source={byLang(pictures.home_other_level_zh, pictures.home_other_level_en).source}
            style={styles.button}
          />
        </TouchableScale>
      ) : (
        <ScaleAnimationContainer
          accessibilityLabel={byLang('去下一级', 'Start the next level')}
          activeOpacity={0.8}
          onPress={goOn}
        >
          <ImageBackground
            source={byLang(pictures.home_next_level_zh, pictures.home_next_level_en).source}
            style={[styles.button, styles.stars]}
          >
            <ShineStar from={0.5} to={1} style={styles.lowStar} />
            <ShineStar from={1} to={0.5} style={styles.highStar} />
          </ImageBackground>
        </ScaleAnimationContainer>
      )}
      <BottomTabBarSub style={styles.end} />
    </View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    footer: {alignItems: 'center'},
    text: {
      marginTop: scaleSize_portrait(25),
      marginBottom: scaleSize_portrait(20),
      fontSize: scaleSize_portrait(15),
      lineHeight: scaleSize_portrait(20),
      textAlign: 'center',
      color: '#fffefe',
      opacity: 0.6,
    },
    button: {width: scaleSize_portrait(250), height: scaleSize_portrait(60)},
    stars: {paddingHorizontal: scaleSize_portrait(20), flexDirection: 'row', justifyContent: 'space-between'},
    lowStar: {alignSelf: 'flex-end', marginBottom: scaleSize_portrait(10)},
    highStar: {alignSelf: 'flex-start', marginTop: scaleSize_portrait(10)},
    end: {marginTop: scaleSize_portrait(30)},
  });
