import {once} from 'es-toolkit';
import type {ProgressType} from '#/data/Enumerations';
import {WarnPopupManager} from './WarnPopupManager';

/** The view that covers a game while it loads. Each view implements what it supports. */
export interface LoadingDisplay {
  getVisible?(): boolean;
  show?(): void;
  dismiss?(): void;
  /** `progress`: from 0 to 1, within the phase `type`. */
  updateGameProgress?(progress: number, type: ProgressType): void;
  updateCourseProgress?(progress: number, type: ProgressType): void;
  /** `step`: percent per tick. */
  setAutoUpdateProgress?(step: number): void;
  setProgressNote?(note: string): void;
  setCloseBtnVisible?(isVisible: boolean): void;
}

/** Drives whichever loading view is on the screen. Without one, calls do nothing. */
export class GameLoadManager {
  static readonly getInstance = once(() => new GameLoadManager());

  private viewRef?: LoadingDisplay;

  /** Ref callback for loading views. The latest one is used while it is mounted, even when it is hidden. */
  setViewRef = (view: LoadingDisplay | null) => {
    if (!view) return undefined;
    this.viewRef = view;
    return () => {
      if (this.viewRef === view) this.viewRef = undefined;
    };
  };

  getVisible = () => this.viewRef?.getVisible?.();
  show = () => this.viewRef?.show?.();
  hide() {
    WarnPopupManager.getInstance().dismiss();
    this.viewRef?.dismiss?.();
  }
  setGameProgress = (progress: number, type: ProgressType) => this.viewRef?.updateGameProgress?.(progress, type);
  setCourseProgress = (progress: number, type: ProgressType) => this.viewRef?.updateCourseProgress?.(progress, type);
  setAutoUpdateProgress = (step: number) => this.viewRef?.setAutoUpdateProgress?.(step);
  setProgressNote = (note: string) => this.viewRef?.setProgressNote?.(note);
  setCloseBtnVisible = (isVisible: boolean) => this.viewRef?.setCloseBtnVisible?.(isVisible);
}
