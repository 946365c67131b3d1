import React, {Component, createRef} from 'react';
import {AppState, StyleSheet, View, type AppStateStatus, type NativeEventSubscription} from 'react-native';
import {State} from 'react-native-gesture-handler';
import {settings} from '../../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {FinishVideo} from '#/component/FinishVideo';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {LiteAvPlayer} from '#/component/LiteAvPlayer';
import {TencentPlayEvent, type LiteAvPlayerHandle} from '#/component/LiteAvPlayer/types';
import {Loading} from '#/component/Loading';
import type {VideoEntry, VideoPageParams, VideoResult} from '#/data/types/video';
import {FunClassManager, updateRecommendVideos} from '#/managers/FunClassManager';
import {readVideos} from '#/managers/FunClassManager/readVideos';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {toast} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {byLang, newest} from '#/utils';
import {callSafely} from '#/utils/callSafely';
import {asText} from '#/utils/convert';
import {isAway} from '#/utils/foreground';
import {OrientationUtils} from '#/utils/OrientationUtils';
import {CenterView} from './CenterView';
import {BottomBar, TitleBar} from './Controls';
import {RecommendPanel} from './RecommendPanel';
import {followingOf, resumeAt} from './rules';
import {SectionIntro} from './SectionIntro';
import {SkipButton, SkipCard} from './SkipCard';
import {VideoLog} from './VideoLog';
import {VolumeDrag} from './VolumeDrag';

const {PLAY_EVT_PLAY_END: END, PLAY_EVT_PLAY_LOADING: LOADING, PLAY_EVT_PLAY_PROGRESS: PLAYING} = TencentPlayEvent;
/** Added to the player's own states: paused, until `resume`. */
const PAUSED = 3_333_333;

/** Stars of a lesson's video. */
const WATCHED = 3;
const SKIPPED = 1;

type Props = {
  params: VideoPageParams;
  allVideos: VideoEntry[];
  /** The first video to play. */
  video: VideoEntry;
  /** False while another page covers this one. */
  isFocused: boolean;
  leave: () => void;
};

const tell = (text: string) => toast(text, 2000);

/** The player, and the page's own controls over it. */
export class VideoScreen extends Component<Props> {
  private readonly from = this.props.params.from;
  /** Set for a lesson's video only, which has an intro, a skip button and a reward. */
  private readonly section = this.from === 'section' ? this.props.params.extra : undefined;
  private readonly log = new VideoLog(this.props.video, this.from);
  private readonly player = createRef<LiteAvPlayerHandle>();

  state = {
    controllerViewVisible: false,
    /** Keeps the controls visible over the black screen until the video resumes. */
    hasFailed: false,
    hasStatusBar: false,
    video: this.props.video,
    curSeconds: this.log.curSeconds,
    totalSeconds: this.log.totalSeconds,
    playState: LOADING as number,
    isSeeking: false,
    recommendVideos: [] as VideoEntry[],
    stage: (this.section ? 'intro' : 'video') as 'intro' | 'video' | 'finish',
    star: 0,
    isAskingToSkip: false,
  };

  private hasStarted = false;
  /** Position for the first start; kept until the player can seek to it. */
  private resumeSeconds = 0;
  private isLeaving = false;
  private hasOfferedRegister = false;
  /** Counters that identify the latest command to the player and the latest request for recommendations. */
  private readonly orders = {current: 0};
  private readonly requests = {current: 0};

  /** The video was playing when the app left the foreground, or when a page or the skip question covered it. */
  private isInterrupted = false;
  private appStates?: NativeEventSubscription;

  componentDidMount() {
    this.appStates = AppState.addEventListener('change', state => this.followApp(state));
    this.log.enter();
    this.markWatched();
    void this.getRecommendVideos();
    if (!this.section && !this.props.params.disableAutoPlay) this.begin();
  }
  componentDidUpdate({isFocused}: Props, {isAskingToSkip}: VideoScreen['state']) {
    const isSame = isFocused === this.props.isFocused && isAskingToSkip === this.state.isAskingToSkip;
    if (!isSame) this.followApp(AppState.currentState);
  }
  componentWillUnmount() {
    this.appStates?.remove();
    this.log.save();
    this.player.current?.resetPlayer();
  }

  // ───── Playing ─────

  private begin = () => {
    this.resumeSeconds = resumeAt(this.log);
    this.play();
  };
  private play() {
    newest(this.orders);
    this.hasStarted = true;
    this.player.current?.play({fileId: `${this.log.video.id}`, appId: settings.videoAppId});
  }

