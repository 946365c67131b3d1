import React, {useEffect, type ReactNode} from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import Reanimated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
  Easing,
} from 'react-native-reanimated';
import {ResourceImage} from '#/component/DefaultImage';
import {FurnitureType} from '#/data/DataType';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {SoundService, VoiceType} from '#/service/SoundService';
import {itemPicture} from '#/utils/itemPicture';
import {SubFurnitureType, type RoomPiece} from '../Provider';
import {Stars} from './Stars';

/** How long a piece sparkles, in ms. */
const SPARKLE = 2950;
const DELAY = 100;
const SPRING = {
  damping: 7,
  stiffness: 100,
  mass: 0.5,
  overshootClamping: false,
  restDisplacementThreshold: 0.01,
  restSpeedThreshold: 0.01,
};

function Entrance({children}: {children: ReactNode}) {
  const [opacity, scale] = [useSharedValue(0), useSharedValue(0.8)];
  useEffect(() => {
    opacity.set(withDelay(DELAY, withTiming(1, {duration: 300, easing: Easing.linear})));
    scale.set(withDelay(DELAY, withSpring(1, SPRING)));
  }, [opacity, scale]);
  const entering = useAnimatedStyle(() => ({opacity: opacity.get(), transform: [{scale: scale.get()}]}));
  return <Reanimated.View style={[styles.fill, entering]}>{children}</Reanimated.View>;
}

function Picture({item}: {item: RoomPiece}) {
  const {type} = item.data;
  const isGround = type === FurnitureType.wall || type === FurnitureType.floor;
  const resizeMode = isGround ? 'cover' : 'contain';
  if (item.require_path) return <Image source={item.require_path.source} resizeMode={resizeMode} style={styles.fill} />;
  const picture = itemPicture('Furniture', FurnitureManager.getInstance().getFurnitureIcon(item.id, 'display'));
  return picture && <ResourceImage source={picture} resizeMode={resizeMode} style={styles.fill} />;
}

type Type = FurnitureType | SubFurnitureType;
type Props = {
  item: RoomPiece;
  /** While another type is tried out, this piece is dimmed. */
  previewType: Type;
  showStarEffectType: Type;
  setShowStarEffectType: (type: Type | ((before: Type) => Type)) => void;
  style: StyleProp<ViewStyle>;
};

/** A piece in the room. It sparkles when the kid has just put it there. */
export function FurnitureDisplay({item, previewType, showStarEffectType, setShowStarEffectType, style}: Props) {
  const {id, is_default, data} = item;
  const {type} = data;
  const isGround = type === FurnitureType.wall || type === FurnitureType.floor;
  const isDimmed = previewType !== SubFurnitureType.blank && previewType !== type;
  const isSparkling = showStarEffectType === type && !is_default;

  useEffect(() => {
    if (!isSparkling) return undefined;
    SoundService.getInstance().playEffect(VoiceType.STAR_ENTER);
    const timer = setTimeout(() => setShowStarEffectType(SubFurnitureType.blank), SPARKLE);
    return () => {
      clearTimeout(timer);
      SoundService.getInstance().stopEffect(VoiceType.STAR_ENTER);
    };
  }, [isSparkling, id, setShowStarEffectType]);
  // A removed piece must not sparkle when it returns. A replacement of the same type keeps this view mounted.
  useEffect(
    () => () => setShowStarEffectType(shown => (shown === type ? SubFurnitureType.blank : shown)),
    [type, setShowStarEffectType],
  );

  return (
    <View style={[style, isDimmed && styles.dimmed]}>
      {isGround ? (
        <Picture item={item} />
      ) : (
        <Entrance key={id}>
          <Picture item={item} />
        </Entrance>
      )}
      <Stars count={isGround ? 10 : 6} isShown={isSparkling} />
    </View>
  );
}

const styles = StyleSheet.create({fill: {width: '100%', height: '100%'}, dimmed: {filter: 'brightness(0.5)'}});
