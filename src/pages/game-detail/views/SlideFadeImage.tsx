/*
 * Presents a game as a card with picture, title, ability and time, and slides it when the game
 * changes. `useCard` serves both designs: it keeps the old game on show during the exit and turns
 * phase and direction into keyframes. The upright component puts arrows and a swipe area around
 * the card, while the landscape one renders just the card. A leaving card also pauses its film.
 */
import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {platform} from '../../../../common/platform';
import {Config} from '#/common/Config';
import {useDimensions} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {DefaultImage} from '#/component/DefaultImage';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {TouchableScale} from '#/component/TouchableScale';
import type {GamePopupItem} from '#/data/types/game';
import {useShown} from '#/hooks/useShown';
import {byLang} from '#/utils';
import {images} from '../images';
import {GameAnimationDetailConfig} from '../utils';
import {DetailText, makeSheets, unitOf, type Design} from './design';
import {PreviewFilm} from './PreviewFilm';
import {SwipeToAnimation} from './SwipeToAnimation';

/**
 * `direction` counts at the moment a card starts to leave; later changes don't affect the running
 * slide.
 */
type Shown = {sources: GamePopupItem; direction: 'next' | 'previous'};

type Paging = {
  /** False where the list of games ends. */
  changeGameInfo(isNext: boolean): boolean;
  /**
   * A position in `popupIds`: at 0 the left arrow pales, at the last index the right one.
   */
  currentPopupIndex: number;
  popupIds: string[];
};

/** Keyframe of a card beside its place: `side` is 1 for the right and -1 for the left. */
const beside = (side: number, distance: number): Keyframe => ({
  opacity: 0,
  transform: [{translateX: side * distance}],
});
const inPlace: Keyframe = {opacity: 1, transform: [{translateX: 0}]};

/** Returns the displayed game (the previous one until its exit animation ends) and its slide animation. */
function useCard({sources, direction, isHd}: Shown & Design) {
  const {defaultDuration, defaultTranslateX} = GameAnimationDetailConfig;
  const {shown, phase} = useShown(sources, defaultDuration);
  const isLeaving = phase === 'exit';
  // Keeps the direction in which the card started to leave, because it can change during the animation.
  const [way, setWay] = useState({isLeaving, isNext: true});
  // Setting state during render makes React repeat the render at once, before the outdated
  // direction reaches the screen. The condition ends this after one repeat, as the stored flag
  // then matches. When the exit starts, `direction` is taken over; when it ends, only the flag
  // changes, so the new card enters with the direction the old one left in.
  if (way.isLeaving !== isLeaving) setWay({isLeaving, isNext: isLeaving ? direction === 'next' : way.isNext});

  const distance = unitOf(isHd)(defaultTranslateX);
  const side = way.isNext ? 1 : -1;
  // For the next game `side` is 1: the old card leaves to the left and the new one enters from the
  // right. For the previous game both are mirrored.
  const frames = isLeaving ? [inPlace, beside(-side, distance)] : [beside(side, distance), inPlace];
  // Waiting and sliding take half each and together fill the `defaultDuration` given to
  // `useShown`: 200 + 200 for a duration of 400. `as const` keeps the easing a literal type
  // instead of a plain string.
  const motion = {frames, duration: defaultDuration / 2, delay: defaultDuration / 2, easing: 'linear'} as const;
  return {shown, isLeaving, motion};
}

function Picture({game: {icon, video}, isPaused, isHd}: {game: GamePopupItem; isPaused: boolean} & Design) {
  const styles = useSheet(isHd);
  // The film needs iOS and a local file; otherwise only the picture shows.
  const film = platform.name === 'ios' && video?.local;
  // The path is the remote address without the file name, which is passed separately:
  // `games/x.png` with the local name `x.png` leaves `games/` after the CDN address. The film's
  // key mounts a new player for another file, so its delay and fade start afresh.
  return (
    <DefaultImage
      onlineImg={icon.local}
      onlineImgPath={Config.CDN_URL + icon.remote_url.replace(icon.local, '')}
      style={styles.picture}
      onlineImgStyle={styles.fill}
    >
      {film && <PreviewFilm key={film} file={film} isPaused={isPaused} />}
    </DefaultImage>
  );
}

/**
 * `Boolean` matters here: an empty string or a 0 would itself be rendered, and React Native
 * rejects bare text outside a text component. False renders nothing.
 */
const Time = ({game: {recommend_time}, isHd}: {game: GamePopupItem} & Design) => {
  const styles = useSheet(isHd);
  return (
    Boolean(recommend_time) && (
      <View style={styles.time}>
        <DetailText isHd={isHd} size={12} hdSize={15} style={styles.timeText}>
          {recommend_time}
        </DetailText>
      </View>
    )
  );
};

