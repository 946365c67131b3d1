import type {ReactElement} from 'react';
import {once} from 'es-toolkit';

type Action = () => void;

/** The consent popup as its manager sees it. It brings its own picture and texts. Setters can be chained. */
export interface PrivacyDisplay {
  setPositiveButPress(agree?: Action): this;
  setNegativeButPress(disagree?: Action): this;
  setDocumentPresses(openTerms?: Action, openPolicy?: Action): this;
  show(): void;
  hide(): void;
  dismiss(): void;
  getVisible(): boolean;
}

type DrawView = (ref: (view: PrivacyDisplay | null) => void) => ReactElement;

/** Asks for consent to the terms of use and the privacy policy, on a view that the caller has mounted. */
export class PrivacyPopupManager {
  static readonly getInstance = once(() => new PrivacyPopupManager());

  private viewRef: PrivacyDisplay | null = null;
  private drawView?: DrawView;

  /** The view's module registers it when it loads. */
  registerView(drawView: DrawView) {
    this.drawView = drawView;
  }

  /** A hidden popup for the caller to mount. It hands its instance to `setViewRef` by itself. */
  getInitPopupView() {
    return this.drawView?.(this.setViewRef);
  }

  setViewRef = (view: PrivacyDisplay | null) => {
    this.viewRef = view;
  };

  /** The popup stays until the caller hides it: neither its buttons, a tap beside it nor the back key close it. */
  popUserPrivacyView(agree?: Action, disagree?: Action, openTerms?: Action, openPolicy?: Action) {
    this.viewRef
      ?.setDocumentPresses(openTerms, openPolicy)
      .setPositiveButPress(agree)
      .setNegativeButPress(disagree)
      .show();
  }

  getVisible() {
    return this.viewRef?.getVisible() ?? false;
  }
  dismiss() {
    this.viewRef?.dismiss();
  }
  hide() {
    this.viewRef?.hide();
  }
}
export default PrivacyPopupManager;