  playVideo = (video: VideoEntry) => {
    this.log.save();
    this.log.begin(video);
    this.resumeSeconds = 0;
    // A drag does not end by itself if the reward replaces the bar.
    this.setState({video, curSeconds: 0, playState: LOADING, stage: 'video', isSeeking: false}, () => this.play());
    if (this.from !== 'tavrelio') return;
    this.markWatched();
    void this.getRecommendVideos();
  };
  rePlayVideo = () => {
    this.log.click('CommonVideoVideoPage_Replay');
    this.playVideo(this.log.video);
  };
  playNext = () => {
    const next = followingOf(this.props.allVideos, this.log.video);
    if (next === 'over') return tell(byLang('已播完所有视频', 'That was the last video'));
    if (next === 'unpublished') return tell(byLang('即将更新，敬请期待', 'Coming soon'));
    this.log.goOn();
    return this.playVideo(next);
  };

  pause = async () => {
    const isLatest = newest(this.orders);
    this.log.save();
    await this.player.current?.pause();
    if (isLatest()) this.setState({playState: PAUSED});
  };
  private resume = () => {
    newest(this.orders);
    this.player.current?.resume();
  };
  private followApp(state: AppStateStatus) {
    const isHidden = isAway(state) || !this.props.isFocused || this.state.isAskingToSkip;
    if (isHidden && this.state.stage === 'video' && this.state.playState === PLAYING) {
      this.isInterrupted = true;
      void this.pause();
    } else if (!isHidden && this.isInterrupted) {
      this.isInterrupted = false;
      this.resume();
    }
  }
  private pressPlay = () => {
    const {playState} = this.state;
    if (playState === PLAYING) void this.pause();
    else if (playState === END) this.rePlayVideo();
    else if (this.hasStarted) this.resume();
    else this.begin();
  };
  setVolume = (value: number) => this.player.current?.setVolume(Math.trunc(Math.abs(value)));

  // ───── What the player reports ─────

  onPlayStateChange = (playState: number) => {
    const {stage} = this.state;
    // A video that was loading when the app went to the background starts there, and has to be paused.
    if (playState !== END) this.setState({playState, hasFailed: false}, () => this.followApp(AppState.currentState));
    else if (stage === 'video' && this.state.playState !== END) this.end();
  };

  private end() {
    const {autoExit, autoCallback} = this.props.params;
    this.log.finish();
    this.markFinished();
    if (autoExit) return this.goBack();
    if (autoCallback) this.tell('finish');
    this.setState({playState: END, controllerViewVisible: true});
    if (this.section) this.reward(WATCHED);
  }

  onControllerViewChange = (isVisible: boolean) => {
    if (this.state.playState === END || GLOBAL.isShowingVideoRegisterPop) {
      return this.setState({controllerViewVisible: true});
    }
    if (!this.state.isSeeking) this.setState({controllerViewVisible: isVisible});
    return this.setState({hasStatusBar: isVisible});
  };

  private onProgress = ({current, duration}: {current: number; duration: number}) => {
    if (this.state.playState === END) return;
    const start = this.resumeSeconds;
    if (start) {
      this.resumeSeconds = 0;
      this.player.current?.seek(start);
      return;
    }
    this.log.follow(Math.floor(current), Math.floor(duration));
    // The time limit's lock or a popup covers the video.
    if (TimeLimitManager.getInstance().popupShow || RootPopUpManager.getInstance()._isShowingPopUp) void this.pause();
    const {curSeconds, totalSeconds} = this.log;
    this.setState(this.state.isSeeking ? {totalSeconds} : {curSeconds, totalSeconds});
  };

  /** A cancelled drag does not change the position. */
  private onSeeking = (seconds: number, state: State) =>
    this.setState({
      curSeconds: state === State.CANCELLED ? this.log.curSeconds : seconds,
      isSeeking: state === State.ACTIVE,
    });

  onPlayError = () => {
    this.setState({playState: PAUSED, hasFailed: true});
    this.withdrawError();
    RootPopUpManager.getInstance().showNetworkError(this.resume);
  };
  /** Removes the popup of an earlier error, so that errors neither pile up nor cover the reward. */
  private withdrawError() {
    RootPopUpManager.getInstance().withdraw(data => 'retry' in data && data.retry === this.resume);
  }

  // ───── Fun classes ─────

