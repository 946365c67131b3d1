import {once} from 'es-toolkit';
import type {ImageSourcePropType, ImageStyle, StyleProp, TextStyle, ViewStyle} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';

/** What one warning shows and does; omitted parts are not rendered, except for the left button. */
export interface WarnSettings {
  /** Called after the popup has closed, in whatever way. */
  callback?: () => void;
  /** Style of the card. */
  style?: StyleProp<ViewStyle>;
  title?: string;
  titleStyle?: StyleProp<ViewStyle>;
  titleFontStyle?: StyleProp<TextStyle>;
  content?: string;
  contentStyle?: StyleProp<ViewStyle>;
  contentFontStyle?: StyleProp<TextStyle>;
  image?: ImageSourcePropType;
  imageStyle?: StyleProp<ImageStyle>;
  buttonViewStyle?: StyleProp<ViewStyle>;
  leftBtnText?: string;
  leftBtnAction?: () => void;
  leftBtnStyle?: StyleProp<ViewStyle>;
  leftBtnFontStyle?: StyleProp<TextStyle>;
  rightBtnText?: string;
  rightBtnAction?: () => void;
  rightBtnStyle?: StyleProp<ViewStyle>;
  rightBtnFontStyle?: StyleProp<TextStyle>;
}

/** One setter for each: `setTitle`, … They can be chained, with `show` as the last call. */
type Setters = {
  [Name in keyof WarnSettings as `set${Capitalize<Name>}`]-?: (value: WarnSettings[Name]) => WarnDisplay;
};
export interface WarnDisplay extends Setters {
  show(): void;
  dismiss(): void;
}

/** Android cuts the lower end off a "g" when the line is only as high as its letters. */
const letters = (size: number) => ({fontSize: scaleSize_portrait(size), lineHeight: scaleSize_portrait(size * 1.5)});

/** Colours of the face, the lower edge and the label. */
const looks = {
  main: [colors.yellow, colors.yellowEdge, colors.ink],
  quiet: [colors.cloud, colors.cloudEdge, colors.body],
  danger: [colors.red, colors.redEdge, colors.white],
} as const;

function button(look: keyof typeof looks, text: string, action?: () => void) {
  const [face, edge, color] = looks[look];
  const style: ViewStyle = {
    flexGrow: 1,
    height: scaleSize_portrait(44),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: scaleSize_portrait(12),
    borderRadius: scaleSize_portrait(22),
    backgroundColor: face,
    boxShadow: `0 ${scaleSize_portrait(4)}px 0 ${edge}`,
  };
  return {text, action, style, fontStyle: {...letters(15), color}};
}
type Button = ReturnType<typeof button>;

/** Shows warnings over all screens. Does nothing before the first screen is mounted. */
export class WarnPopupManager {
  static readonly getInstance = once(() => new WarnPopupManager());

  viewRef: WarnDisplay | null = null;
  /** The views that have shown warnings. A screen that opens later has its own view. */
  private readonly usedViews = new Set<WarnDisplay>();

  popupNetworkBack(text: string, action: () => void) {
    this.popupNetworkFailure(button('main', text, action));
  }

  popupNetworkRetry(backText: string, back: () => void, retryText: string, retry: () => void) {
    this.popupNetworkFailure(button('quiet', backText, back), button('main', retryText, retry));
  }

  popupPrivacyRevoke(action: () => void) {
    const content = byLang(
      '这台设备上的学习记录会全部删除，应用也会关闭。',
      'All learning records on this device will be deleted, and the app will close.',
    );
    this.popup(
      {title: Strings.revoke, content},
      button('quiet', Strings.cancel),
      button('danger', Strings.revoke, action),
    );
  }

  dismiss() {
    const views = [...this.usedViews];
    this.usedViews.clear();
    for (const view of views) view.dismiss();
  }

  private popupNetworkFailure(left: Button, right?: Button) {
    this.popup({content: Strings.warn_network_retry2, image: pictures.warn_offline.source}, left, right);
  }

  /** Sets every option that any warning uses, because another one may still be open. */
  private popup({title, content, image}: WarnSettings, left: Button, right?: Button) {
    const {width, height} = pictures.warn_offline;
    if (this.viewRef) this.usedViews.add(this.viewRef);
    this.viewRef
      ?.setTitle(title)
      .setTitleStyle({marginBottom: scaleSize_portrait(4)})
      .setTitleFontStyle({...letters(20), color: colors.ink})
      .setContent(content)
      .setContentStyle({paddingHorizontal: scaleSize_portrait(24)})
      .setContentFontStyle({...letters(16), textAlign: 'center', color: colors.body})
      .setImage(image)
      .setImageStyle({
        width: scaleSize_portrait(width),
        height: scaleSize_portrait(height),
        marginTop: scaleSize_portrait(16),
      })
      .setButtonViewStyle({width: '100%', paddingHorizontal: scaleSize_portrait(24), gap: scaleSize_portrait(10)})
      .setLeftBtnText(left.text)
      .setLeftBtnAction(left.action)
      .setLeftBtnStyle(left.style)
      .setLeftBtnFontStyle(left.fontStyle)
      .setRightBtnText(right?.text)
      .setRightBtnAction(right?.action)
      .setRightBtnStyle(right?.style)
      .setRightBtnFontStyle(right?.fontStyle)
      .show();
  }
}
export default WarnPopupManager;
