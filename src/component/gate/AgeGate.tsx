import React, {Component, type ComponentType, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {AnswerType} from '#/data/Enumerations';
import type {GateCallback, GateDisplay} from '#/managers/VerifyPopupManager';
import {Strings} from '#/resource/Strings';
import {SoundService, VoiceType} from '#/service/SoundService';
import {callSafely} from '#/utils/callSafely';
import {CustomizeModal} from '../CustomizeModal';
import {H15, H22} from '../StyledText';
import {judgeBirthYear} from './birthYear';
import {CornerClose} from './CornerClose';
import {gateClicks} from './gateClicks';
import {useTypedAnswer} from './useTypedAnswer';

export type AgeGateProps = {visible: boolean; ref?: Ref<AgeGate>};

/** Props of the input boxes and keys. */
export type EntryProps = {input: string; onKey(key: string): void};

type Layout = {
  /** Size of the card, in design units. */
  size: {width: number; height: number};
  /** Input boxes and keys. */
  Entry: ComponentType<EntryProps>;
};

/** A popup that asks for an adult's year of birth; its two layouts differ in `size` and `Entry` only. */
export class AgeGate extends Component<Layout & {visible: boolean}, {visible: boolean}> implements GateDisplay {
  state = {visible: this.props.visible};

  private callback?: GateCallback;
  private asker: {page?: string; extra?: unknown} = {};

  componentWillUnmount() {
    this.stopVoice();
  }

  setCallback(callback?: GateCallback) {
    this.callback = callback;
    return this;
  }

  show(page?: string, extra?: unknown) {
    this.asker = {page, extra};
    this.setState({visible: true});
  }

  hide() {
    this.stopVoice();
    this.callback = undefined;
    this.setState({visible: false});
  }

  /** While this gate is hidden, the voice belongs to another gate and must not be stopped. */
  private stopVoice() {
    if (this.state.visible) SoundService.getInstance().stopEffect(VoiceType.VERIFY_EN);
  }

  private close = () => {
    gateClicks.close(this.asker);
    this.hide();
  };

  private verify = (input: string) => {
    const verdict = judgeBirthYear(input);
    if (verdict === AnswerType.wrong) gateClicks.wrong(input, this.asker);
    if (verdict === AnswerType.right) {
      const {callback} = this;
      gateClicks.right(input, this.asker);
      this.hide();
      callSafely(callback, true);
    }
    return verdict;
  };

  render() {
    const {size, Entry} = this.props;
    return (
      <CustomizeModal visible={this.state.visible} isFitted onRequestClose={this.close}>
        <Card size={size} Entry={Entry} verify={this.verify} onClose={this.close} />
      </CustomizeModal>
    );
  }
}

function Card({size, Entry, verify, onClose}: Layout & {verify(input: string): AnswerType; onClose(): void}) {
  const styles = useStyleSheet(makeStyles);
  const {input, shakeStyle, onKey} = useTypedAnswer(verify);
  return (
    <Animated.View style={[styles.card, {width: unit(size.width), height: unit(size.height)}, shakeStyle]}>
      <View style={styles.heading}>
        <H22 accessibilityRole="header" style={styles.title}>
          {Strings.verify_grown_ups}
        </H22>
        <H15 style={styles.subtitle}>{Strings.verify_enter_birth}</H15>
      </View>
      <Entry input={input} onKey={onKey} />
      <CornerClose onPress={onClose} />
    </Animated.View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      alignItems: 'center',
      justifyContent: 'space-evenly',
      paddingVertical: unit(6),
      borderRadius: unit(20),
      backgroundColor: colors.white,
    },
    heading: {alignItems: 'center', gap: unit(4)},
    title: {color: 'black'},
    subtitle: {color: 'rgba(0, 0, 0, 0.6)'},
  });
