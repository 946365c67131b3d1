import React, {useEffect, useState} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {HBase} from '#/component/StyledText/HBase';
import {formatDuration} from './formatDuration';

const TICK_MS = 1000;

interface Props {
  /**
   * Milliseconds since 1970, by the device clock, or a local time such as "2027-01-01T00:00". Anything else shows an empty
   * text.
   */
  endDateUnix?: unknown;
  /** A template of `formatDuration`. Anything but a string shows an empty text. */
  format?: unknown;
  style?: StyleProp<TextStyle>;
}

const LOCAL_TIME = /^\d{4}-\d\d-\d\dT\d\d:\d\d$/;

function timeLeft(given: unknown, format: unknown) {
  const end = typeof given === 'string' && LOCAL_TIME.test(given) ? Date.parse(given) : given;
  if (typeof end !== 'number' || !Number.isFinite(end) || typeof format !== 'string') return '';
  const left = end - Date.now();
  return left > 0 ? formatDuration(left, format) : '';
}

/** The time left until an instant that the server names; empty once it has passed. */
export function CountDown({endDateUnix, format, style}: Props) {
  const [text, setText] = useState(() => timeLeft(endDateUnix, format));
  useEffect(() => {
    const timer = setInterval(() => setText(timeLeft(endDateUnix, format)), TICK_MS);
    return () => clearInterval(timer);
  }, [endDateUnix, format]);
  // An array, because `HBase` then keeps the font's own line height.
  return <HBase style={[style]}>{text}</HBase>;
}
export default CountDown;
