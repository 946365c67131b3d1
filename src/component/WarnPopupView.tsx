/*
 * Shows a modal warning that callers describe through chained setters and then open with `show`.
 * The setters write to a plain field instead of React state, so nothing appears until `show`
 * causes a render. Both buttons and the modal's own close request end in `dismiss`, which empties
 * the settings, hides the card and then runs the callback. Each warning therefore has to be
 * described again from scratch.
 */
import React, {Component, type ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {CustomizeModal} from '#/component/CustomizeModal';
import {SolidButton} from '#/component/SolidButton';
import {HBase} from '#/component/StyledText/HBase';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import type {WarnDisplay, WarnSettings} from '#/managers/WarnPopupManager';

/** A white card with a message and one or two buttons. */
export class WarnPopupView extends Component<object, {visible: boolean}> implements WarnDisplay {
  state = {visible: false};

  /**
   * Changed without a render: a setter called while the popup is open shows its effect only at the
   * next render.
   */
  private settings: WarnSettings = {};
  /** Not reset when the popup closes. */
  private useSolidButton = false;

  /**
   * Makes the setter for one setting: `setter('title')` returns a function that stores
   * `settings.title` and returns the view for chaining. Fields are initialised from top to bottom,
   * so this must stay above the setters built with it.
   */
  private setter =
    <Name extends keyof WarnSettings>(name: Name) =>
    (value: WarnSettings[Name]) => {
      // Looks up `this.settings` at the time of the call, because `dismiss` replaces the object.
      this.settings[name] = value;
      return this;
    };
  setCallback = this.setter('callback');
  setStyle = this.setter('style');
  setTitle = this.setter('title');
  setTitleStyle = this.setter('titleStyle');
  setTitleFontStyle = this.setter('titleFontStyle');
  setContent = this.setter('content');
  setContentStyle = this.setter('contentStyle');
  setContentFontStyle = this.setter('contentFontStyle');
  setImage = this.setter('image');
  setImageStyle = this.setter('imageStyle');
  setButtonViewStyle = this.setter('buttonViewStyle');
  setLeftBtnText = this.setter('leftBtnText');
  setLeftBtnAction = this.setter('leftBtnAction');
  setLeftBtnStyle = this.setter('leftBtnStyle');
  setLeftBtnFontStyle = this.setter('leftBtnFontStyle');
  setRightBtnText = this.setter('rightBtnText');
  setRightBtnAction = this.setter('rightBtnAction');
  setRightBtnStyle = this.setter('rightBtnStyle');
  setRightBtnFontStyle = this.setter('rightBtnFontStyle');

  /**
   * Applies to both buttons, from the next render on.
   */
  setUseSolidButton(isSolid: boolean) {
    this.useSolidButton = isSolid;
    return this;
  }

  /**
   * If `dismiss` and `show` fall into one update, the later call wins: the popup stays visible,
   * now with the new settings.
   */
  show() {
    this.setState({visible: true});
  }

  /** Clears the settings first, because the callback may open the next warning. */
  dismiss = () => {
    // Must be read before the next line drops it.
    const {callback} = this.settings;
    this.settings = {};
    // React runs the second argument after it has committed the update, and accepts only a
    // function there.
    this.setState({visible: false}, typeof callback === 'function' ? callback : undefined);
  };

  private button(side: 'left' | 'right') {
    const text = this.settings[`${side}BtnText`];
    const style = this.settings[`${side}BtnStyle`];
    const fontStyle = this.settings[`${side}BtnFontStyle`];
    // The action runs before `dismiss`, which would otherwise have cleared it. Whatever an action
    // sets on this view is wiped straight afterwards, so a follow-up warning belongs in
    // `callback`.
    const onPress = () => {
      this.settings[`${side}BtnAction`]?.();
      this.dismiss();
    };
    if (!this.useSolidButton) {
      return (
        <TouchableOpacity accessibilityRole="button" activeOpacity={1} style={style} onPress={onPress}>
          <HBase style={fontStyle}>{text}</HBase>
        </TouchableOpacity>
      );
    }
    // The solid button takes its size as numbers, so `style` needs a numeric width and height: a
    // missing width or one like '50%' becomes NaN. `flatten` merges style arrays, and `{}` stands
    // in when there is no style.
    const {width, height} = StyleSheet.flatten(style) ?? {};
    return (
      <SolidButton
        offetY={scaleSize_portrait(5)}
        width={Number(width)}
        height={Number(height)}
        text={text}
        textStyle={fontStyle}
        style={style}
        onPress={onPress}
      />
    );
  }

  /**
   * Returning null unmounts the modal together with its card. The left button is rendered even
   * without a text, the right one only if it has a text.
   */
  render() {
    if (!this.state.visible) return null;
    return (
      <CustomizeModal visible onRequestClose={this.dismiss}>
        <Card {...this.settings}>
          {this.button('left')}
          {this.settings.rightBtnText && this.button('right')}
        </Card>
      </CustomizeModal>
    );
  }
}
export default WarnPopupView;

/**
 * A function component, because a class cannot call the hook `useStyleSheet`. Title, content and
 * image take no space when unset.
 */
function Card({title, content, image, children, ...settings}: WarnSettings & {children: ReactNode}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={[styles.card, settings.style]}>
      {title && (
        <View style={settings.titleStyle}>
          <HBase style={settings.titleFontStyle}>{title}</HBase>
        </View>
      )}
      {content && (
        <View style={settings.contentStyle}>
          <HBase style={settings.contentFontStyle}>{content}</HBase>
        </View>
      )}
      {image && <Image source={image} style={settings.imageStyle} />}
      <View style={[styles.buttons, settings.buttonViewStyle]}>{children}</View>
    </View>
  );
}

/**
 * A function, so that the sizes are computed when it is called and not while the module loads.
 */
const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scaleSize_portrait(281),
      alignItems: 'center',
      paddingTop: scaleSize_portrait(41),
      paddingBottom: scaleSize_portrait(22),
      borderRadius: scaleSize_portrait(20),
      backgroundColor: 'white',
    },
    buttons: {flexDirection: 'row', marginTop: scaleSize_portrait(36)},
  });
