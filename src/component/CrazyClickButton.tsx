import React, {memo, useEffect, useRef} from 'react';
import {
  TouchableHighlight,
  TouchableOpacity,
  type GestureResponderEvent,
  type TouchableHighlightProps,
  type TouchableOpacityProps,
} from 'react-native';

type Props = TouchableOpacityProps &
  TouchableHighlightProps & {
    /** Number of taps within one period that count as a press. Without it the button never fires. */
    crazyClickCount?: number;
    /** Length of a period in ms. Periods follow each other without a gap, starting at the first render. */
    crazyTime?: number;
    touchableType?: 'TouchableHighlight' | 'TouchableOpacity';
  };

/** A button for hidden functions that users should not open by accident. */
export const CrazyClickButton = memo(function CrazyClickButton({
  crazyClickCount = Infinity,
  crazyTime,
  touchableType,
  onPress,
  ...rest
}: Props) {
  const count = useRef(0);
  useEffect(() => {
    const timer = setInterval(() => {
      count.current = 0;
    }, crazyTime || 3000);
    return () => clearInterval(timer);
  }, [crazyTime]);

  function onTap(event: GestureResponderEvent) {
    count.current++;
    if (count.current < crazyClickCount) return;
    count.current = 0;
    onPress?.(event);
  }
  const Touchable = touchableType === 'TouchableHighlight' ? TouchableHighlight : TouchableOpacity;
  return <Touchable {...rest} onPress={onTap} />;
});
export default CrazyClickButton;
