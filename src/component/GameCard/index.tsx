import React, {useContext, useMemo} from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {NavigationContext} from '@react-navigation/native';
import {Config} from '#/common/Config';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {textOf} from '#/component/DataElement/fields';
import {DefaultImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import {GameCategoryId, HotContentType} from '#/data/DataType';
import {HapticFeedbackTypes} from '#/data/Enumerations';
import type {GameListNode} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {StoreManager} from '#/managers/StoreManager';
import {Images} from '#/resource/Images';
import {getAssetsImagePath} from '#/utils/FileUtils';
import {HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {readyNavigator} from '#/utils/NavigationUtils';

type Props = {
  game: GameListNode;
  /** A scaled length. A card wider than 300 units shows the game's banner. */
  width: number;
  /** Category of the list that contains the card. */
  categoryId?: number;
  /** The games through which the detail page steps. */
  popupIds: string[];
  style?: StyleProp<ViewStyle>;
  /** Called before the game opens. */
  beforeOpen?(): void;
  /** Called at the end of every tap. */
  action?(game: GameListNode): void;
};

function Picture({path, width, height}: {path: string; width: number; height: number}) {
  const styles = useStyleSheet(makeStyles);
  const name = path.split('/').at(-1) ?? '';
  return (
    <DefaultImage
      onlineImg={name}
      localImgPath={getAssetsImagePath(`local_assets/images/${name}.png`)}
      onlineImgPath={Config.CDN_URL + path.replace(name, '')}
      style={[styles.picture, {width, height}]}
      onlineImgStyle={{width, height}}
    />
  );
}

/** A game as the catalogue shows it. The arena's games start at once, the others open their page. */
export function GameCard({game, width, categoryId, popupIds, style, beforeOpen, action}: Props) {
  const styles = useStyleSheet(makeStyles);
  const navigation = useContext(NavigationContext);
  const {popup_id: popupId, icon, hot_content} = game;
  // These texts come from content updates. A value of another type must not break the whole list.
  const label = textOf(game.label);
  const item = useMemo(() => StoreManager.getInstance().getGamePopupItemByPopupId(popupId), [popupId]);
  const isWide = width > scaleSize(300);

  function open() {
    // Ignores the second half of a double tap, when the game's page is already in front.
    if (navigation?.isFocused() === false) return;
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.SOFT);
    beforeOpen?.();
    if (categoryId === GameCategoryId.ARENA) {
      const gameId = textOf(item?.children?.[0]?.game_id);
      if (gameId) GameManager.getInstance().startGame({gameId, gameSchema: ''});
    } else {
      const sensorsdataparams = {$element_content: popupIds.indexOf(popupId)};
      readyNavigator()?.navigate('game-detail', {popupIds, currentPopupId: popupId, sensorsdataparams});
    }
    action?.(game);
  }
  return (
    <TouchableScaleGesture
      accessibilityLabel={label}
      activeScale={0.99}
      activeOpacity={0.9}
      style={[{width}, style]}
      onPress={open}
    >
      <Picture
        path={textOf((isWide ? item?.banner : icon)?.remote_url)}
        width={width}
        height={scaleSize(isWide || isHdMode() ? 121 : 96)}
      />
      <View style={styles.words}>
        <HBase numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
          {label}
        </HBase>
        <HBase numberOfLines={1} ellipsizeMode="tail" style={styles.subtitle}>
          {textOf(item?.subtitle) || ' '}
        </HBase>
      </View>
      {hot_content === HotContentType.HOT && <Image source={Images.GAME.HOT.source} style={styles.hot} />}
    </TouchableScaleGesture>
  );
}

/** A line as high as its font size would cut off a "g", so the box is 6 units higher and the margins are smaller. */
const lineOf = (size: number, hdSize: number) => {
  const height = scaleSize(size + 6, hdSize + 6);
  return {fontSize: scaleSize(size, hdSize), lineHeight: height, height};
};

function makeStyles() {
  const round = scaleSize(15);
  const {width, height} = Images.GAME.HOT;
  return StyleSheet.create({
    picture: {borderTopLeftRadius: round, borderTopRightRadius: round, backgroundColor: colors.cloud},
    words: {
      paddingHorizontal: scaleSize(10),
      borderBottomLeftRadius: round,
      borderBottomRightRadius: round,
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(4)}px ${scaleSize(8)}px rgba(31, 39, 62, 0.12)`,
    },
    title: {...lineOf(15, 17), marginTop: scaleSize(3, 6), marginRight: scaleSize(width + 3), color: colors.ink},
    subtitle: {...lineOf(12, 14), marginTop: scaleSize(-3), marginBottom: scaleSize(4, 9), color: colors.mute},
    hot: {
      position: 'absolute',
      right: scaleSize(10),
      // Beside the title, which leaves room for it, and above the subtitle.
      bottom: scaleSize(24, 30),
      width: scaleSize(width),
      height: scaleSize(height),
    },
  });
}
