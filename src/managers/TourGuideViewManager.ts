import {once} from 'es-toolkit';
import type {TourGuideProviderProps} from '#/library/TourGuideLibrary';

export type TourGuideOptions = Omit<TourGuideProviderProps, 'children'>;
interface TourGuideView {
  setTourGuideProvider(options: TourGuideOptions): void;
}

/** Gives pages access to the `TourGuideHost` around them. */
export class TourGuideViewManager {
  static readonly getInstance = once(() => new TourGuideViewManager());

  private viewRef?: TourGuideView;

  setViewRef(view: TourGuideView) {
    this.viewRef = view;
  }
  /** Replaces all former options. A running tour continues. */
  setTourGuideProvider(options: TourGuideOptions) {
    this.viewRef?.setTourGuideProvider(options);
  }
}
