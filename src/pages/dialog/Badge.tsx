/*
 * Presents an earned badge, grey at first, and reveals it in colour with a sound when the kid
 * presses the button. Badge holds the badge on screen and notes it as shown; Award holds whether
 * it is unlocked and draws it. From there the kid can open a poster to share, or move on to the
 * next award in the same dialog. That one is chosen from the badges in the store.
 */
import React, {useEffect, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {cubicBezier} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {BadgePicture} from '#/component/BadgePicture';
import {ClosePicture} from '#/component/ClosePicture';
import {Glyph} from '#/component/Glyph';
import {growIn, Keyframes, type Keyframe} from '#/component/Keyframes';
import {HBase} from '#/component/StyledText/HBase';
import {VoiceType} from '#/data/Enumerations';
import type {UserBadge} from '#/data/types/badges';
import type {DialogProps} from '#/data/types/dialogs';
import {useLeave} from '#/hooks/useLeave';
import {BadgeManager} from '#/managers/BadgeManager';
import {nextAward, noteShownAward} from '#/managers/BadgeManager/awards';
import {BadgePoster} from '#/pages/badge-detail/BadgePoster';
import {earnedLine} from '#/pages/badge-detail/earned';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {DimmedPage} from './DimmedPage';

/**
 * Used for the words and for the buttons. The words start after 500 ms and take 400, so the
 * buttons, with a delay of 900, start when the words are done.
 */
const appear: Keyframe[] = [{opacity: 0}, {opacity: 1}];
/**
 * Both ends look alike, so with the linear easing the loop shows no jump.
 */
const turn: Keyframe[] = [{transform: [{rotate: '0deg'}]}, {transform: [{rotate: '360deg'}]}];

/** Grows a little too large first. */
const POP = cubicBezier(0.3, 1.6, 0.6, 1);

/**
 * Shared by the unlocking and the button that repeats the sound, which works while the badge is
 * still grey.
 */
const playSound = () => SoundService.getInstance().playEffect(VoiceType.CLAIMED_BADGE);

function Pill({label, isNext, onPress}: {label: string; isNext?: boolean; onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale activeScale={0.95} style={[styles.pill, isNext && styles.nextPill]} onPress={onPress}>
      <HBase style={[styles.pillText, isNext && styles.nextText]}>{label}</HBase>
    </TouchableScale>
  );
}

/** The badge is grey until the kid unlocks it. Then it appears in colour, followed by its text and the buttons. */
function Award({badge, share, showNext}: {badge: UserBadge; share: () => void; showNext?: () => void}) {
  const styles = useStyleSheet(makeStyles);
  const [isUnlocked, setUnlocked] = useState(false);
  const {badge_id, badge_name} = badge;
  // Changes just what is shown. BadgeManager is told of the badge when it comes on screen, not
  // here.
  function unlock() {
    setUnlocked(true);
    playSound();
    AnalyticsModule.clickEvent({eventName: 'unlock_badge', eventDetail: badge_name});
  }
  // The grey and the coloured picture have the same size, so the badge stays in place when one
  // replaces the other. The rays, at 290, are larger than their box of 260 by 230; the absolute
  // position of the halo keeps them from pushing the words down.
  const size = scaleSize(PICTURE);
  return (
    <>
      <View style={styles.picture}>
        {isUnlocked ? (
          <>
            <Keyframes frames={turn} duration={24_000} loop easing="linear" style={styles.halo}>
              <Image source={pictures.badge_halo.source} style={styles.rays} />
            </Keyframes>
            <Keyframes frames={growIn(0.3)} duration={600} easing={POP}>
              <BadgePicture id={badge_id} isEarned size={size} />
            </Keyframes>
          </>
        ) : (
          <BadgePicture id={badge_id} isEarned={false} size={size} />
        )}
      </View>
      <View style={styles.words}>
        {isUnlocked && (
          <Keyframes frames={appear} duration={400} delay={500} style={styles.lines}>
            <HBase style={styles.title}>{byLang('恭喜你，获得新徽章！', 'Hooray, a new badge!')}</HBase>
            <HBase numberOfLines={1} style={styles.name}>
              {badge_name}
            </HBase>
            <HBase numberOfLines={2} style={styles.subtitle}>
              {BadgeManager.getInstance().getBadgeItemResource(badge_id)?.badge_obtain_condition}
            </HBase>
            <HBase style={styles.description}>{earnedLine(badge)}</HBase>
          </Keyframes>
        )}
      </View>
      {isUnlocked ? (
        <Keyframes key="open" frames={appear} duration={300} delay={900} style={styles.buttons}>
          <Pill label={byLang('晒徽章', 'Share it')} onPress={share} />
          {showNext && <Pill isNext label={byLang('下一枚', 'Next badge')} onPress={showNext} />}
        </Keyframes>
      ) : (
        <View style={styles.buttons}>
          <Pill label={byLang('解锁徽章', 'Unlock')} onPress={unlock} />
        </View>
      )}
    </>
  );
}

/** Awards an earned badge, and then the other unclaimed ones. */
export function Badge({badge_item}: DialogProps<'Badge'>) {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  // The parameter is just the first badge; later ones come from setBadge.
  const [badge, setBadge] = useState(badge_item);
  const [isPosterShown, setPosterShown] = useState(false);
  const badges = useAppSelector(({user}) => user.user_all_badges) ?? [];
  // Leaves out the badge on screen, so that it can't follow itself, whatever the store still says
  // of it. Without a further award showNext is undefined, and the second button is missing.
  const next = nextAward(badges.filter(({badge_id}) => badge_id !== badge.badge_id));
  const {badge_id} = badge;
  // Runs for the first badge and again after each change to another. It depends on the id, so a
  // new object for the same badge doesn't report it twice. The update isn't awaited: the page can
  // be used at once.
  useEffect(() => {
    noteShownAward(badge_id);
    void BadgeManager.getInstance().updateBadgeItem(badge_id);
  }, [badge_id]);
  // The key gives each badge its own Award, so that the next one starts grey again instead of
  // taking over isUnlocked. The poster comes last to lie above the other views.
  return (
    <DimmedPage opacity={0.85}>
      <Award
        key={badge_id}
        badge={badge}
        share={() => setPosterShown(true)}
        showNext={next && (() => setBadge(next))}
      />
      <TouchableScale
        accessibilityLabel={byLang('再听一次', 'Hear it again')}
        activeScale={0.9}
        style={styles.sound}
        onPress={playSound}
      >
        <Glyph name="sound" size={scaleSize(24)} color={colors.white} />
      </TouchableScale>
      <ClosePicture size={scaleSize(30)} style={styles.close} onPress={() => leave()} />
      {isPosterShown && <BadgePoster badge={badge} hide={() => setPosterShown(false)} />}
    </DimmedPage>
  );
}

/**
 * In design units; Award scales it. Rendering reads it after the module has run, so it can stand
 * below its use.
 */
const PICTURE = 190;
/**
 * The const assertion keeps 'absolute' and 'center' as literal types, which the style types demand
 * where this is spread.
 */
const corner = {position: 'absolute', alignItems: 'center', justifyContent: 'center'} as const;

/**
 * The words have a fixed height, so the button keeps its place when the text appears in the empty
 * space. The pill's radius of 25 is half its height, which makes the ends round.
 */
const makeStyles = () =>
  StyleSheet.create({
    picture: {
      width: scaleSize(260),
      height: scaleSize(230),
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: scaleSize(16),
    },
    halo: {position: 'absolute'},
    rays: {width: scaleSize(290), height: scaleSize(290)},
    words: {height: scaleSize(150, 180), justifyContent: 'center'},
    lines: {alignItems: 'center', width: scaleSize(310)},
    title: {fontSize: scaleSize(20, 25), lineHeight: scaleSize(27, 33), textAlign: 'center', color: colors.white},
    name: {
      marginTop: scaleSize(20, 25),
      fontSize: scaleSize(12, 15),
      lineHeight: scaleSize(16, 20),
      color: '#ffbf00',
    },
    subtitle: {
      marginTop: scaleSize(16, 20),
      fontSize: scaleSize(12, 15),
      lineHeight: scaleSize(16, 20),
      textAlign: 'center',
      color: 'rgba(255, 255, 255, 0.8)',
    },
    description: {
      marginTop: scaleSize(8, 10),
      fontSize: scaleSize(12, 15),
      lineHeight: scaleSize(16, 20),
      color: 'rgba(255, 255, 255, 0.4)',
    },
    buttons: {flexDirection: 'row', gap: scaleSize(20), marginTop: scaleSize(40, 52)},
    pill: {
      width: scaleSize(150),
      height: scaleSize(50),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(25),
      backgroundColor: '#ffbf00',
    },
    nextPill: {backgroundColor: '#8066ff'},
    pillText: {fontSize: scaleSize(18), lineHeight: scaleSize(24), color: colors.ink},
    nextText: {color: colors.white},
    sound: {
      ...corner,
      top: scaleSize(100, 80),
      left: scaleSize(30, 80),
      width: scaleSize(40),
      height: scaleSize(40),
      borderRadius: scaleSize(20),
      backgroundColor: 'rgba(255, 255, 255, 0.2)',
    },
    close: {
      ...corner,
      top: scaleSize(40, 80),
      right: scaleSize(10, 80),
      width: scaleSize(40),
      height: scaleSize(40),
    },
  });
