import React, {useEffect, useRef, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H15} from '#/component/StyledText';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {useTimerEffect} from '#/hooks/CommonHooks';
import {getListCountDownStr} from '#/managers/ChallengeManager/countDown';
import {pictures} from '#/resource/generated';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {byLang} from '#/utils';
import {Drawn, OnPicture} from './parts';
import {type Introduction, prizeCards, shortName} from './prizes';

interface Props {
  setZometoolIntroduction: (introduction: Introduction) => void;
  user_count: number;
  /** Seconds until the end of the challenge, as of when the board was loaded. */
  left_times: number;
}

const MINUTE = 60_000;

/** Counts down from the server's value, once a minute. */
function useTimeLeft(seconds: number) {
  const [left, setLeft] = useState(seconds);
  const end = useRef(0);
  useEffect(() => {
    end.current = Date.now() + seconds * 1000;
  }, [seconds]);
  useTimerEffect(MINUTE, () => setLeft((end.current - Date.now()) / 1000), [seconds]);
  // The function expects two times other than 0.
  return getListCountDownStr(1, 1 + Math.max(left, 0));
}

export function Figures({user_count, left_times}: Pick<Props, 'user_count' | 'left_times'>) {
  const styles = useStyleSheet(makeStyles);
  const left = useTimeLeft(left_times);
  const figures = [
    [byLang('参加人数', 'Players'), user_count || '-'],
    [byLang('距结束', 'Time left'), user_count ? left : '-'],
  ];
  return (
    <View style={styles.figures}>
      {figures.map(([name, figure]) => (
        <View key={name} style={styles.figure}>
          <H12>{name}</H12>
          <H15 numberOfLines={1} style={styles.number}>
            {figure}
          </H15>
        </View>
      ))}
    </View>
  );
}

function Prizes({setZometoolIntroduction}: Pick<Props, 'setZometoolIntroduction'>) {
  const styles = useStyleSheet(makeStyles);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.prizes}
    >
      {prizeCards().map(({image, introduce, name, detail}) => (
        <View key={introduce} style={styles.prize}>
          <Drawn of={image} />
          <H12 numberOfLines={detail ? 1 : 2} style={styles.prizeName}>
            {detail ? shortName(name) : `${introduce}\n${name}`}
          </H12>
          {detail && (
            <TouchableScale
              accessibilityLabel={`${byLang('玩法', 'More')} ${name.replace('\n', ' ')}`}
              activeScale={0.95}
              onPress={() =>
                typeof detail === 'string'
                  ? void UrlNavigationService.getInstance().handleUrl(detail)
                  : setZometoolIntroduction({url: detail, name})
              }
            >
              <OnPicture of={pictures.campaign_btn_2} style={styles.more}>
                <H12 style={styles.moreText}>{byLang('玩法', 'More')}</H12>
              </OnPicture>
            </TouchableScale>
          )}
        </View>
      ))}
    </ScrollView>
  );
}

/** Header of the portrait board: the game in one tab, the prizes in the other. */
export function ActivityInfoCard({setZometoolIntroduction, user_count, left_times}: Props) {
  const styles = useStyleSheet(makeStyles);
  const [tab, setTab] = useState(0);
  return (
    <OnPicture of={tab ? pictures.campaign_bg_3 : pictures.campaign_bg_2} style={styles.card}>
      <View style={styles.tabs}>
        {[byLang('规则', 'The game'), byLang('奖品', 'Prizes')].map((label, index) => (
          <TouchableScale
            key={label}
            accessibilityRole="tab"
            aria-selected={tab === index}
            style={styles.tab}
            onPress={() => setTab(index)}
          >
            <H15 style={tab === index ? styles.chosen : styles.other}>{label}</H15>
          </TouchableScale>
        ))}
      </View>
      {tab ? (
        <Prizes setZometoolIntroduction={setZometoolIntroduction} />
      ) : (
        <>
          <View style={styles.game}>
            <Drawn of={pictures.campaign_game} />
            <View style={styles.texts}>
              <HBase style={styles.name}>{byLang('元角分大作战', 'Battle of the Coins')}</HBase>
              <H12 style={styles.description}>
                {byLang(
                  '钱币的换算，运算能力，观察能力，\n有序思考能力',
                  'Count and change money,\nlook closely, think step by step',
                )}
              </H12>
            </View>
          </View>
          <Figures user_count={user_count} left_times={left_times} />
        </>
      )}
    </OnPicture>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {alignSelf: 'center', marginBottom: scaleSize(14)},
    tabs: {flexDirection: 'row'},
    tab: {width: scaleSize(175), height: scaleSize(40), alignItems: 'center', justifyContent: 'center'},
    chosen: {color: colors.ink},
    other: {color: 'rgba(255, 255, 255, 0.75)'},
    game: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(10), marginTop: scaleSize(8)},
    texts: {width: scaleSize(208), gap: scaleSize(6)},
    name: {fontSize: scaleSize(19), lineHeight: scaleSize(24), color: colors.ink},
    description: {lineHeight: scaleSize(17), color: colors.mute},
    figures: {
      flexDirection: 'row',
      width: scaleSize(322),
      height: scaleSize(46),
      marginTop: scaleSize(6),
      borderRadius: scaleSize(12),
      backgroundColor: '#ffe9b8',
    },
    figure: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: scaleSize(2)},
    number: {color: colors.deepRed},
    /** The card centres its children: without a width, the row would be as wide as all prizes and would not scroll. */
    scroller: {width: '100%'},
    prizes: {alignItems: 'center', gap: scaleSize(8), paddingHorizontal: scaleSize(12)},
    prize: {
      width: scaleSize(95),
      height: scaleSize(125),
      alignItems: 'center',
      paddingTop: scaleSize(5),
      borderRadius: scaleSize(12),
      backgroundColor: colors.white,
    },
    prizeName: {marginTop: scaleSize(5), textAlign: 'center', color: colors.ink, lineHeight: scaleSize(15)},
    more: {justifyContent: 'center', marginTop: scaleSize(4)},
    moreText: {color: colors.white},
  });
