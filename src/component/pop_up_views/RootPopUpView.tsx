import React, {Component, type ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';
import {SHIELD_TIME, TouchShield} from '#/component/TouchShield';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

interface State {
  visible: boolean;
  popUpView?: ReactElement;
}

/** The one place for popups of the queue: each brings its own backdrop. */
export class RootPopUpView extends Component<{visible: boolean}, State> {
  state: State = {visible: this.props.visible};
  private latest?: ReactElement;
  private onLost?: () => void;
  /** When the last popup closed, in ms. */
  private closedAt = 0;

  componentWillUnmount() {
    const {onLost} = this;
    this.hideRootPopUp();
    onLost?.();
  }

  /**
   * The one on display goes first, so that the new one never takes over its state. Soon after another popup, the layer
   * is empty at first: that turns the shield on. `onLost`: the layer unmounts with it.
   */
  showPopUp(popUpView: ReactElement, onLost?: () => void) {
    this.latest = popUpView;
    this.onLost = onLost;
    const isNext = this.state.visible || Date.now() - this.closedAt < SHIELD_TIME;
    this.setState({popUpView: isNext ? undefined : popUpView, visible: isNext}, () => {
      if (this.latest === popUpView) this.setState({popUpView, visible: true});
    });
  }

  hideRootPopUp() {
    if (this.latest) this.closedAt = Date.now();
    this.latest = this.onLost = undefined;
    store.dispatch(updateUser({can_start_home_guide: true, can_start_badge_lottie: true}));
    this.setState({visible: false, popUpView: undefined});
  }

  getPopUpView() {
    return this.state.popUpView;
  }

  getVisible() {
    return this.state.visible;
  }

  render() {
    const {visible, popUpView} = this.state;
    return (
      visible && (
        <View style={styles.layer}>
          {popUpView}
          <TouchShield isOn={!popUpView} />
        </View>
      )
    );
  }
}

const styles = StyleSheet.create({
  layer: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});
