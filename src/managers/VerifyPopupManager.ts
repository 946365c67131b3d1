import {once} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {SoundService, VoiceType} from '#/service/SoundService';

/** Called with true when the gate is passed, and never otherwise. */
export type GateCallback = (isPassed: boolean) => void;

/** A gate popup as its manager sees it. Hiding it clears the callback. */
export interface GateDisplay {
  setCallback(callback?: GateCallback): this;
  /** `page` names the screen that asks; the age gates report it and `extra` with their clicks. */
  show(page?: string, extra?: unknown): void;
  hide(): void;
}

function showAgeGate(view: GateDisplay | null, callback?: GateCallback, page?: string, extra?: unknown) {
  if (!view) return;
  if (GLOBAL.shortLang === 'en') SoundService.getInstance().playEffect(VoiceType.VERIFY_EN, false);
  view.setCallback(callback).show(page, extra);
}

/** Opens the parent gates that lie over the current screen. A gate whose view is not mounted does not open. */
export class VerifyPopupManager {
  static readonly getInstance = once(() => new VerifyPopupManager());

  /** The place that opened the gate, kept for the caller. */
  entryPoint = '';
  /** The age gate in portrait. */
  viewRef: GateDisplay | null = null;
  /** The age gate in landscape. */
  ageScriptViewRef: GateDisplay | null = null;
  /** The gate with Chinese numerals. */
  numberScriptViewRef: GateDisplay | null = null;

  setAgeVerifyViewRef(view: GateDisplay | null) {
    this.viewRef = view;
  }
  setAgeVerifyLandscapeViewRef(view: GateDisplay | null) {
    this.ageScriptViewRef = view;
  }
  setNumberScriptVerifyViewRef(view: GateDisplay | null) {
    this.numberScriptViewRef = view;
  }

  setEntryPoint(name: string) {
    this.entryPoint = name;
    return this;
  }
  getEntryPoint() {
    return this.entryPoint;
  }

  showAgeVerifyView(callback?: GateCallback, page?: string, extra?: unknown) {
    showAgeGate(this.viewRef, callback, page, extra);
  }
  showAgeVerifyLandscapeView(callback?: GateCallback, page?: string, extra?: unknown) {
    showAgeGate(this.ageScriptViewRef, callback, page, extra);
  }
  showNumberScriptVerifyView(callback?: GateCallback) {
    this.numberScriptViewRef?.setCallback(callback).show();
  }

  hideAgeVerifyView() {
    this.viewRef?.hide();
  }
  hideAgeVerifyLandscapeView() {
    this.ageScriptViewRef?.hide();
  }
  hideNumebrScriptVerifyView() {
    this.numberScriptViewRef?.hide();
  }
}
export default VerifyPopupManager;
