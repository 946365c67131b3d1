import React, {useEffect, useRef, useState} from 'react';
import {ActivityIndicator, StyleSheet, View, type RefreshControlProps} from 'react-native';

/** A shorter movement is a press. */
const SLOP = 8;
/** The wheel comes down half as far as the finger. From here on, letting go refreshes the list. */
const RATE = 0.5;
const FAR = 64;
const WHEEL = 40;
const ENDS = ['pointerup', 'pointercancel'] as const;

type Pull = {onMove: (distance: number) => void; onEnd: (distance: number) => void};

/** Follows a finger, or the mouse, that draws the list down from its very top. */
function followPull(box: HTMLElement, {onMove, onEnd}: Pull) {
  let down: PointerEvent | undefined;
  let distance = 0;
  let hasPulled = false;

  function begin(event: PointerEvent) {
    hasPulled = false;
    if (!down && event.button === 0 && box.firstElementChild!.scrollTop <= 0) down = event;
  }
  function move({pointerId, clientX, clientY}: PointerEvent) {
    if (pointerId !== down?.pointerId) return;
    const [across, along] = [Math.abs(clientX - down.clientX), clientY - down.clientY];
    if (!hasPulled) {
      if (Math.max(across, Math.abs(along)) < SLOP) return;
      if (along <= across) return void (down = undefined);
      hasPulled = true;
    }
    distance = Math.max(0, along * RATE);
    onMove(distance);
  }
  function end({type, pointerId}: PointerEvent) {
    if (pointerId !== down?.pointerId) return;
    down = undefined;
    if (hasPulled) onEnd(type === 'pointerup' ? distance : 0);
  }
  /** The browser would otherwise scroll. */
  function keep(touch: TouchEvent) {
    if (down && hasPulled && touch.cancelable) touch.preventDefault();
  }
  function swallow(click: MouseEvent) {
    if (hasPulled && click.detail > 0) click.stopPropagation();
  }

  box.addEventListener('pointerdown', begin);
  box.addEventListener('touchmove', keep, {passive: false});
  box.addEventListener('click', swallow, true);
  window.addEventListener('pointermove', move);
  for (const type of ENDS) window.addEventListener(type, end);
  return () => {
    window.removeEventListener('pointermove', move);
    for (const type of ENDS) window.removeEventListener(type, end);
  };
}

/** Rendered around the list whose prop it is. As on Android, the wheel covers the rows. */
export function RefreshControl(props: RefreshControlProps) {
  const {refreshing, enabled = true, colors, progressBackgroundColor = 'white', style, children} = props;
  const box = useRef<View>(null);
  const latest = useRef(props);
  latest.current = props;
  const [pulled, setPulled] = useState(0);
  useEffect(() => {
    if (!enabled) return undefined;
    return followPull(box.current as unknown as HTMLElement, {
      onMove: distance => setPulled(latest.current.refreshing ? 0 : Math.min(distance, FAR * 1.5)),
      onEnd(distance) {
        setPulled(0);
        if (distance >= FAR && !latest.current.refreshing) latest.current.onRefresh?.();
      },
    });
  }, [enabled]);

  const place = refreshing ? FAR : pulled;
  return (
    <View ref={box} style={style}>
      {children}
      {place > 0 && (
        <View style={[styles.wheel, {top: place - WHEEL, backgroundColor: progressBackgroundColor}]}>
          <ActivityIndicator color={colors?.[0] ?? 'black'} animating={refreshing} hidesWhenStopped={false} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: {
    position: 'absolute',
    alignSelf: 'center',
    width: WHEEL,
    height: WHEEL,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: WHEEL / 2,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.3)',
    pointerEvents: 'none',
  },
});
