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
    /** So many taps in one period count as one press. Without it the button never fires. */
    crazyClickCount?: number;
    /** Length of a period in ms. Periods run back to back from the first render on. */
    crazyTime?: number;
    touchableType?: 'TouchableHighlight' | 'TouchableOpacity';
  };

/** For hidden functions that nobody should open by chance. */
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
