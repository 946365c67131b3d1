import React, {useState} from 'react';
import {StyleSheet} from 'react-native';
import {colors} from '#/common/theme';
import {AnswerType} from '#/data/Enumerations';
import {gateClicks} from '../gate/gateClicks';
import {ONE_TO_NINE} from '../gate/Keypad';
import {drawDigits, numeralOf} from '../gate/numerals';
import {H16, H22} from '../StyledText';
import {VerifyMode, type ModeProps} from './VerifyMode';

const getRandomNumList = () => drawDigits(ONE_TO_NINE, count => Math.floor(100 * Math.random()) % count);
const getRandomStr = (digits: string[]) => digits.map(numeralOf).join(',');

/** Asks for three digits that are written as capital numerals. The first wrong digit brings a new challenge. */
export function VerifyModeZH({entryPoint, confirm, ...card}: ModeProps) {
  const [challenge, setChallenge] = useState(getRandomNumList);

  function verify(input: string) {
    gateClicks.check(input, {entry_point: entryPoint});
    const answer = challenge.join('');
    if (input === answer) {
      confirm(input);
      return AnswerType.right;
    }
    if (answer.startsWith(input)) return AnswerType.continue;
    setChallenge(getRandomNumList());
    gateClicks.wrong(input);
    return AnswerType.wrong;
  }

  return (
    <VerifyMode {...card} keyboardwords={ONE_TO_NINE} defaultInput="YYY" isShowInput={false} verify={verify}>
      <H16 style={styles.prompt}>
        {'请依次点击数字  '}
        <H22 style={styles.challenge}>{getRandomStr(challenge)}</H22>
      </H16>
    </VerifyMode>
  );
}

const styles = StyleSheet.create({prompt: {color: colors.body}, challenge: {color: '#7a70f6'}});
