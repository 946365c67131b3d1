import {useCallback, useState} from 'react';
import type {View} from 'react-native';
import {getViewTag} from '#/utils/getViewTag';

/** The native handle of a view, from its first mounting on, and the `ref` that takes it. */
export function useViewTag() {
  const [tag, setTag] = useState<number>();
  const noteView = useCallback((view: View | null) => {
    if (view) setTag(known => known ?? getViewTag(view));
  }, []);
  return [tag, noteView] as const;
}
