import React, {useState} from 'react';
import {View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {CurrentAvatarView} from '#/component/AvatarView';
import {Banners} from '#/component/Banners';
import {ClosePicture} from '#/component/ClosePicture';
import {NewOutfitsDot} from '#/component/NewOutfitsDot';
import {HBase} from '#/component/StyledText/HBase';
import {BannerPosition} from '#/data/DataType';
import {BannerManager} from '#/managers/BannerManager';
import {pictures} from '#/resource/generated';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {Dailies} from '../Dailies';
import {Drawing} from './Drawing';

function Entry({picture, text, route}: {picture: typeof pictures.strip_my; text: string; route: EntryRoute}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale activeScale={0.92} style={styles.entry} onPress={() => readyNavigator()?.navigate(route)}>
      <Drawing picture={picture} />
      <HBase numberOfLines={1} style={styles.text}>
        {text}
      </HBase>
    </TouchableScale>
  );
}
type EntryRoute = 'personal-badge' | 'Growing' | 'MyTab';

/** If the kid closes the strip, it stays closed until the app restarts. */
const strip = {isClosed: false};

function BannerStrip() {
  const styles = useStyleSheet(makeStyles);
  const [isClosed, setClosed] = useState(strip.isClosed);
  // Renders again when the banners change. The manager's list below leaves out expired ones.
  useAppSelector(({util}) => util.banners);
  const hasBanner = BannerManager.getInstance().getBanners(BannerPosition.Game).length > 0;
  function close() {
    strip.isClosed = true;
    setClosed(true);
  }
  if (isClosed) return null;
  return (
    <View style={styles.strip}>
      <Banners hideDots position={BannerPosition.Game} style={styles.banner} />
      {hasBanner && (
        <ClosePicture picture={pictures.circle_close} size={scaleSize(24)} style={styles.close} onPress={close} />
      )}
    </View>
  );
}

/** The bar above the level bar: the kid's avatar, check-ins and banners, and buttons to the kid's own pages. */
export function TopBar() {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.bar}>
      <View>
        <View style={styles.disc}>
          <CurrentAvatarView style={styles.avatar} />
        </View>
        <NewOutfitsDot size={16} />
      </View>
      <Dailies />
      <BannerStrip />
      <View style={styles.space} />
      <Entry picture={pictures.strip_badge} text={byLang('徽章', 'Badges')} route="personal-badge" />
      <Entry picture={pictures.strip_growth} text={byLang('成长', 'Progress')} route="Growing" />
      <Entry picture={pictures.strip_my} text={byLang('我的', 'Me')} route="MyTab" />
    </View>
  );
}

const makeStyles = (s: (length: number) => number) =>
  ({
    bar: {
      position: 'absolute',
      top: s(24),
      left: s(30),
      right: s(30),
      height: s(64),
      flexDirection: 'row',
      alignItems: 'center',
      gap: s(16),
      pointerEvents: 'box-none',
    },
    disc: {
      width: s(64),
      height: s(64),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: s(32),
      borderWidth: s(3),
      borderColor: colors.white,
      overflow: 'hidden',
      backgroundColor: colors.amber,
    },
    // Its frame has a size of its own.
    avatar: {flexShrink: 0, transform: [{translateY: s(3)}, {scale: s(0.62)}]},
    space: {flexGrow: 1, pointerEvents: 'none'},
    strip: {width: s(250), height: s(66), pointerEvents: 'box-none'},
    banner: {width: s(250), height: s(66), borderRadius: s(16)},
    close: {position: 'absolute', top: s(-8), right: s(-8)},
    entry: {minWidth: s(56), alignItems: 'center', gap: s(4)},
    text: {fontSize: s(14), color: colors.white},
  }) as const;
