import {once} from 'es-toolkit';
import type {ImageStyle} from 'react-native';
import {TOAST_DEFAULT_DELAY} from '#/common/Constants';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {twoWay} from '#/common/twoWay';
import type {ValueOf} from '#/common/ValueOf';
import type {Images} from '#/resource/Images';

/** How games name the rabbit beside a text. */
export const RightImgType = {
  DISLIKE: 'DISLIKE',
  DISLIKE_VERY: 'DISLIKE_VERY',
  COMMONLY: 'COMMONLY',
  LIKE: 'LIKE',
  LIKE_VERY: 'LIKE_VERY',
} as const;
export type RightImgType = ValueOf<typeof RightImgType>;

/** From a game's name to the key of its picture in `Images.COMPONENT`, and back. */
export const RightImgSource = twoWay({
  DISLIKE: 'RABBIT_DISLIKE',
  DISLIKE_VERY: 'RABBIT_DISLIKE_VERY',
  COMMONLY: 'RABBIT_COMMONLY',
  LIKE: 'RABBIT_LIKE',
  LIKE_VERY: 'RABBIT_LIKE_VERY',
});

export type ToastPicture = (typeof Images.GENERAL)['RABBIT'];

interface ToastOptions {
  /** Games and web pages also send numbers and null. */
  contentText?: string | number | null;
  /** Above the text. */
  headerImg?: ToastPicture;
  rightImg?: ToastPicture;
  /** Milliseconds between fading in and fading out; 0 counts as missing. */
  delay?: number;
  /** Nothing below can be touched while the toast shows. */
  disableClick?: boolean;
  /** Dims the screen. */
  bgVisible?: boolean;
  /** Three moving dots after the text. */
  isLoadingText?: boolean;
  /** If false, `hideInstantly` does not close this toast. */
  needHideInstantly?: boolean;
}

/** The view that renders the toast. Its setters can be chained, with `show` as the last call. */
export interface ToastDisplay {
  setHeaderImage(picture?: ToastPicture): this;
  setHeaderImageStyle(style?: ImageStyle): this;
  setRightImage(picture?: ToastPicture): this;
  setRightImageStyle(style?: ImageStyle): this;
  setContenText(text: string): this;
  setDelay(delay: number): this;
  setDisableClick(isDisabled: boolean): this;
  setNeedHideInstantly(isNeeded: boolean): this;
  showBg(isShown: boolean): this;
  isLoadingText(isLoading: boolean): this;
  show(): void;
  hideInstantly(): void;
}

/** The app's one toast: a new one replaces the one on the screen. Does nothing before the first screen is mounted. */
export class ToastManager {
  static readonly getInstance = once(() => new ToastManager());

  viewRef: ToastDisplay | null = null;

  /** The latest toast, and when it starts to fade out. */
  private current?: {options: ToastOptions; until: number};

  /** A toast on display moves to the new view: on iOS it would otherwise close with a modal, or stay below one. */
  setViewRef(view: ToastDisplay | null) {
    const {current, viewRef: former} = this;
    if (view === former) return;
    this.viewRef = view;
    if (!view || !former || !current || current.until <= Date.now()) return;
    former.setNeedHideInstantly(true).hideInstantly();
    this.show({...current.options, delay: Math.max(1, current.until - Date.now())});
  }

  show(options: ToastOptions) {
    this.current = {options, until: Date.now() + (options.delay || TOAST_DEFAULT_DELAY)};
    this.display(options);
  }

  private display({
    contentText: content,
    headerImg,
    rightImg,
    delay,
    disableClick = false,
    bgVisible = false,
    isLoadingText = false,
    needHideInstantly = true,
  }: ToastOptions) {
    const contentText = String(content ?? '');
    const gap = scaleSize_portrait(12);
    this.viewRef
      ?.setHeaderImage(headerImg)
      .setHeaderImageStyle(headerImg && contentText ? {marginBottom: gap} : undefined)
      .setRightImage(rightImg)
      .setRightImageStyle(rightImg && contentText ? {marginLeft: gap} : undefined)
      .setContenText(contentText)
      .setDelay(delay || TOAST_DEFAULT_DELAY)
      .setDisableClick(disableClick)
      .setNeedHideInstantly(needHideInstantly)
      .showBg(bgVisible)
      .isLoadingText(isLoadingText)
      .show();
  }

  hideInstantly() {
    if (this.current?.options.needHideInstantly !== false) this.current = undefined;
    this.viewRef?.hideInstantly();
  }
}

/** Shows a text alone. */
export const toast = (contentText: string, delay?: number) => ToastManager.getInstance().show({contentText, delay});
