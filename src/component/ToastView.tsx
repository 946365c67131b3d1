import React, {Component, useEffect, useState} from 'react';
import {Animated, Easing, Image, StyleSheet, Text, View} from 'react-native';
import type {ImageStyle, StyleProp, TextStyle} from 'react-native';
import {H18} from '#/component/StyledText';
import {TOAST_DEFAULT_DELAY, TOAST_LINEARTIME} from '#/common/Constants';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import type {ToastDisplay, ToastPicture} from '#/managers/ToastManager';

/** Three dots that appear one by one and disappear together. */
function Dots() {
  const [count, setCount] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setCount(shown => (shown + 1) % 4), 500);
    return () => clearInterval(timer);
  }, []);
  return [1, 2, 3].map(place => (
    <Text key={place} style={{opacity: place <= count ? 1 : 0}}>
      .
    </Text>
  ));
}

interface Props {
  visible: boolean;
  contentText: string;
  headerImage?: ToastPicture;
  rightImage?: ToastPicture;
  disableClick?: boolean;
  bgVisible?: boolean;
  isLoadingText?: boolean;
}

interface State extends Props {
  headerImageStyle?: ImageStyle;
  rightImageStyle?: ImageStyle;
  contentTextStyle?: StyleProp<TextStyle>;
}

/** A short message that fades in, stays for a while and fades out. */
export class ToastView extends Component<Props, State> implements ToastDisplay {
  state: State = {...this.props};

  private _needHideInstantly = true;
  /** Total time of a toast in ms, including both fades. */
  private _delay = 0;
  /** `_delay` as a multiple of the fade time. */
  private _toValue = 0;
  private _viewAnimValue = new Animated.Value(0);
  private _timeoutID?: ReturnType<typeof setTimeout>;
  /** Number of toasts so far. */
  private count = 0;

  constructor(props: Props) {
    super(props);
    this.setDelay(TOAST_DEFAULT_DELAY);
  }

  componentWillUnmount() {
    clearTimeout(this._timeoutID);
  }

  private set<Name extends keyof State>(content: Pick<State, Name>) {
    this.setState(content);
    return this;
  }
  setHeaderImage(headerImage?: ToastPicture) {
    return this.set({headerImage});
  }
  setHeaderImageStyle(headerImageStyle?: ImageStyle) {
    return this.set({headerImageStyle});
  }
  setRightImage(rightImage?: ToastPicture) {
    return this.set({rightImage});
  }
  setRightImageStyle(rightImageStyle?: ImageStyle) {
    return this.set({rightImageStyle});
  }
  setContenText(contentText: string) {
    return this.set({contentText});
  }
  setContenTextStyle(contentTextStyle?: StyleProp<TextStyle>) {
    return this.set({contentTextStyle});
  }
  showBg(bgVisible: boolean) {
    return this.set({bgVisible});
  }
  isLoadingText(isLoadingText: boolean) {
    return this.set({isLoadingText});
  }
  setDisableClick(disableClick: boolean) {
    return this.set({disableClick});
  }
  setNeedHideInstantly(isNeeded: boolean) {
    this._needHideInstantly = isNeeded;
    return this;
  }
  /** Sets how long the toast is fully visible, in ms. */
  setDelay(delay: number) {
    this._delay = delay + 2 * TOAST_LINEARTIME;
    this._toValue = Math.round(this._delay / TOAST_LINEARTIME);
    return this;
  }

  /** Starts from the beginning, even while the previous toast is visible. */
  show() {
    this.count += 1;
    this._viewAnimValue = new Animated.Value(0);
    this.setState({visible: true}, () =>
      Animated.timing(this._viewAnimValue, {
        toValue: this._toValue,
        duration: this._delay,
        easing: Easing.linear,
        useNativeDriver: true,
      }).start(),
    );
    this.hide();
  }

  /** Hides the toast when its time is over. */
  hide() {
    clearTimeout(this._timeoutID);
    this._timeoutID = setTimeout(() => this.end(), this._delay);
  }

  hideInstantly() {
    if (this._needHideInstantly) this.end();
  }

  private end() {
    clearTimeout(this._timeoutID);
    this.setState({visible: false});
  }

  render() {
    if (!this.state.visible) return null;
    const opacity = this._viewAnimValue.interpolate({
      inputRange: [0, 1, this._toValue - 1, this._toValue],
      outputRange: [0, 1, 1, 0],
    });
    return <Toast {...this.state} opacity={opacity} count={this.count} />;
  }
}

function Toast(props: State & {opacity: Animated.AnimatedInterpolation<number>; count: number}) {
  const {contentText, headerImage, rightImage, disableClick, bgVisible, isLoadingText} = props;
  const {headerImageStyle, rightImageStyle, contentTextStyle, opacity, count} = props;
  const styles = useStyleSheet(makeStyles);
  return (
    <Animated.View style={[styles.layer, {opacity, pointerEvents: disableClick ? 'auto' : 'none'}]}>
      {bgVisible && <View style={styles.backdrop} />}
      <View style={styles.bubble}>
        {headerImage && <Picture picture={headerImage} style={headerImageStyle} />}
        <View style={styles.row}>
          {contentText !== '' && (
            <H18 style={[styles.text, contentTextStyle]}>
              {contentText.replace(/\.{3}$/, '')}
              {isLoadingText && <Dots key={count} />}
            </H18>
          )}
          {rightImage && <Picture picture={rightImage} style={rightImageStyle} />}
        </View>
      </View>
    </Animated.View>
  );
}

const Picture = ({picture: {source, width, height}, style}: {picture: ToastPicture; style?: ImageStyle}) => (
  <Image source={source} style={[{width, height}, style]} />
);

const makeStyles = () =>
  StyleSheet.create({
    layer: {
      ...StyleSheet.absoluteFill,
      zIndex: 100,
      alignItems: 'center',
      justifyContent: 'center',
    },
    backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(3,0,0,0.6)'},
    bubble: {
      maxWidth: '80%',
      alignItems: 'center',
      paddingHorizontal: scaleSize_portrait(20),
      paddingVertical: scaleSize_portrait(16),
      borderRadius: scaleSize_portrait(16),
      backgroundColor: 'rgba(3,0,0,0.6)',
    },
    row: {flexDirection: 'row', alignItems: 'center'},
    text: {
      flexShrink: 1,
      lineHeight: scaleSize_portrait(22),
      textAlign: 'left',
      color: 'rgb(236,234,224)',
    },
  });
