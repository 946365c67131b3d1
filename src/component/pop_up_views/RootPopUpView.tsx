import React, {Component, type ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';
import {TouchShield} from '#/component/TouchShield';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

interface State {
  visible: boolean;
  popUpView?: ReactElement;
}

/** Shows the popups of the queue, one at a time. Each popup renders its own backdrop. */
export class RootPopUpView extends Component<{visible: boolean}, State> {
  state: State = {visible: this.props.visible};
  private latest?: ReactElement;
  private onLost?: () => void;

  componentWillUnmount() {
    const {onLost} = this;
    this.hideRootPopUp();
    onLost?.();
  }

  /**
   * Removes the visible popup first, so that the new one does not take over its state. `onLost` is called if this view
   * unmounts while the popup is open.
   */
  showPopUp(popUpView: ReactElement, onLost?: () => void) {
    this.latest = popUpView;
    this.onLost = onLost;
    this.setState({popUpView: this.state.visible ? undefined : popUpView}, () => {
      if (this.latest === popUpView) this.setState({popUpView, visible: true});
    });
  }

  hideRootPopUp() {
    this.latest = this.onLost = undefined;
    store.dispatch(updateUser({can_start_home_guide: true, can_start_badge_lottie: true}));
    this.setState({popUpView: undefined}, () => {
      if (!this.latest) this.setState({visible: false});
    });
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
      <>
        {visible && <View style={styles.layer}>{popUpView}</View>}
        {/* The second half of a double tap must press neither the next popup nor the screen. */}
        <TouchShield isOn={visible && !popUpView} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  layer: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});
