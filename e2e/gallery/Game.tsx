/*
 * Runs a game in a bare view, with fixed answers in place of the app's own services. Each change
 * of level, round or wanted ends the running game and starts another in the same frame.
 */
import React, {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {Play} from '../../content/questions/types';
import {play} from '../../host/engine/play';
import {Voice} from '../../host/engine/Voice';
import {address} from '../../host/libraries/files';
import {Strings} from '#/resource/Strings';
import {playSound} from './sound';

const badge = 'bundle-assets://local_assets/resources_in_writablepath/ResourcePack/badge/images/101.png';

/** A game without the app around it. Leaving it starts the next round. Its result card has all possible parts. */
export function Game({wanted, level}: {wanted: Play; level: number}) {
  const {top} = useSafeAreaInsets();
  const [round, setRound] = useState(0);
  // In a browser a view is an element.
  const frame = useRef<View & HTMLElement>(null);
  useEffect(() => frame.current?.style.setProperty('--top', `${top}px`), [top]);
  useEffect(() => {
    // The text of one translated string tells which language the app is in; anything other than
    // Back counts as Chinese.
    const language = Strings.warn_back === 'Back' ? 'en' : 'zh';
    const voice = new Voice(language);
    const game = play(frame.current!, wanted, {
      language,
      voice,
      share: async () => {},
      level: level + round,
      sound: playSound,
      // Stays pending for good, so an explanation never ends by itself.
      explain: () => new Promise(() => {}),
      finished: ({star}) => ({
        coins: Promise.resolve(5 * star),
        hasNext: true,
        report: () => {},
        shareCoins: Promise.resolve(10),
        surprise: Promise.resolve(address(badge)),
      }),
      // A new round runs the effect again, one level higher: after level 3 comes 4.
      leave: () => setRound(round + 1),
    });
    return () => game.end();
  }, [level, round, wanted]);
  return <View ref={frame} style={{flex: 1}} />;
}
