import React, {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {scale, scaleSize, scaleSize_portrait} from '#/common/ScreenUtils';
import {Backdrop} from '#/component/Backdrop';
import {classStyle} from '#/component/StyledText/classStyle';
import {HBase} from '#/component/StyledText/HBase';
import type {RouteParams} from '#/data/routes';
import {CocosModule} from '#/service/CocosModule';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {resetToHomePage} from '#/utils/NavigationUtils';
import {BackButton, TestButton, TestPage} from './TestPage';

const boxes = ['w-[16] h-[16] bg-yellow-500 translate-x-4', 'w-4 h-4 bg-slate-500 translate-x-[16px]'];
const bars = ['w-[23.4375rem] h-[1rem] bg-orange-500', 'w-[375px] h-[1rem] bg-slate-500'];
const repeat = (word: string, times: number) => Array.from({length: times}, () => word).join(' ');

/** The two ways of sizing, with the same lengths. */
function Sizes() {
  return (
    <>
      <View style={{width: scale(16), height: scale(16), backgroundColor: 'red'}} />
      {boxes.map(classes => (
        <View key={classes} style={classStyle(classes)} />
      ))}
      <View style={[classStyle('w-[1rem] h-[1rem] bg-blue-500'), {transform: [{translateX: scale(16)}]}]} />
      {bars.map(classes => (
        <View key={classes} style={classStyle(classes)} />
      ))}
      <View style={[classStyle('h-[1rem] bg-orange-500'), {width: scale(375)}]}>
        <HBase>{byLang('对照组 scale(375)', 'Control scale(375)')}</HBase>
      </View>
      <View style={[classStyle('h-[1rem] bg-slate-500'), {width: scaleSize(375)}]}>
        <HBase className="text-[#ffffff]">{byLang('对照组 scaleSize(375)', 'Control scaleSize(375)')}</HBase>
      </View>
      <HBase style={{fontSize: scale(16)}}>Hello World</HBase>
      <HBase className="text-base">Hello World</HBase>
      <HBase className="text-[16px]">Hello World</HBase>
    </>
  );
}

function Effects() {
  return (
    <>
      <View style={styles.shadow}>
        <HBase style={styles.red}>{repeat('Shadow', 13)}</HBase>
      </View>
      <View style={styles.night}>
        <HBase style={styles.glow}>Blurred</HBase>
      </View>
      <View style={styles.box}>
        <HBase>{repeat('Blurred', 10)}</HBase>
        {[1, 2, 3, 4].map(place => (
          <HBase key={place}>Blurred</HBase>
        ))}
        <Backdrop blurType="light" blurAmount={2} style={styles.blur} />
      </View>
    </>
  );
}

const COUNT = 1_000_000_000;

/** Blocks the thread that renders, one second after the page has turned busy. */
function useBusyTest() {
  const [isBusy, setBusy] = useState(false);
  useEffect(() => {
    if (!isBusy) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const idle = requestIdleCallback(() => {
      timer = setTimeout(() => {
        for (let i = 0; i < COUNT; i++);
        setBusy(false);
      }, 1000);
    });
    return () => {
      cancelIdleCallback(idle);
      clearTimeout(timer);
    };
  }, [isBusy]);
  return {isBusy, start: () => setBusy(true)};
}

async function askForIcon() {
  console.log('getFinishDailyEntryIcon', await CocosModule.getFinishDailyEntryIcon());
}

/** For testers: sizes side by side, shadows, blur, and a blocked thread. */
export function Debug3Page() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  const busy = useBusyTest();
  useEffect(() => {
    console.log('scaleSize_portrait(16)', scaleSize_portrait(16));
    void logFailure('Asking for the icon of the daily celebration', askForIcon);
  });
  return (
    <TestPage>
      <BackButton />
      <TestButton label="GO Debug2Page" onPress={() => navigation.replace('debug1page')} />
      <TestButton label="GO LevelChoose" />
      <Sizes />
      <HBase accessibilityRole="button" onPress={resetToHomePage}>
        Reset To Main
      </HBase>
      <Effects />
      <HBase accessibilityRole="button" onPress={busy.start}>
        {busy.isBusy ? 'Loading...' : 'Press Me'}
      </HBase>
    </TestPage>
  );
}

const styles = StyleSheet.create({
  shadow: {width: 170, height: 1, backgroundColor: 'white', boxShadow: '2000px 0 5px black', elevation: 5},
  red: {position: 'absolute', color: 'red'},
  night: {alignSelf: 'flex-start', marginTop: 100, padding: 10, backgroundColor: 'black'},
  glow: {
    color: '#fff1',
    fontSize: 14,
    fontWeight: '600',
    textTransform: 'capitalize',
    textShadowColor: 'rgba(255,255,255,0.8)',
    textShadowRadius: 10,
    textShadowOffset: {width: 0, height: 0},
  },
  box: {width: 200, height: 200, backgroundColor: 'white'},
  blur: {position: 'absolute', left: 0, top: 20, width: 100, height: 100},
});
