import React, {Component} from 'react';
import {StyleSheet} from 'react-native';
import {noop} from 'es-toolkit';
import {PrivacyPopupManager, type PrivacyDisplay} from '#/managers/PrivacyPopupManager';
import {CustomizeModal} from '../CustomizeModal';
import {PrivacyPopupView} from '.';

/** Lets `PrivacyPopupManager` drive `PrivacyPopupView`, which takes props and is visible while it is mounted. */
export class ManagedPrivacyPopup extends Component<{visible: boolean}> implements PrivacyDisplay {
  private visible = this.props.visible;
  /** The popup keeps its first actions and accepts each answer once, so every `show` mounts a new one. */
  private opening = 0;
  private actions = {agree: noop, disagree: noop, openTerms: noop, openPolicy: noop};

  setPositiveButPress(agree = noop) {
    this.actions.agree = agree;
    return this;
  }
  setNegativeButPress(disagree = noop) {
    this.actions.disagree = disagree;
    return this;
  }
  setDocumentPresses(openTerms = noop, openPolicy = noop) {
    Object.assign(this.actions, {openTerms, openPolicy});
    return this;
  }

  show() {
    this.opening++;
    this.setVisible(true);
  }
  hide() {
    this.setVisible(false);
  }
  dismiss() {
    this.hide();
  }
  getVisible() {
    return this.visible;
  }

  /** Not state: `getVisible` has to be right before the next render. */
  private setVisible(visible: boolean) {
    this.visible = visible;
    this.forceUpdate();
  }

  render() {
    const {agree, disagree, openTerms, openPolicy} = this.actions;
    return (
      // Takes the back key, which would otherwise close the page below an unanswered question.
      <CustomizeModal visible={this.visible} onRequestClose={noop} style={styles.clear}>
        <PrivacyPopupView
          key={this.opening}
          onPositivePress={agree}
          onNegativePress={disagree}
          onContentHotPress1={openTerms}
          onContentHotPress2={openPolicy}
        />
      </CustomizeModal>
    );
  }
}

const styles = StyleSheet.create({clear: {backgroundColor: 'transparent'}});

PrivacyPopupManager.getInstance().registerView(ref => <ManagedPrivacyPopup ref={ref} visible={false} />);
