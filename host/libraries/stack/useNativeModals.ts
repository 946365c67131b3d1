import {useLayoutEffect, type RefObject} from 'react';
import {device} from '../device';
import type {StackProps} from './types';

/** Contained modals stay inside the stack's view. After any modal, a screen without a presentation is a sheet. */
function hasNativeModal({state: {routes}, descriptors}: StackProps) {
  const kinds = routes.map(({key}) => descriptors[key]!.options.presentation);
  const first = kinds.findIndex(kind => kind && kind !== 'card');
  return first >= 0 && kinds.slice(first).some(kind => !/^(card|contained)/.test(kind ?? 'modal'));
}

/** iOS presents a modal over the whole window: whatever the app renders beside the stack lies below it. */
export function useNativeModals(stack: StackProps, holder: RefObject<HTMLElement | null>) {
  const isOnTop = device.settings.platform === 'ios' && hasNativeModal(stack);
  useLayoutEffect(() => {
    if (!isOnTop) return undefined;
    // Each view is a stacking context, so every one between the stack and the app's root has to rise.
    const raised: HTMLElement[] = [];
    for (let view = holder.current; view && view.id !== 'root'; view = view.parentElement) raised.push(view);
    for (const {style} of raised) style.zIndex = '10000';
    return () => raised.forEach(({style}) => style.removeProperty('z-index'));
  }, [isOnTop, holder]);
}
