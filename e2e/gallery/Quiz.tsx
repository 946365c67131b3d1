import React, {useEffect, useRef} from 'react';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {play} from '../../host/engine';
import {Strings} from '#/resource/Strings';
import {playSound} from './sound';

/** A short round of the first lesson. */
export function Quiz() {
  const {top} = useSafeAreaInsets();
  const frame = useRef<View>(null);
  useEffect(() => {
    // In a browser a view is an element.
    const container = frame.current as unknown as HTMLElement;
    container.style.setProperty('--top', `${top}px`);
    const game = play(
      container,
      {skills: [211], n: 5},
      {
        language: Strings.warn_back === 'Back' ? 'en' : 'zh',
        level: 1001,
        sound: playSound,
        answered: () => {},
        finished: () => {},
        leave: () => {},
      },
    );
    return () => game.end();
  }, [top]);
  return <View ref={frame} style={{flex: 1}} />;
}
