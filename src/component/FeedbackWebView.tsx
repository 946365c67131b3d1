import {useImperativeHandle, type Ref} from 'react';
import type {FeedbackPanel} from '#/managers/FeedbackWebManager';

// Empty until its content stands.
export function FeedbackWebView({ref}: {ref?: Ref<FeedbackPanel>}) {
  useImperativeHandle(ref, () => ({show() {}, hide() {}}), []);
  return null;
}
