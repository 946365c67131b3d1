import React from 'react';
import {AgeGate, type AgeGateProps, type EntryProps} from './gate/AgeGate';
import {YEAR_PATTERN} from './gate/birthYear';
import {InputBoxes} from './gate/InputBoxes';
import {Keypad, keyLooks, PHONE_KEYS} from './gate/Keypad';

const CARD = {width: 310, height: 473};
const KEY = {width: 78, height: 58, depth: 4, radius: 16};
const GAP = {row: 10, column: 12};

const Entry = ({input, onKey}: EntryProps) => (
  <>
    <InputBoxes count={YEAR_PATTERN.length} input={input} />
    <Keypad keys={PHONE_KEYS} columns={3} size={KEY} gap={GAP} lookOf={() => keyLooks.violet} onKey={onKey} />
  </>
);

/** The age gate as a portrait popup; `VerifyPopupManager` opens it. */
export const AgeVerifyView = (props: AgeGateProps) => <AgeGate {...props} size={CARD} Entry={Entry} />;
export default AgeVerifyView;
