import type {ReactNode} from 'react';
import {useHdMode} from '#/common/ScreenUtils';

/** A page whose two layouts differ in structure. */
export function RootPage({
  landscapeRender,
  portraitRender,
}: {
  landscapeRender: () => ReactNode;
  portraitRender: () => ReactNode;
}) {
  return useHdMode() ? landscapeRender() : portraitRender();
}
