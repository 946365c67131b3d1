import React, {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {play} from '../../host/engine';
import {Strings} from '#/resource/Strings';
import {playSound} from './sound';

/** A short round of the first lesson, and a new one for whoever leaves it. */
export function Quiz() {
  const {top} = useSafeAreaInsets();
  const [round, setRound] = useState(1);
  // In a browser a view is an element.
  const frame = useRef<View & HTMLElement>(null);
  useEffect(() => frame.current?.style.setProperty('--top', `${top}px`), [top]);
  useEffect(() => {
    const game = play(
      frame.current!,
      {skills: [211], n: 5},
      {
        language: Strings.warn_back === 'Back' ? 'en' : 'zh',
        level: 1001,
        sound: playSound,
        answered: () => {},
        finished: () => {},
        leave: () => setRound(round + 1),
      },
    );
    return () => game.end();
  }, [round]);
  return <View ref={frame} style={{flex: 1}} />;
}
