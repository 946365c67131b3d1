import React, {memo} from 'react';
import {Pressable, StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {LOCAL_ASSETS_PATH} from '#/common/Constants';
import {AVATAR_FRAME, avatarLayers, BARE_HEAD} from '#/common/rules/avatar';
import {DressUpManager} from '#/managers/DressUpManager';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {getAssetsImagePath} from '#/utils/FileUtils';
import {itemPicture} from '#/utils/itemPicture';
import {readyNavigator} from '#/utils/NavigationUtils';
import {Image} from './AppImage';
import {ResourceImage} from './DefaultImage';

type Props = {
  /** Outfits over the bare head. */
  dressList?: readonly number[];
  /** Sizes are not scaled to the screen: callers scale the whole view with a transform. */
  style?: StyleProp<ViewStyle>;
  /** Makes the avatar a plain picture; by default a tap opens the wardrobe. */
  disabled?: boolean;
};

/** A kid's head with its outfits. */
export const AvatarView = memo(function AvatarView({dressList = [], style, disabled = false}: Props) {
  return (
    <Pressable
      accessibilityRole={disabled ? 'image' : 'button'}
      aria-label={byLang('我的装扮', 'My outfit')}
      disabled={disabled}
      onPress={() => readyNavigator()?.navigate('DressSystem')}
      style={[styles.frame, style]}
    >
      <Image source={{uri: getAssetsImagePath(`${LOCAL_ASSETS_PATH}head/0000.png`)}} style={styles.head} />
      {avatarLayers(dressList).map(({id, top, height, aspectRatio}) => {
        const picture = itemPicture('Outfits', DressUpManager.getInstance().getDressIcon(id, 'avatar')[0]);
        const width = height * aspectRatio;
        return (
          picture && (
            <ResourceImage
              key={id}
              source={picture}
              style={{position: 'absolute', top, left: (AVATAR_FRAME.width - width) / 2, width, height}}
            />
          )
        );
      })}
    </Pressable>
  );
});
export default AvatarView;

/** The avatar of the current kid. */
export function CurrentAvatarView({style}: Pick<Props, 'style'>) {
  const dressList = useAppSelector(({user}) => user.cur_dress);
  return <AvatarView dressList={dressList} style={style} />;
}

const styles = StyleSheet.create({
  frame: {...AVATAR_FRAME, alignItems: 'center', justifyContent: 'center', borderRadius: 50},
  head: BARE_HEAD,
});
