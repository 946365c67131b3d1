import React, {useRef, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {GestureHandlerRootView, State} from 'react-native-gesture-handler';
import {H15} from '#/component';
import {LiteAvPlayer, type LiteAvPlayerHandle} from '#/component/LiteAvPlayer';
import {SeekBar} from '#/component/SeekBar';
import {TxSuperPlayerView, type TxSuperPlayerHandle} from '#/component/TxSuperPlayerView';

const frame = {width: '100%', aspectRatio: 16 / 9, marginVertical: 8} as const;
const button = {backgroundColor: '#fff', padding: 10, margin: 3} as const;

/** Both players with buttons for their commands, and the seek bar. */
export function Videos() {
  const lite = useRef<LiteAvPlayerHandle>(null);
  const tx = useRef<TxSuperPlayerHandle>(null);
  const [log, setLog] = useState('');
  const [progress, setProgress] = useState({current: 0, duration: 0});
  const drag = useRef(false);
  const note = (line: string) => setLog(before => `${line}  ${before}`.slice(0, 160));
  const buttons = {
    play: () => lite.current?.play({fileId: '611', appId: 1}),
    pause: async () => {
      await lite.current?.pause();
      note('paused');
    },
    resume: () => lite.current?.resume(),
    unknown: () => lite.current?.play({fileId: 'x', appId: 1}),
    'play 1122': () => tx.current?.playVideoId('1122'),
    'pause 1122': () => tx.current?.pause(),
    'resume 1122': () => tx.current?.resume(),
    twice: () => tx.current?.setRate(2),
    'to the end': () => tx.current?.seek(60),
  };
  return (
    <GestureHandlerRootView style={{flex: 1, backgroundColor: '#8fd0ff'}}>
      <ScrollView contentContainerStyle={{padding: 12}}>
        <LiteAvPlayer
          ref={lite}
          style={frame}
          onPlayStateChange={state => note(`state ${state}`)}
          onControllerViewChange={isVisible => note(`controls ${isVisible}`)}
          onPlayError={() => note('error')}
          onProgress={now => drag.current || setProgress(now)}
        />
        <SeekBar
          curTime={progress.current}
          duration={progress.duration}
          seekVideo={seconds => lite.current?.seek(seconds)}
          onSeeking={(seconds, state) => {
            drag.current = state === State.ACTIVE;
            note(`${seconds} ${state}`);
          }}
        />
        <TxSuperPlayerView
          ref={tx}
          style={frame}
          onPlayStateChange={({nativeEvent}) => note(`tx ${nativeEvent.state}`)}
          gestureDetector={{onSingleTap: () => note('tap')}}
        />
        <View style={{flexDirection: 'row', flexWrap: 'wrap'}}>
          {Object.entries(buttons).map(([name, press]) => (
            <H15 key={name} style={button} onPress={press}>
              {name}
            </H15>
          ))}
        </View>
        <H15>{log}</H15>
      </ScrollView>
    </GestureHandlerRootView>
  );
}
