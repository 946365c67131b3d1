import React, {useLayoutEffect, useState, type ReactNode} from 'react';
import {TourGuideViewManager, type TourGuideOptions} from '#/managers/TourGuideViewManager';
import {TourGuideProvider} from './TourGuideProvider';

/** Runs the tours of the pages inside it, with the options that they set through `TourGuideViewManager`. */
export function TourGuideHost({children}: {children: ReactNode}) {
  const [options, setTourGuideProvider] = useState<TourGuideOptions>();
  useLayoutEffect(() => TourGuideViewManager.getInstance().setViewRef({setTourGuideProvider}), []);
  return <TourGuideProvider {...options}>{children}</TourGuideProvider>;
}