/** The game's card between two arrows. A swipe over it turns to the neighbour too. */
export const SlideFadeImage = React.memo(function SlideFadeImage({
  changeGameInfo,
  currentPopupIndex,
  popupIds,
  ...card
}: Shown & Paging) {
  const styles = useSheet(false);
  const {width} = useDimensions();
  const {shown, isLeaving, motion} = useCard({...card, isHd: false});
  // Arrows and swipes share `changeGameInfo`. At an end the arrow only pales and can still be
  // pressed, so the refusal is left to that function.
  const arrow = (isNext: boolean) => (
    <GameArrow
      isHd={false}
      isNext={isNext}
      isLast={currentPopupIndex === (isNext ? popupIds.length - 1 : 0)}
      onPress={() => changeGameInfo(isNext)}
    />
  );
  // The 282 units are the 250 of the picture and twice the 16 of an arrow. On a width of 390 with
  // one pixel per unit, each space is (390 - 282) / 4 = 27.
  return (
    // Arrows, picture and the four spaces around them fill the width.
    <View style={[styles.row, {gap: (width - unitOf(false)(282)) / 4}]}>
      {arrow(false)}
      <SwipeToAnimation isLeaving={isLeaving} onSwipe={changeGameInfo}>
        <Keyframes {...motion} style={styles.card}>
          <Picture isHd={false} game={shown} isPaused={isLeaving} />
          <DetailText isHd={false} size={20} numberOfLines={1} style={styles.title}>
            {shown.title}
          </DetailText>
          <View style={styles.line}>
            <DetailText isHd={false} size={13} numberOfLines={1} style={styles.ability}>
              {shown.ability}
            </DetailText>
            <Time isHd={false} game={shown} />
          </View>
        </Keyframes>
      </SwipeToAnimation>
      {arrow(true)}
    </View>
  );
});
export default SlideFadeImage;

/** The card alone: its page has arrows of its own. */
export const LandscapeSlideFadeImage = React.memo(function LandscapeSlideFadeImage(card: Shown) {
  const styles = useSheet(true);
  const {shown, isLeaving, motion} = useCard({...card, isHd: true});
  return (
    <Keyframes {...motion} style={styles.card}>
      <Picture isHd game={shown} isPaused={isLeaving} />
      <DetailText isHd size={20} hdSize={21} numberOfLines={1} style={styles.title}>
        {shown.title}
      </DetailText>
      <DetailText isHd size={15} style={styles.ability}>
        {shown.ability}
      </DetailText>
      <Time isHd game={shown} />
    </Keyframes>
  );
});

/**
 * `isLast` means the end in the arrow's own direction, so for the left arrow it is true at the
 * first game.
 */
type ArrowProps = {isNext: boolean; isLast: boolean; onPress(): void};

/** Leads to the neighbouring game, and pales where there is none. */
export function GameArrow({isHd, isNext, isLast, onPress}: ArrowProps & Design) {
  const styles = useSheet(isHd);
  // The image has no text, so the label names the action for screen readers. The extra touch area
  // turns an upright arrow of 16 × 31 units into a target of 48 × 63.
  return (
    <TouchableScale
      accessibilityLabel={isNext ? byLang('下一个游戏', 'Next game') : byLang('上一个游戏', 'Previous game')}
      activeScale={0.9}
      hitSlop={unitOf(isHd)(16)}
      style={[styles.arrowPlace, isLast && styles.pale]}
      onPress={onPress}
    >
      <Image source={(isNext ? images.arrow_right : images.arrow_left).source} style={styles.arrow} />
    </TouchableScale>
  );
}

/**
 * Frame and online image take the same width and height, so the image fills the frame in both
 * designs. The upright picture and arrow widths are also summed up in the row's gap and must
 * change together with it. An upright arrow starts (140 - 31) / 2 = 54.5 units down, which centres
 * it on the picture and not on the whole card with its texts.
 */
const useSheet = makeSheets((unit, isHd) => {
  const width = unit(isHd ? 325 : 250);
  const height = unit(isHd ? 182 : 140);
  return StyleSheet.create({
    row: {flexDirection: 'row', justifyContent: 'center'},
    card: isHd ? {width, marginTop: unit(117), marginRight: unit(70)} : {width, alignItems: 'center'},
    picture: {width, height, borderRadius: unit(15), backgroundColor: 'rgba(255, 255, 255, 0.2)'},
    fill: {width, height},
    title: {marginTop: unit(isHd ? 18 : 10), color: colors.white},
    line: {flexDirection: 'row', alignItems: 'center', gap: unit(8), marginTop: unit(5), maxWidth: '100%'},
    ability: {flexShrink: 1, marginTop: isHd ? unit(8) : 0, color: colors.white},
    time: {
      ...(isHd && {alignSelf: 'flex-start', marginTop: unit(16)}),
      justifyContent: 'center',
      minHeight: unit(isHd ? 25 : 20),
      paddingHorizontal: unit(isHd ? 14 : 9),
      borderRadius: unit(13),
      backgroundColor: 'rgba(255, 255, 255, 0.2)',
    },
    timeText: {color: '#7dffc8'},
    // Beside the middle of the picture, and no higher than the arrow: the close button is near.
    arrowPlace: isHd ? {} : {alignSelf: 'flex-start', marginTop: (height - unit(31)) / 2},
    arrow: {width: unit(isHd ? 24 : 16), height: unit(isHd ? 46.5 : 31)},
    pale: {opacity: 0.35},
  });
});
