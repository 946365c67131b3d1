/*
 * Wraps the native figure view and gives its owner a handle for commands. The same generated id
 * goes to the view as `nativeID` and into the module's calls, which ties a command to its figure.
 */
import React, {useId, useImperativeHandle, type Ref} from 'react';
import {NativeSpineView, SpineAnimationModule, type SpineViewProps} from '../../modules/SpineAnimationModule';

export interface SpineHandle {
  setAnimation(track: number, name: string, loop: boolean): void;
  toggleSkin(name: string): void;
}

export type SpineAnimationProps = Omit<SpineViewProps, 'nativeID'> & {ref?: Ref<SpineHandle>};

/** Plays a skeletal animation. */
export function SpineAnimationView({ref, ...props}: SpineAnimationProps) {
  const id = useId();
  useImperativeHandle(
    ref,
    () => ({
      // Does nothing where the module or the method is missing.
      setAnimation: (track, name, loop) => SpineAnimationModule?.setAnimation?.(id, track, name, loop),
      toggleSkin: name => SpineAnimationModule?.toggleSkin?.(id, name),
    }),
    [id],
  );
  return <NativeSpineView {...props} nativeID={id} />;
}
