/*
 * Lays out the wide page of the challenge, with the figures and prize cards on one side and the
 * ranking panel on the other. A single useSeasonalBoard call feeds both sides, so they show the
 * same state. If it fails, an error box takes the panel's place while the prizes stay usable. The
 * page itself holds what is open above it: the rules, or the introduction that a prize card hands
 * up.
 */
import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Loading} from '#/component/Loading';
import {ErrorView} from '#/component/NetworkRequestWrapper/views/ErrorView';
import {H12, H13} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {byLang} from '#/utils';
import {Figures} from './ActivityInfoCard';
import {clickOn, Drawn} from './parts';
import {Header} from './Portrait';
import {PrizeIntroduction} from './PrizeIntroduction';
import {type Introduction, prizeCards, shortName} from './prizes';
import {PANEL, RankListLandscape} from './RankListLandscape';
import {Rule} from './Rule';
import {useSeasonalBoard} from './useSeasonalBoard';

/**
 * Must agree with the widths in the styles: three cards of 114 and two gaps of 20 make 382, which
 * fits the container's 384. A third gap would make 402 and push the last card to the next row.
 */
const IN_ROW = 3;

function PrizeCards({show}: {show: (introduction: Introduction) => void}) {
  const styles = useStyleSheet(makeStyles);
  // What a card offers depends on its detail. Without one there is no button, a string is opened
  // as an address by the navigation service, and a picture is passed to show with the prize's
  // name. The introduce text is the key, so it must differ between cards.
  return (
    <View style={styles.cards}>
      {prizeCards().map(({image, introduce, name, detail}, index) => (
        <View key={introduce} style={[styles.card, (index + 1) % IN_ROW === 0 && styles.last]}>
          <Drawn of={image} size={102} />
          <H13 numberOfLines={1} style={styles.introduce}>
            {introduce}
          </H13>
          <H12 numberOfLines={1} style={styles.name}>
            {shortName(name)}
          </H12>
          {detail && (
            <TouchableScale
              activeScale={0.95}
              style={styles.more}
              sensorsdataparams={clickOn('check-reward-detail', name)}
              onPress={() =>
                typeof detail === 'string'
                  ? void UrlNavigationService.getInstance().handleUrl(detail)
                  : show({url: detail, name})
              }
            >
              <H12 style={styles.moreText}>{byLang('查看介绍', 'More')}</H12>
            </TouchableScale>
          )}
        </View>
      ))}
    </View>
  );
}

/** The fair at the left, the board at the right. */
export function Landscape() {
  const styles = useStyleSheet(makeStyles);
  const {board, isLoading, hasFailed, refetch} = useSeasonalBoard();
  const [isRuleShown, setRuleShown] = useState(false);
  // Serves as both the content and the open flag of the introduction; setting it to undefined
  // closes it.
  const [introduction, setIntroduction] = useState<Introduction>();
  // Until the board arrives these are 0, so the time left is 0 too. Both times come from the same
  // record and not from the device's clock: an end of 1000 and a current time of 400 leave 600.
  const {user_count = 0, challenge_end_time = 0, current_time = 0} = board ?? {};
  // Later siblings lie over earlier ones, so the background comes first and the popups and the
  // loading view last. The loading view lets touches through, so the page can be used during a
  // fetch.
  return (
    <View style={styles.page}>
      <Image source={pictures.campaign_bg_wide.source} resizeMode="cover" style={styles.ground} />
      <Header showRules={() => setRuleShown(true)} />
      <View style={styles.fair}>
        <Drawn of={pictures.campaign_stall} size={430} />
        <Figures user_count={user_count} left_times={challenge_end_time - current_time} />
        <PrizeCards show={setIntroduction} />
      </View>
      {hasFailed ? (
        <View style={styles.failure}>
          <ErrorView refetch={() => void refetch()} />
        </View>
      ) : (
        <RankListLandscape challenge_leaderboard={board} />
      )}
      {introduction && <PrizeIntroduction introduction={introduction} close={() => setIntroduction(undefined)} />}
      {isRuleShown && <Rule closePop={() => setRuleShown(false)} />}
      {isLoading && <Loading pointerEvents="none" />}
    </View>
  );
}

/**
 * The fair ends where the panel begins: 40 for the panel's margin, 509 for its width and 20 of
 * space keep 569 free at the right. The error box repeats the panel's place and size from PANEL,
 * so both move together. The button under a card hangs 36 below it, and the card's bottom margin
 * of 51 leaves 15 before the next row.
 */
const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, overflow: 'hidden', backgroundColor: '#a01a22'},
    ground: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
    fair: {
      position: 'absolute',
      left: scaleSize(20),
      right: scaleSize(PANEL.right + PANEL.width + 20),
      top: scaleSize(66),
      bottom: 0,
      alignItems: 'center',
    },
    failure: {
      position: 'absolute',
      right: scaleSize(PANEL.right),
      bottom: scaleSize(PANEL.bottom),
      width: scaleSize(PANEL.width),
      height: scaleSize(PANEL.height),
      justifyContent: 'center',
      borderRadius: scaleSize(20),
      backgroundColor: 'rgba(143, 20, 32, 0.45)',
    },
    cards: {flexDirection: 'row', flexWrap: 'wrap', width: scaleSize(384), marginTop: scaleSize(14)},
    card: {
      width: scaleSize(114),
      height: scaleSize(132),
      alignItems: 'center',
      marginRight: scaleSize(20),
      marginBottom: scaleSize(51),
      paddingTop: scaleSize(6),
      borderRadius: scaleSize(14),
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(4)}px ${scaleSize(12)}px rgba(90, 10, 20, 0.3)`,
    },
    last: {marginRight: 0},
    introduce: {marginTop: scaleSize(4), color: colors.ink},
    name: {marginTop: scaleSize(2), maxWidth: scaleSize(108)},
    more: {
      position: 'absolute',
      bottom: scaleSize(-36),
      width: scaleSize(80),
      height: scaleSize(26),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(13),
      backgroundColor: colors.yellow,
    },
    moreText: {color: colors.ink},
  });