  private markWatched() {
    if (this.from !== 'tavrelio') return;
    FunClassManager.getInstance().addWatchedVideosId(`${this.log.video.id}`);
    callSafely(this.props.params.updateWatchedVideosId);
  }
  private markFinished() {
    if (this.from !== 'tavrelio') return;
    FunClassManager.getInstance().addFinishedVideosId(`${this.log.video.id}`);
    updateRecommendVideos();
    if (this.hasOfferedRegister || !DataDB.isGuest()) return;
    this.hasOfferedRegister = true;
    RootPopUpManager.getInstance().showVideoRegister({isLandscape: true, isRegister: true});
  }
  private async getRecommendVideos() {
    const isLatest = newest(this.requests);
    const {data} = await FunService.getInstance().getVideoInfo(`${this.log.video.id}`);
    if (data && isLatest()) this.setState({recommendVideos: readVideos(data.recommend)});
  }

  // ───── A lesson's video ─────

  private startSection = () => this.setState({stage: 'video'}, this.begin);

  private askToSkip = () => {
    this.tell('try_skip');
    this.isInterrupted = this.state.playState !== PAUSED;
    this.setState({isAskingToSkip: true});
    void this.pause();
  };
  private stay = () => this.setState({isAskingToSkip: false});
  private skip = () => {
    this.tell('skip');
    this.reward(SKIPPED);
  };
  private reward(star: number) {
    this.withdrawError();
    this.isInterrupted = false;
    this.setState({stage: 'finish', star, isAskingToSkip: false});
  }

  // ───── Leaving ─────

  private tell(reason: VideoResult['reason']) {
    const {video, curSeconds} = this.log;
    const chapter = reason === 'back' && {chapter_id: video.chapter_id};
    callSafely(this.props.params.callback, {video, curSeconds, ...chapter, reason});
  }

  goBack = () => {
    if (this.isLeaving) return;
    this.log.click(`${this.from}_Back`);
    // After the reward the section is finished, so this does not count as going back.
    this.leave(this.state.stage !== 'finish');
  };
  private leave(isTold = false) {
    if (this.isLeaving) return;
    this.isLeaving = true;
    this.log.quit();
    OrientationUtils.lockToPortrait();
    if (isTold) this.tell('back');
    setTimeout(this.props.leave);
  }

  // ───── Rendering ─────

  private renderControls() {
    const {video, curSeconds, totalSeconds, playState, recommendVideos} = this.state;
    const isOver = playState === END;
    const hasControls = this.state.controllerViewVisible || this.state.hasFailed;
    return (
      <>
        {isOver && (
          <CenterView
            onReplay={this.rePlayVideo}
            onNext={this.props.allVideos.length > 1 ? this.playNext : undefined}
          />
        )}
        <TitleBar isVisible={hasControls} title={asText(video.title)} goBack={this.goBack} />
        {hasControls && (
          <BottomBar
            isPlaying={playState === PLAYING}
            curSeconds={curSeconds}
            totalSeconds={totalSeconds}
            onPressPlay={this.pressPlay}
            seekVideo={seconds => this.player.current?.seek(seconds)}
            onSeeking={this.onSeeking}
          />
        )}
        {isOver && <RecommendPanel videos={recommendVideos} onPress={this.playVideo} />}
      </>
    );
  }

  render() {
    const {stage, star, playState, hasStatusBar, isAskingToSkip} = this.state;
    return (
      <View style={styles.page}>
        {stage !== 'intro' && (
          <VolumeDrag setVolume={this.setVolume}>
            <LiteAvPlayer
              ref={this.player}
              style={styles.player}
              onPlayStateChange={this.onPlayStateChange}
              onControllerViewChange={this.onControllerViewChange}
              onPlayError={this.onPlayError}
              onProgress={this.onProgress}
            />
          </VolumeDrag>
        )}
        {stage === 'video' && playState === LOADING && this.hasStarted && <Loading style={styles.loading} />}
        {stage === 'video' && this.renderControls()}
        {stage === 'video' && this.section && <SkipButton onPress={this.askToSkip} />}
        {isAskingToSkip && <SkipCard onStay={this.stay} onSkip={this.skip} />}
        {stage === 'finish' && this.section && (
          <View style={styles.layer}>
            <FinishVideo {...this.section} star={star} onNext={() => this.leave()} onReplay={this.rePlayVideo} />
          </View>
        )}
        {stage === 'intro' && this.section && (
          <SectionIntro section={this.section} title={this.log.video.title} onFinish={this.startSection} />
        )}
        <FocusAwareStatusBar hidden={!hasStatusBar} showHideTransition="slide" barStyle="light-content" />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: 'black'},
  player: {flex: 1},
  loading: {pointerEvents: 'none'},
  layer: StyleSheet.absoluteFill,
});
