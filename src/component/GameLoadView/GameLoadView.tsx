import React, {Component} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import NetInfo from '@react-native-community/netinfo';
import {isOffline} from '../../../common/network';
import {GLOBAL} from '#/common/Global';
import {getIphoneHeaderHeight, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {H15} from '#/component';
import {Glyph} from '#/component/Glyph';
import {TouchableScale} from '#/component/TouchableScale';
import {CocosLoadingStyle} from '#/data/DataType';
import {type ProgressType, SectionId, VoiceType} from '#/data/Enumerations';
import type {LoadingDisplay} from '#/managers/GameLoadManager';
import {GameManager} from '#/managers/GameManager';
import {toast} from '#/managers/ToastManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {AIRecommendLoading} from './AIRecommendLoading';
import {GameProgress} from './GameProgress';
import {openingOf} from './openings';
import {coursePhases, gamePhases, otherPhase, percentOf} from './progress';
import {SectionLoadingView} from './SectionLoadingView';
import {WrongProblemsLoading} from './WrongProblemsLoading';

interface Props {
  /** Section type; 0 for a game outside of lessons. */
  type: number;
  loadingType?: CocosLoadingStyle;
  isLandscape: boolean;
  visible: boolean;
  /** The game continues with another section or stage, and no voice is played. */
  isChangedGameKey?: boolean;
  /** The start takes too long, so the child can leave during every phase. */
  isLate?: boolean;
}

const hidden = {visible: false, progress: 10, touchable: false, closeVisible: false};

/** After `SLOW_AFTER` ms, a game that has loaded less than `SLOW_BELOW` percent counts as slow. */
const SLOW_AFTER = 6000;
const SLOW_BELOW = 15;
/** The self-advancing progress bar: ms per step, and the percentage at which it stops. */
const AUTO_STEP = 300;
const AUTO_END = 90;

/** Duration of the title animation in ms, which is passed to the engine. */
const titleTime = (type: number) => (type === 0 ? 1000 : 11300 / 3);

const styleVoices: Partial<Record<CocosLoadingStyle, string>> = {
  [CocosLoadingStyle.AIOral]: VoiceType.AI_oral,
  [CocosLoadingStyle.AIReview]: VoiceType.AI_review,
  [CocosLoadingStyle.AIStrengthen]: VoiceType.AI_strengthen,
  [CocosLoadingStyle.WrongProblems]: VoiceType.Wrong_Problems,
};

/** Covers a game while it loads. */
export class GameLoadView
  extends Component<Props, typeof hidden & {isNetConnected: boolean}>
  implements LoadingDisplay
{
  state = {...hidden, visible: this.props.visible, isNetConnected: true};
  private readonly opening = openingOf(this.props.type);

  private _autoUpdateProgress = 0;
  private _progressNote = '';
  private loadingTimer?: ReturnType<typeof setTimeout>;
  private autoLoadTimer?: ReturnType<typeof setInterval>;
  private netUnsubscribe?: () => void;

  componentDidMount() {
    const {type, loadingType, isChangedGameKey = false} = this.props;
    GameManager.getInstance().setLoadAnimationTimeData({duration: titleTime(type), startTime: Date.now()});
    const {voice} = this.opening;
    const styleVoice = loadingType && styleVoices[loadingType];
    if (voice && !isChangedGameKey && GLOBAL.shortLang === 'zh') SoundService.getInstance().playEffect(voice);
    if (styleVoice) SoundService.getInstance().playEffect(styleVoice);
  }
  componentWillUnmount() {
    this.stop();
  }
  private stop() {
    clearTimeout(this.loadingTimer);
    clearInterval(this.autoLoadTimer);
    this.netUnsubscribe?.();
    this.netUnsubscribe = undefined;
  }

  getVisible() {
    return this.state.visible;
  }

  show() {
    this.stop();
    this.netUnsubscribe = NetInfo.addEventListener(state => this.setState({isNetConnected: !isOffline(state)}));
    this.setState({visible: true});
    this.loadingTimer = setTimeout(this.checkSpeed, SLOW_AFTER);
    if (this._autoUpdateProgress > 0) this.autoLoadTimer = setInterval(this.step, AUTO_STEP);
  }

  dismiss() {
    this.stop();
    this.setState(hidden);
    this._autoUpdateProgress = 0;
  }

  private checkSpeed = () => {
    const {progress, visible} = this.state;
    if (progress >= SLOW_BELOW || !visible || GLOBAL.isShowingRestorePopup) return;
    this.setState({touchable: true});
    this.tellSlow();
  };
  private tellSlow = () => toast(Strings.loading_net_slow, 3000);

  private step = () => {
    const {progress} = this.state;
    if (progress >= AUTO_END) clearInterval(this.autoLoadTimer);
    if (progress <= AUTO_END) this.setState({progress: progress + this._autoUpdateProgress});
  };

  // ───── Progress reports of the game's start ─────

  updateGameProgress(fraction: number, type: ProgressType) {
    this.update(gamePhases[type], fraction);
  }
  updateCourseProgress(fraction: number, type: ProgressType) {
    this.update(coursePhases[type], fraction);
  }
  private update(phase = otherPhase, fraction: number) {
    if (phase.isClosable !== undefined) this.setCloseBtnVisible(phase.isClosable);
    if (phase.note) this.setProgressNote(Strings[phase.note]);
    const percent = percentOf(phase, fraction);
    // Compares inside the updater, so that two reports before a render cannot move the bar back.
    this.setState(({progress}) => (percent > progress && percent <= 100 ? {progress: percent} : null));
  }

  setAutoUpdateProgress(step: number) {
    this._autoUpdateProgress = step;
  }
  setProgressNote(note: string) {
    this._progressNote = note;
  }
  setCloseBtnVisible(isVisible: boolean) {
    this.setState(({closeVisible}) => (closeVisible === isVisible ? null : {closeVisible: isVisible}));
  }

  private leave = () => {
    AnalyticsModule.click('GameLoading_Home');
    this.dismiss();
    void GameManager.getInstance().handleGameExit();
  };

  // ───── Rendering ─────

  private renderContent() {
    const {type, loadingType, isLandscape, isChangedGameKey = false} = this.props;
    if (loadingType === CocosLoadingStyle.WrongProblems)
      return <WrongProblemsLoading {...{loadingType, isLandscape}} />;
    if (loadingType && styleVoices[loadingType]) return <AIRecommendLoading {...{loadingType, isLandscape}} />;
    const isTest = type === SectionId.unitTest;
    if (type > 0 && !isTest) return <SectionLoadingView {...{type, isLandscape, isChangedGameKey}} />;
    return (
      <GameProgress
        isTest={isTest}
        isLandscape={isLandscape}
        title={this.opening.title}
        progress={this.state.progress}
        note={this._progressNote || Strings.loading}
      />
    );
  }

  render() {
    const {visible, closeVisible, isNetConnected, touchable} = this.state;
    if (!visible) return null;
    return (
      <View style={layers.page}>
        {(closeVisible || this.props.isLate) && <HomeButton onPress={this.leave} />}
        {this.renderContent()}
        {!isNetConnected && <OfflineTip isLandscape={this.props.isLandscape} />}
        {touchable && <Pressable accessible={false} style={layers.cover} onPress={this.tellSlow} />}
      </View>
    );
  }
}

function HomeButton({onPress}: {onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale accessibilityLabel={Strings.warn_exit} activeScale={0.97} style={styles.close} onPress={onPress}>
      <Image source={pictures.game_home.source} style={styles.closeIcon} />
    </TouchableScale>
  );
}

function OfflineTip({isLandscape}: {isLandscape: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const top = isLandscape ? scaleSize_portrait(34) : scaleSize_portrait(80) + getIphoneHeaderHeight();
  return (
    <View style={[styles.tip, {top}]}>
      <Glyph name="noWifi" size={scaleSize_portrait(20)} color="white" />
      <H15 style={styles.tipText}>{Strings.loading_no_net}</H15>
    </View>
  );
}

const layers = StyleSheet.create({
  page: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.99)',
  },
  cover: {...StyleSheet.absoluteFill, zIndex: 1},
});

const makeStyles = () =>
  StyleSheet.create({
    close: {position: 'absolute', zIndex: 2, left: scaleSize_portrait(30), top: scaleSize_portrait(30)},
    closeIcon: {width: scaleSize_portrait(32), height: scaleSize_portrait(32)},
    tip: {
      position: 'absolute',
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize_portrait(8),
      paddingHorizontal: scaleSize_portrait(18),
      paddingVertical: scaleSize_portrait(8),
      borderRadius: 100,
      backgroundColor: 'rgba(0, 0, 0, 0.8)',
    },
    tipText: {color: 'white'},
  });
