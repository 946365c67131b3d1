import {once} from 'es-toolkit';

/** The progress overlay as its manager sees it. Progress is in percent. */
export interface ProgressDisplay {
  show(): void;
  hide(): void;
  getProgress(): number;
  /** Ignores a value above 100. */
  updateProgress(progress?: number): void;
  setNote(note?: string): void;
}

/** Above this the bar stops advancing by itself and waits for the real end. */
const AUTOMATIC_LIMIT = 92;

/** Drives the blocking progress overlay. Without a mounted overlay nothing shows. */
export class ImageProgressLoadingManager {
  static readonly getInstance = once(() => new ImageProgressLoadingManager());

  viewRef: ProgressDisplay | null = null;
  /** Stays the same when a newer overlay host takes over `viewRef`; it would otherwise block its screen for good. */
  private shownView: ProgressDisplay | null = null;
  private timer?: ReturnType<typeof setInterval>;

  setViewRef(view: ProgressDisplay | null) {
    this.viewRef = view;
  }

  /** Advances by `step` percent every `interval` ms; with `isRandom`, by a random amount up to `step`. */
  show(isShown: boolean, step: number, interval: number, isRandom = false) {
    if (!isShown) return;
    clearInterval(this.timer);
    if (this.shownView !== this.viewRef) this.shownView?.hide();
    this.shownView = this.viewRef;
    this.viewRef?.show();
    this.timer = setInterval(() => this.advance(isRandom ? Math.ceil(step * Math.random()) : step), interval);
  }

  hide() {
    clearInterval(this.timer);
    this.viewRef?.hide();
    if (this.shownView !== this.viewRef) this.shownView?.hide();
    this.shownView = null;
  }

  updateProgress(progress = 0) {
    this.viewRef?.updateProgress(progress);
  }

  /** Replaces the percentage text until `hide`. */
  setProgressNote(note?: string) {
    this.viewRef?.setNote(note);
  }

  private advance(amount: number) {
    if (!this.viewRef) return;
    const progress = this.viewRef.getProgress();
    if (progress > AUTOMATIC_LIMIT) clearInterval(this.timer);
    else this.viewRef.updateProgress(progress + amount);
  }
}
export default ImageProgressLoadingManager;
