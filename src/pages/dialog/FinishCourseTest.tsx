import React, {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import LottieView, {type AnimationObject} from 'lottie-react-native';
import Reanimated, {FadeIn} from 'react-native-reanimated';
import {FONTS_NAME} from '#/common/Constants';
import {useStyleSheet} from '#/common/ScreenUtils';
import {VoiceType} from '#/data/Enumerations';
import type {DialogProps} from '#/data/types/dialogs';
import {useLeave} from '#/hooks/useLeave';
import {motions} from '#/resource/generated';
import {SoundService} from '#/service/SoundService';
import {selectCourseTree, selectCurrentLevelId, selectCurrentUnitByLevelId} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {fillJsonText} from '#/utils/JsonText';
import {CardButton, cardUnit as unit} from './CardButton';
import {DimmedPage} from './DimmedPage';

type Props = DialogProps<'FinishCourseTest'>;

/** The parts of the animation, in order. A loop waits for its button. */
const DONE = 0;
const DONE_LOOP = 1;
const UNLOCK = 2;
const UNLOCK_LOOP = 3;

/** First and last frame. */
function rangeOf(part: number, isSkip: boolean, isNewLevel: boolean): [number, number] {
  if (part === DONE) return [0, 60];
  if (part === DONE_LOOP) return [61, 149];
  if (part === UNLOCK) return isNewLevel ? [332, 401] : [isSkip ? 165 : 150, 219];
  return isNewLevel ? [402, 513] : [220, 331];
}

const sounds = new Map<number, string>([
  [DONE, VoiceType.UNIT_DONE],
  [UNLOCK, VoiceType.NEW_UNIT_UNLOCK],
]);

/** Returns the animation with the names of the units or of the next level in place of the sample texts. */
function namedAnimation({currentUnitName, targetUnitId, nextLevelName}: Props) {
  const state = store.getState();
  const current = selectCurrentUnitByLevelId(state, selectCurrentLevelId(state));
  const label = selectCourseTree(state)?.courses[targetUnitId ?? current?.id ?? 0]?.label ?? '';
  const text = fillJsonText(JSON.stringify(motions.chapter_UI_all), {
    'images/': 'images/finish-course-test',
    数的建行: currentUnitName ?? label,
    'FZY4JW--GB1-0': FONTS_NAME.fzy4jw,
    数的对应: nextLevelName ?? label,
    新单元解锁: nextLevelName ? byLang('新级别解锁', 'New level unlocked') : byLang('新单元解锁', 'New unit unlocked'),
  });
  return JSON.parse(text) as AnimationObject;
}

/** Celebrates a unit test or a skip, and shows the unit or level that it has opened. */
export function FinishCourseTest(props: Props) {
  const {currentUnitName, targetUnitId, nextLevelName, callback} = props;
  const leave = useLeave();
  const isSkip = targetUnitId !== undefined && currentUnitName === undefined;
  const [part, setPart] = useState(isSkip ? UNLOCK : DONE);
  // Another source would start the animation again.
  const [source] = useState(() => namedAnimation(props));
  const player = useRef<LottieView>(null);
  const [from, to] = rangeOf(part, isSkip, nextLevelName !== undefined);
  // In an effect, because `loop` has to be set on the player first.
  useEffect(() => player.current?.play(from, to), [from, to]);
  useEffect(() => {
    const sound = sounds.get(part);
    if (sound) SoundService.getInstance().playEffect(sound, false);
  }, [part]);

  const isLoop = part === DONE_LOOP || part === UNLOCK_LOOP;
  const lastLabel = targetUnitId === undefined ? byLang('好的', 'OK') : byLang('跳转到该单元', 'Go to this unit');
  const styles = useStyleSheet(makeStyles);
  return (
    <DimmedPage opacity={0.7}>
      <View style={styles.block}>
        <LottieView
          ref={player}
          source={source}
          autoPlay={false}
          loop={isLoop}
          style={styles.player}
          onAnimationFinish={isCancelled => isCancelled || isLoop || setPart(part + 1)}
          onAnimationFailure={() => setPart(UNLOCK_LOOP)}
        />
        {isLoop && (
          <Reanimated.View key={part} entering={FadeIn} style={[styles.place, part === DONE_LOOP && styles.lower]}>
            <CardButton
              label={part === DONE_LOOP ? byLang('太棒啦', 'Hooray!') : lastLabel}
              fontSize={unit(18)}
              style={styles.button}
              onPress={() => (part === DONE_LOOP ? setPart(UNLOCK) : leave(() => callback?.({targetUnitId})))}
            />
          </Reanimated.View>
        )}
      </View>
    </DimmedPage>
  );
}

const BUTTON_HEIGHT = 55;

const makeStyles = () =>
  StyleSheet.create({
    block: {alignItems: 'center', width: unit(375), height: unit(375)},
    player: {width: unit(375), height: unit(375)},
    place: {position: 'absolute', bottom: unit(-BUTTON_HEIGHT / 2)},
    lower: {bottom: unit(-BUTTON_HEIGHT / 2 - 40)},
    button: {width: unit(225), height: unit(BUTTON_HEIGHT), borderRadius: unit(28)},
  });
