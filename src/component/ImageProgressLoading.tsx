/*
 * Draws a loading card in a modal and gives its owner methods to open it, move the bar and set a
 * note. Visibility and note are React state, while the progress is a plain field, so a change to
 * it needs a forced render. Each render hands the current progress and note to the card, which
 * prefers the note as its text. The visible prop counts only as the starting state; afterwards
 * show and hide decide.
 */
import React, {Component} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import type {ProgressDisplay} from '#/managers/ImageProgressLoadingManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {CustomizeModal} from './CustomizeModal';
import {ImageProgressBar} from './ImageProgressBar';
import {H16} from './StyledText';

const FIRST_PROGRESS = 5;

type State = {visible: boolean; note?: string};

/** Covers the screen with a singing rabbit and a progress bar. The back key hides it. */
export class ImageProgressLoading extends Component<{visible: boolean}, State> implements ProgressDisplay {
  state: State = {visible: this.props.visible};
  /** Not state, because the manager can increase it twice between two renders. */
  private progress = FIRST_PROGRESS;

  show() {
    // Reset before the state change, so that the reopened card starts at 5 and not where the last
    // run ended.
    this.progress = FIRST_PROGRESS;
    this.setState({visible: true});
  }

  /**
   * Dropping the note lets the next opening start with the progress text.
   */
  hide = () => this.setState({visible: false, note: undefined});

  getProgress() {
    return this.progress;
  }

  updateProgress(progress = 0) {
    // The negated comparison also turns away NaN, which `progress > 100` would let through. So 100
    // is accepted, while 101 and NaN leave the bar as it is.
    if (!(progress <= 100)) return;
    this.progress = progress;
    this.forceUpdate();
  }

  /**
   * An undefined or empty note brings the progress text back.
   */
  setNote(note?: string) {
    this.setState({note});
  }

  render() {
    const {visible, note} = this.state;
    return (
      <CustomizeModal visible={visible} isFitted onRequestClose={this.hide}>
        <Card progress={this.progress} note={note} />
      </CustomizeModal>
    );
  }
}
export default ImageProgressLoading;

function Card({progress, note}: {progress: number; note?: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.card}>
      <Image source={Images.GENERAL.SING_RABBIT.source} style={styles.rabbit} />
      <ImageProgressBar progress={progress} width={unit(243)} height={unit(15)} borderWidth={0} style={styles.bar} />
      <H16 numberOfLines={1} style={styles.text}>
        {note || Strings.formatString(Strings.loading_profile_progress, progress)}
      </H16>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: unit(310),
      height: unit(355),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(10),
      backgroundColor: colors.white,
    },
    rabbit: {width: unit(259), height: unit(200), marginBottom: unit(40), marginRight: unit(40)},
    bar: {marginBottom: unit(15)},
    text: {marginHorizontal: unit(16), color: colors.mute},
  });
