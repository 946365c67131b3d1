import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {Config} from '#/common/Config';
import {GAME_IMG_PATH} from '#/common/Constants';
import {isHdMode, scaleSize_landscape_2x, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {H12, H15} from '#/component';
import {textOf} from '#/component/DataElement/fields';
import {DefaultImage} from '#/component/DefaultImage';
import {GameCardStatusBadge} from '#/component/GameCardStatusBadge';
import {TouchableScale} from '#/component/TouchableScale';
import {HotContentType, UpdatedStatusType} from '#/data/DataType';
import {HapticFeedbackTypes} from '#/data/Enumerations';
import {GameManager} from '#/managers/GameManager';
import {StoreManager} from '#/managers/StoreManager';
import {Images} from '#/resource/Images';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useAppSelector} from '#/state/AppStore';
import {getAssetsImagePath} from '#/utils/FileUtils';
import {HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {pkEntries, type PKEntry} from './pkEntries';

/** The duels that the kid's grade can play. */
export function usePKEntries() {
  const popup = useAppSelector(({game}) => game.allGames.popup);
  // Rerenders on a change of grade, because the manager looks up games in the current grade's list.
  useAppSelector(() => StoreManager.getInstance().getGradeId());
  return pkEntries(popup, schema => StoreManager.getInstance().getGameListInfoByGameSchema(schema));
}

type CardProps = {entry: PKEntry; onPress(): void};

function PKCard({entry, onPress}: CardProps) {
  const styles = useStyleSheet(makeStyles);
  const {title, sub_title, icon, is_locked, new_content, hot_content} = entry;
  const name = textOf(icon?.remote_url).split('/').at(-1) ?? '';
  return (
    <TouchableScale
      accessibilityLabel={title}
      activeOpacity={0.9}
      activeScale={0.99}
      style={styles.card}
      onPress={onPress}
    >
      <View style={styles.picture}>
        {name !== '' && (
          <DefaultImage
            onlineImg={name}
            localImgPath={getAssetsImagePath(`local_assets/images/${name}.png`)}
            onlineImgPath={Config.CDN_URL + GAME_IMG_PATH}
            style={styles.image}
            onlineImgStyle={styles.image}
          />
        )}
      </View>
      <View style={styles.words}>
        <H15 numberOfLines={1} style={styles.title}>
          {title}
        </H15>
        <H12 numberOfLines={1} style={styles.subtitle}>
          {sub_title}
        </H12>
      </View>
      {is_locked && new_content === UpdatedStatusType.NEW && <GameCardStatusBadge label="NEW" bgColor="#57a3ff" />}
      {hot_content === HotContentType.HOT && <Image source={Images.GAME.HOT.source} style={styles.hot} />}
    </TouchableScale>
  );
}

/** `place` names the screen in analytics. */
export function PKCards({entries, place}: {entries: PKEntry[]; place: 'ChallengeListPK' | 'ExplorePagePK'}) {
  const styles = useStyleSheet(makeStyles);
  const navigation = useNavigation();

  const start = (gameId: string) => () => {
    // On the second press of a double tap, the game's page already covers the card.
    if (!navigation.isFocused()) return;
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.SOFT);
    AnalyticsModule.clickEvent({eventName: place, eventDetail: gameId});
    GameManager.getInstance().startGame({gameId, gameSchema: ''});
  };
  return (
    <View style={styles.cards}>
      {entries.map(entry => (
        <PKCard key={entry.game_id} entry={entry} onPress={start(entry.game_id)} />
      ))}
    </View>
  );
}

const makeStyles = () => {
  const isHd = isHdMode();
  const size = (portrait: number, hd: number) => (isHd ? scaleSize_landscape_2x(hd) : scaleSize_portrait(portrait));
  const radius = size(15, 9);
  const width = size(160, 105);
  const gap = size(20, 15);
  const image = {width, height: size(96, 63)};
  return StyleSheet.create({
    cards: {
      // A point more than four or two cards need: the layout's 32-bit sums may exceed the exact width.
      width: (isHd ? 4 : 2) * (width + gap) - gap + 1,
      flexDirection: 'row',
      flexWrap: 'wrap',
      gap,
    },
    card: {
      width,
      minHeight: size(0, 95),
      borderRadius: radius,
      backgroundColor: 'rgb(250, 250, 250)',
      boxShadow: `0 ${size(5, 3)}px ${size(7, 4)}px rgba(58, 95, 200, 0.38)`,
    },
    image,
    picture: {
      ...image,
      overflow: 'hidden',
      borderTopLeftRadius: radius,
      borderTopRightRadius: radius,
      backgroundColor: 'rgb(222, 223, 227)',
    },
    words: {paddingVertical: size(9, 6), paddingLeft: size(11, 6), paddingRight: size(8, 6)},
    title: {marginRight: size(14, 8), color: isHd ? '#000000' : '#60697f'},
    subtitle: {marginTop: size(2, 1), color: isHd ? 'rgba(60, 60, 67, 0.5)' : undefined},
    hot: {
      position: 'absolute',
      right: scaleSize_portrait(10),
      bottom: scaleSize_portrait(24),
      width: scaleSize_portrait(11),
      height: scaleSize_portrait(14),
    },
  });
};
