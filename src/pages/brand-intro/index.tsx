/*
 * Shows the English welcome as a looping carousel of slides, with dots and a start button below.
 * The carousel reports a slide through onSettle, and that number in the state of BrandIntro picks
 * the highlighted dot. Starting either calls the parent's handler or leads to the questionnaire,
 * depending on whether the screen is a route. Positions differ on a wide tablet, which isWide
 * decides at each render.
 */
import React, {useEffect, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isHdMode, isPad, scaleSize_portrait as unit, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H22, TouchableScale} from '#/component';
import {CarouselBase} from '#/component/CarouselBase';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {fetchOlderQuestions} from '#/managers/BeginnerQuestionsManager/olderQuestions';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {resetTo} from '#/utils/NavigationUtils/readyNavigator';
import {type Slide, slides} from './slides';

const TURN = 3000;
/** Width to height. */
const PICTURE_RATIO = 225 / 232;

/** A tablet in portrait; in HD the page is a column as wide as a phone. */
const isWide = () => isPad && !isHdMode();
function usePageWidth() {
  const {width} = useDimensions();
  return isHdMode() ? unit(375) : width;
}

function SlidePage({picture, topic_1, topic_2, topic_3}: Slide) {
  const styles = useStyleSheet(makeStyles);
  const width = unit(375);
  // Slides are told apart by their first line, as renderSlide passes no position on.
  const isFirst = topic_1 === slides[0]!.topic_1;
  // On a wide page the first slide becomes '', 'Award-winning  math learning App', 'for kids aged
  // 4-10': two lines are joined, and the empty one in front keeps the number at three.
  const lines = isWide() && isFirst ? ['', `${topic_1} ${topic_2}`, topic_3] : [topic_1, topic_2, topic_3];
  return (
    <View style={styles.slide}>
      <Image
        source={picture.source}
        style={[{width, height: width / PICTURE_RATIO}, isWide() ? styles.widePicture : styles.picture]}
      />
      <View style={isWide() && styles.wideText}>
        {lines.map((line, place) => (
          // Lines have no identity but their place.
          // eslint-disable-next-line react/no-array-index-key
          <H22 key={place} style={styles.line}>
            {line}
          </H22>
        ))}
      </View>
    </View>
  );
}

/**
 * Kept outside the component, so the carousel gets the same function on each render.
 */
const renderSlide = (slide: Slide) => <SlidePage {...slide} />;

type Props = {
  /** The screen is shown as a route. */
  route?: object;
  /** Called instead of opening the questionnaire when there is no `route`. */
  onStart?: () => void;
};

/** The English app's welcome: what it is, and the way to the questionnaire. */
export function BrandIntro({route, onStart}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const [current, setCurrent] = useState(0);
  // The void makes the effect return undefined; React would take a returned value as the cleanup
  // function.
  useEffect(() => void fetchOlderQuestions(), []);

  function start() {
    // With a route the handler is ignored; on the handler's path no click event is sent.
    if (!route && onStart) return onStart();
    AnalyticsModule.appClick({$element_name: 'brand_intro_next'});
    return resetTo('novice-questionnaire');
  }

  // The bottom inset counts four times for the dots and three times for the button: with an inset
  // of 34 they move up by 136 and 102 points, so the gap between them grows. A wide page ignores
  // the inset.
  return (
    <View style={styles.page}>
      {route && <FocusAwareStatusBar translucent barStyle="dark-content" backgroundColor="transparent" />}
      <CarouselBase
        loop
        data={slides}
        renderItem={renderSlide}
        width={usePageWidth()}
        height={unit(570)}
        autoplayInterval={TURN}
        onSettle={setCurrent}
      />
      <View style={[styles.dots, {bottom: isWide() ? unit(140) : unit(110) + 4 * bottom}]}>
        {slides.map(({topic_1}, place) => (
          <View key={topic_1} style={[styles.dot, place === current && styles.currentDot]} />
        ))}
      </View>
      <TouchableScale
        activeScale={0.98}
        style={[styles.start, {bottom: isWide() ? unit(40) : unit(20) + 3 * bottom}]}
        onPress={start}
      >
        <H22 style={styles.startText}>{Strings.start}</H22>
      </TouchableScale>
    </View>
  );
}

/**
 * A function, so that unit() is evaluated when the styles are made and not when the module loads.
 */
const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', backgroundColor: colors.white},
    slide: {flex: 1, alignItems: 'center', justifyContent: 'center'},
    picture: {marginBottom: unit(40)},
    widePicture: {position: 'absolute', top: unit(20)},
    wideText: {position: 'absolute', bottom: unit(90)},
    line: {lineHeight: unit(29), textAlign: 'center', color: '#5e657b'},
    dots: {position: 'absolute', width: unit(90), flexDirection: 'row', justifyContent: 'space-evenly'},
    dot: {width: unit(9), height: unit(9), borderRadius: unit(5), backgroundColor: '#ccc'},
    currentDot: {backgroundColor: '#5f44da'},
    start: {
      position: 'absolute',
      width: unit(190),
      height: unit(55),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 10,
      backgroundColor: colors.lilac,
    },
    startText: {color: colors.white},
  });
