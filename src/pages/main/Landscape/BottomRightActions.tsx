import React from 'react';
import {View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';
import {bob, Keyframes} from '#/component/Keyframes';
import {discoverPage} from '#/data/webPages';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {Drawing} from './Drawing';

type ActionProps = {picture: typeof pictures.strip_best; text: string; onPress: () => void};

function Action({picture, text, onPress}: ActionProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale activeScale={0.92} style={styles.action} onPress={onPress}>
      <Drawing picture={picture} />
      <HBase style={styles.text}>{text}</HBase>
    </TouchableScale>
  );
}

/** Buttons to the other parts of the app, which the phone layout has in its tab bar. */
export function BottomRightActions() {
  const styles = useStyleSheet(makeStyles);
  const open = (name: 'GameList' | 'Explore' | 'Catalog') => () => readyNavigator()?.navigate(name);
  return (
    <View style={styles.row}>
      <Action
        picture={pictures.strip_discover}
        text={byLang('发现', 'Discover')}
        onPress={() => readyNavigator()?.navigate('Discover', discoverPage())}
      />
      <Action picture={pictures.strip_best} text={byLang('游戏', 'Games')} onPress={open('GameList')} />
      <Action picture={pictures.strip_expand} text={byLang('拓展', 'Explore')} onPress={open('Explore')} />
      <Keyframes frames={bob(scaleSize(10))} duration={1500} loop="alternate" style={styles.bobbing}>
        <Action picture={pictures.strip_practice} text={byLang('练习', 'Practice')} onPress={open('Catalog')} />
      </Keyframes>
    </View>
  );
}

const makeStyles = (s: (length: number) => number) =>
  ({
    /** Leaves the corner free for the button back to the current lesson. */
    row: {position: 'absolute', right: s(140), bottom: s(20), flexDirection: 'row', gap: s(16)},
    action: {width: s(80), alignItems: 'center', gap: s(8)},
    text: {fontSize: s(16), color: colors.white},
    /** Half of its movement, so that it bobs around the line of the other buttons. */
    bobbing: {top: s(-5)},
  }) as const;
