import {useCallback, useState} from 'react';
import type {View} from 'react-native';
import {getViewTag} from '#/utils/getViewTag';

/** Returns the native handle of a view, set when it first mounts, and the `ref` to pass to the view. */
export function useViewTag() {
  const [tag, setTag] = useState<number>();
  const noteView = useCallback((view: View | null) => {
    if (view) setTag(known => known ?? getViewTag(view));
  }, []);
  return [tag, noteView] as const;
}
