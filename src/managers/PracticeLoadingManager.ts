import {useEffect, useState} from 'react';
import {once} from 'es-toolkit';

type Listener = () => void;

/** How far a practice game has loaded. */
export class PracticeLoadingManager {
  static readonly getInstance = once(() => new PracticeLoadingManager());

  /** Percent. */
  private progress = 10;
  private progressListener?: Listener;

  updateProgress(progress: number) {
    this.progress = progress;
    this.progressListener?.();
  }
  getProgress() {
    return this.progress;
  }
  /** Replaces the former listener. */
  addProgressListener(listener: Listener) {
    this.progressListener = listener;
  }
  /** Removes the current listener, whatever the argument. */
  removeProgressListener(_listener?: Listener) {
    this.progressListener = undefined;
  }
}

/** In percent; 0 until the next report. */
export function usePracticeLoadingProgress() {
  const [progress, setProgress] = useState(0);
  useEffect(() => {
    const manager = PracticeLoadingManager.getInstance();
    const follow = () => setProgress(manager.getProgress());
    manager.addProgressListener(follow);
    return () => manager.removeProgressListener(follow);
  });
  return progress;
}
