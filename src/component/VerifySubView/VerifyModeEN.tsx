import React, {useEffect} from 'react';
import {colors} from '#/common/theme';
import {AnswerType} from '#/data/Enumerations';
import {Strings} from '#/resource/Strings';
import {SoundService, VoiceType} from '#/service/SoundService';
import {judgeBirthYear, YEAR_PATTERN} from '../gate/birthYear';
import {gateClicks} from '../gate/gateClicks';
import {PHONE_KEYS} from '../gate/Keypad';
import {H15} from '../StyledText';
import {VerifyMode, type ModeProps} from './VerifyMode';

/** Asks for an adult's year of birth, in writing and aloud. */
export function VerifyModeEN({entryPoint, confirm, ...card}: ModeProps) {
  useEffect(() => {
    SoundService.getInstance().playEffect(VoiceType.VERIFY_EN, false);
    return () => SoundService.getInstance().stopEffect(VoiceType.VERIFY_EN);
  }, []);

  function verify(input: string) {
    gateClicks.check(input, {entry_point: entryPoint});
    const verdict = judgeBirthYear(input);
    if (verdict === AnswerType.right) confirm(input);
    if (verdict === AnswerType.wrong) gateClicks.wrong(input);
    return verdict;
  }

  return (
    <VerifyMode {...card} keyboardwords={PHONE_KEYS} defaultInput={YEAR_PATTERN} isShowInput verify={verify}>
      <H15 style={prompt}>{Strings.verify_enter_birth}</H15>
    </VerifyMode>
  );
}

const prompt = {color: colors.body};
