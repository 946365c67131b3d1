import React, {useRef, type ComponentProps} from 'react';
import type {GestureResponderEvent, Insets} from 'react-native';
import {Pressable as BrowserPressable} from 'react-native-web';

/** How far outside the view a finger still presses it, in points. */
const RETENTION: Insets = {top: 20, left: 20, right: 20, bottom: 30};

function isOver({nativeEvent, currentTarget}: GestureResponderEvent, offset: Insets) {
  const {locationX: x, locationY: y} = nativeEvent;
  const {offsetWidth: width, offsetHeight: height} = currentTarget as unknown as HTMLElement;
  const {top = 0, left = 0, right = 0, bottom = 0} = offset;
  return x >= -left && x <= width + right && y >= -top && y <= height + bottom;
}

/** On a phone, a press also ends when the finger slides off the view, and begins again when it returns. */
export function Pressable({
  pressRetentionOffset: offset,
  onPressIn,
  onPressOut,
  onPressMove,
  onLongPress,
  ...rest
}: ComponentProps<typeof BrowserPressable>) {
  const isPressed = useRef(false);
  function setPressed(isIn: boolean, event: GestureResponderEvent) {
    if (isPressed.current === isIn) return;
    isPressed.current = isIn;
    (isIn ? onPressIn : onPressOut)?.(event);
  }
  const around =
    typeof offset === 'number' ? {top: offset, left: offset, right: offset, bottom: offset} : (offset ?? RETENTION);
  return (
    <BrowserPressable
      {...rest}
      onPressIn={event => setPressed(true, event)}
      onPressOut={event => setPressed(false, event)}
      onPressMove={event => {
        setPressed(isOver(event, around), event);
        onPressMove?.(event);
      }}
      onLongPress={onLongPress && (event => isPressed.current && onLongPress(event))}
    />
  );
}
