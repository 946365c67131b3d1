import {useImperativeHandle, type Ref} from 'react';
import type {Tint} from '#/managers/EyeProtectionManager';

// Empty until its content stands.
export function EyeProtectionView({ref}: {ref?: Ref<Tint>}) {
  useImperativeHandle(ref, () => ({show() {}, hide() {}}), []);
  return null;
}
