import React, {Component} from 'react';
import type {GateCallback, GateDisplay} from '#/managers/VerifyPopupManager';
import {newest} from '#/utils';
import {callSafely} from '#/utils/callSafely';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {OrientationUtils} from '#/utils/OrientationUtils';
import {CustomizeModal} from '../CustomizeModal';
import {ERASE_KEY, ZERO_TO_NINE} from '../gate/Keypad';
import {CHALLENGE_LENGTH, drawDigits, numeralOf} from '../gate/numerals';
import {NumberScriptCard, type Entry} from './NumberScriptCard';

/** From the third digit to the check, in ms. */
const CHECK_DELAY = 200;
/** How long the keys of a wrong entry stay red, in ms. */
const RED_TIME = 500;

const drawScripts = () => drawDigits(ZERO_TO_NINE, count => Math.floor(count * Math.random())).map(numeralOf);

type State = Entry & {visible: boolean; isLandscape: boolean};

/** The parent gate as a popup that asks for three digits written as Chinese numerals; `VerifyPopupManager` opens it. */
export class NumberScriptVerifyView extends Component<{visible: boolean}, State> implements GateDisplay {
  state: State = {
    visible: this.props.visible,
    isLandscape: false,
    scripts: this.props.visible ? drawScripts() : [],
    answers: [],
    isPassed: true,
  };

  private _callback?: GateCallback;
  private opening = {current: 0};
  /** The pending check, or the end of the red keys. */
  private timer?: ReturnType<typeof setTimeout>;

  componentWillUnmount() {
    clearTimeout(this.timer);
  }

  setCallback(callback?: GateCallback) {
    this._callback = callback;
    return this;
  }

  /** The layout follows the device's orientation at this moment, and stays while the popup is open. */
  show() {
    const isLatest = newest(this.opening);
    const scripts = drawScripts();
    OrientationUtils.getOrientation((_error, side) => {
      if (isLatest()) this.setState({visible: true, isLandscape: side === 'LANDSCAPE', scripts});
    });
  }

  hide = () => {
    // A `show` that still waits for the orientation must not open the popup afterwards.
    this.opening.current++;
    this._callback = undefined;
    this.clearEntry();
    this.setState({visible: false, scripts: []});
  };

  /** Also stops the timer, which would judge or erase the next entry. */
  private clearEntry = () => {
    clearTimeout(this.timer);
    this.setState({answers: [], isPassed: true});
  };

  private _onChangeText = (key: string) => {
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    const {answers} = this.state;
    if (key === ERASE_KEY) this.clearEntry();
    else if (answers.length < CHALLENGE_LENGTH && !answers.includes(key)) {
      this.setState({answers: [...answers, key]});
      if (answers.length + 1 === CHALLENGE_LENGTH) this.timer = setTimeout(this._checkAnswer, CHECK_DELAY);
    }
  };

  private _checkAnswer = () => {
    const {answers, scripts} = this.state;
    if (answers.map(numeralOf).join() === scripts.join()) {
      callSafely(this._callback, true);
      this.hide();
    } else {
      this.setState({isPassed: false});
      this.timer = setTimeout(this.clearEntry, RED_TIME);
    }
  };

  render() {
    const {visible, ...card} = this.state;
    return (
      <CustomizeModal visible={visible} isFitted>
        <NumberScriptCard {...card} onKey={this._onChangeText} onClose={this.hide} />
      </CustomizeModal>
    );
  }
}
export default NumberScriptVerifyView;
