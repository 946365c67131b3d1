import React, {useContext, useEffect, useRef, type ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {TourGuideContext} from './TourGuideContext';
import {DEFAULT_TOUR, type Rectangle, type TourStep} from './TourStep';

export type TourGuideZoneProps = Partial<Omit<TourStep, 'name' | 'order' | 'target'>> & {
  /** Position in the tour, in ascending order. */
  zone: number;
  tourKey?: string;
  /** If false, only the children are rendered. */
  isTourGuide?: boolean;
  /** Style of the view around the children, over which the hole is drawn. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

const UNKNOWN: Rectangle = {x: NaN, y: NaN, width: NaN, height: NaN};

/** Measures the view relative to the page, which the tour covers. For a removed view, the phone returns zeros. */
const measure = (view: View | null) =>
  new Promise<Rectangle>(resolve => {
    if (!view) return resolve(UNKNOWN);
    view.measure((_x, _y, width, height, x, y) => resolve(x || y || width || height ? {x, y, width, height} : UNKNOWN));
  });

function Step({zone, tourKey = DEFAULT_TOUR, text = `Zone ${zone}`, style, children, ...rest}: TourGuideZoneProps) {
  const {registerStep, unregisterStep} = useContext(TourGuideContext);
  const view = useRef<View>(null);
  const {onPress, ...look} = rest;
  const onPressRef = useSyncedRef(onPress);
  const hasPress = Boolean(onPress);
  // By value: the caller's objects and functions may be new on every render, and each registration causes a render.
  const lookText = JSON.stringify(look);
  useEffect(() => {
    const name = String(zone);
    registerStep?.(tourKey, {
      ...JSON.parse(lookText),
      name,
      order: zone,
      text,
      target: {measure: () => measure(view.current)},
      onPress: hasPress ? () => onPressRef.current?.() : undefined,
    });
    return () => unregisterStep?.(tourKey, name);
  }, [registerStep, unregisterStep, tourKey, zone, text, lookText, hasPress, onPressRef]);
  return (
    <View ref={view} collapsable={false} style={style}>
      {children}
    </View>
  );
}

/** Marks its children as a step of a tour, for as long as it is mounted. */
export const TourGuideZone = ({isTourGuide = true, ...step}: TourGuideZoneProps) =>
  isTourGuide ? <Step {...step} /> : step.children;
