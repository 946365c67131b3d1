import {once} from 'es-toolkit';
import {settings} from '../../../../common/settings';
import {observable} from '#/common/observable';
import type {LiteAvPlayerHandle} from '#/component/LiteAvPlayer/types';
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
import {OrientationUtils} from '#/utils/OrientationUtils';
import {followingOf, resumeAt} from './rules';
import {END, on, openingState, type VideoEvent} from './state';
import {positionLeft, VideoLog} from './VideoLog';

/** Stars of a lesson's video. */
const WATCHED = 3;
const SKIPPED = 1;

const say = (text: string) => toast(text, 2000);
const popups = () => RootPopUpManager.getInstance();
const isLocked = () => TimeLimitManager.getInstance().popupShow || popups()._isShowingPopUp;

/** One visit to the page: gathers the events, and carries out what `on` decides. */
export function startVisit(params: VideoPageParams, allVideos: VideoEntry[], first: VideoEntry, close: () => void) {
  const {from, autoExit, autoCallback} = params;
  const isFunClass = from === 'tavrelio';
  /** Set for a lesson's video only, which has an intro, a skip button and a reward. */
  const section = from === 'section' ? params.extra : undefined;
  const state = observable(openingState(first, positionLeft(first), Boolean(section)));
  const recommendVideos = observable<VideoEntry[]>([]);
  const log = new VideoLog(from, state.get);
  let player: LiteAvPlayerHandle | null = null;
  /** Until its first progress, the player cannot seek to the position where the video starts. */
  let isStarting = false;
  /** Counters that identify the latest command to the player and the latest request for recommendations. */
  const commands = {current: 0};
  const requests = {current: 0};

  const orders = {begin, play, pause, resume, rePlayVideo, end};
  function send<News extends unknown[]>(event: VideoEvent<News>, ...news: News) {
    const {order, ...changes} = event(state.get(), ...news);
    state.set(before => ({...before, ...changes}));
    if (order) void orders[order]();
  }

  // ───── Playing ─────

  /** Ref of the player, which mounts after a lesson's intro. */
  function attach(mounted: LiteAvPlayerHandle | null) {
    player = mounted;
    if (section || !params.disableAutoPlay) begin();
    return () => {
      log.save();
      player = null;
      mounted?.resetPlayer();
    };
  }
  function begin() {
    send(on.started, {curSeconds: resumeAt(state.get())});
  }
  function play() {
    newest(commands);
    isStarting = true;
    player?.play({fileId: `${state.get().video.id}`, appId: settings.videoAppId});
  }
  async function pause() {
    const isLatest = newest(commands);
    log.save();
    await player?.pause();
    if (isLatest()) send(on.paused);
  }
  function resume() {
    newest(commands);
    player?.resume();
  }
  function seek(curSeconds: number) {
    send(on.moved, {curSeconds});
    player?.seek(curSeconds);
  }
  const setVolume = (value: number) => player?.setVolume(Math.trunc(Math.abs(value)));

  function playVideo(video: VideoEntry) {
    log.save();
    send(on.started, {video, curSeconds: 0});
    if (!isFunClass) return;
    markWatched();
    void getRecommendVideos();
  }
  function rePlayVideo() {
    log.click('CommonVideoVideoPage_Replay');
    playVideo(state.get().video);
  }
  function playNext() {
    const next = followingOf(allVideos, state.get().video);
    if (next === 'over') return say(byLang('已播完所有视频', 'That was the last video'));
    if (next === 'unpublished') return say(byLang('即将更新，敬请期待', 'Coming soon'));
    log.track('quit_video');
    return playVideo(next);
  }

  // ───── What the player reports ─────

  function onProgress({current, duration}: {current: number; duration: number}) {
    const {playState, curSeconds} = state.get();
    if (playState === END) return;
    const isFirst = isStarting;
    isStarting = false;
    if (isFirst && curSeconds) return seek(curSeconds);
    send(on.moved, {curSeconds: Math.floor(current), totalSeconds: Math.floor(duration)});
    log.follow();
    if (isLocked()) send(on.locked);
  }
  function onPlayError() {
    send(on.failed);
    withdrawError();
    popups().showNetworkError(resume);
  }
  /** Removes the popup of an earlier error, so that errors neither pile up nor cover the reward. */
  const withdrawError = () => popups().withdraw(data => 'retry' in data && data.retry === resume);

  function end() {
    log.finish();
    if (isFunClass) markFinished();
    if (autoExit) return goBack();
    if (autoCallback) report('finish');
    send(on.ended);
    return section && reward(WATCHED);
  }

  // ───── Fun classes ─────

  const offerRegister = once(() => popups().showVideoRegister({isLandscape: true, isRegister: true}));
  function markWatched() {
    FunClassManager.getInstance().addWatchedVideosId(`${state.get().video.id}`);
    callSafely(params.updateWatchedVideosId);
  }
  function markFinished() {
    FunClassManager.getInstance().addFinishedVideosId(`${state.get().video.id}`);
    updateRecommendVideos();
    if (DataDB.isGuest()) offerRegister();
  }
  async function getRecommendVideos() {
    const isLatest = newest(requests);
    const {data} = await FunService.getInstance().getVideoInfo(`${state.get().video.id}`);
    if (data && isLatest()) recommendVideos.set(readVideos(data.recommend));
  }

  // ───── A lesson's video ─────

  function askToSkip() {
    report('try_skip');
    send(on.askedToSkip);
  }
  function skip() {
    report('skip');
    reward(SKIPPED);
  }
  function reward(star: number) {
    withdrawError();
    send(on.rewarded, star);
  }

  // ───── Entering and leaving ─────

  function enter() {
    log.enter();
    if (isFunClass) markWatched();
    void getRecommendVideos();
  }
  function report(reason: VideoResult['reason']) {
    const {video, curSeconds} = state.get();
    const chapter = reason === 'back' && {chapter_id: video.chapter_id};
    callSafely(params.callback, {video, curSeconds, ...chapter, reason});
  }
  const leave = once((isBack: boolean) => {
    if (isBack) log.click(`${from}_Back`);
    log.quit();
    OrientationUtils.lockToPortrait();
    // After the reward the section is finished, so this does not count as going back.
    if (isBack && state.get().stage !== 'finish') report('back');
    setTimeout(close);
  });
  const goBack = () => leave(true);

  const actions = {seek, setVolume, playVideo, rePlayVideo, playNext, askToSkip, skip, leave, goBack};
  return {state, recommendVideos, section, send, enter, attach, onProgress, onPlayError, ...actions};
}
