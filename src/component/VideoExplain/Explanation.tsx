import React, {useEffect, useLayoutEffect, useRef, useState} from 'react';
import {AppState, BackHandler, StyleSheet, View} from 'react-native';
import {State} from 'react-native-gesture-handler';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {SuperPlayerViewProps} from '../../../modules/SuperPlayerView';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {H13} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {Loading} from '#/component/Loading';
import {NavHeader} from '#/component/NavHeader';
import {SeekBar} from '#/component/SeekBar';
import {TxSuperPlayerView, type TxSuperPlayerHandle} from '#/component/TxSuperPlayerView';
import {PlayerState} from '#/data/Enumerations';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {Images} from '#/resource/Images';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {byLang} from '#/utils';
import {isAway} from '#/utils/foreground';
import {formatVideoDuration} from '#/utils/Utils';
import {LikeButton} from './LikeButton';
import {PauseButton} from './PauseButton';
import {RateSheet, rateText} from './RateSheet';
import {useAppState} from './useAppState';

type Props = {
  /** The game's request, unchecked. */
  model: Record<string, unknown>;
  /** Called once for each request. */
  answerGame(): void;
  /** Whether the overlay has slid in. The video starts only then. */
  isInPlace: boolean;
  close(): void;
};

const SCREEN = '视频讲解';
/** Keeps the title readable on a bright picture. */
const SHADE = {colors: ['rgba(0, 0, 0, 0.75)', 'rgba(0, 0, 0, 0.45)', 'rgba(0, 0, 0, 0)'], locations: [0, 0.6, 1]};
const written = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');

/** Plays one explanation, and answers the game on unmount. */
export function Explanation({model, answerGame, isInPlace, close}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const player = useRef<TxSuperPlayerHandle>(null);
  const [playState, setPlayState] = useState<number>(PlayerState.LOADING);
  const [hasPlayed, setPlayed] = useState(false);
  const [{current, duration}, setProgress] = useState({current: 0, duration: 0});
  /** The drag on the seek bar. Kept until the video reports the new position. */
  const [dragged, setDragged] = useState<{seconds: number; state: State}>();
  const [rate, setRate] = useState(1);
  const [isChoosingRate, setChoosingRate] = useState(false);
  // A ref, because the player can send several events between two renders.
  const latest = useRef({state: playState, current: 0});
  const startTime = useRef<number>(undefined);

  const video = written(model.video);
  const names = {module_name: `videoExplain-${video}`};
  const playedSeconds = () => (startTime.current ? Math.floor((Date.now() - startTime.current) / 1000) : 0);
  const click = (eventName: string, eventDetail: string) =>
    AnalyticsModule.clickEvent({eventName, eventDetail, extraDetail: names});

  const start = useSyncedRef(() => {
    const address = written(model.stream_url);
    if (address) player.current?.playUrl(address);
    else player.current?.playVideoId(written(model.video_id) || video);
    player.current?.play();
    if (isAway(AppState.currentState)) player.current?.pause();
    startTime.current = Date.now();
    AnalyticsModule.trackViewScreen(SCREEN, SCREEN, {...names, share_from: video});
  });
  useEffect(() => {
    if (isInPlace) start.current();
  }, [isInPlace, start]);

  const pressBack = useSyncedRef(() => {
    close();
    return true;
  });
  const leave = useSyncedRef(() => {
    answerGame();
    player.current?.resetPlayer();
    RootPopUpManager.getInstance().hideRootPop();
    AnalyticsModule.track('finish_video', {
      ...names,
      game_duration: playedSeconds(),
      progress: latest.current.current,
    });
  });
  useLayoutEffect(() => {
    const backKey = BackHandler.addEventListener('hardwareBackPress', () => pressBack.current());
    const release = SoundService.getInstance().hold();
    const end = () => leave.current();
    return () => {
      end();
      release();
      backKey.remove();
    };
  }, [pressBack, leave]);

  useAppState(
    () => player.current?.pause(),
    () => player.current?.resume(),
  );

  const follow: SuperPlayerViewProps['onPlayStateChange'] = ({nativeEvent: {state}}) => {
    const before = latest.current.state;
    latest.current.state = state;
    setPlayState(state);
    if (state === PlayerState.PLAYING && before !== PlayerState.PLAYING) {
      RootPopUpManager.getInstance().hideRootPop();
      setPlayed(true);
    }
    if (state !== PlayerState.END) return;
    player.current?.toggleControllerView(false);
    if (latest.current.current > 0) {
      player.current?.seek(0);
      player.current?.play();
    }
  };
  const move: SuperPlayerViewProps['onPlayProgress'] = ({nativeEvent}) => {
    latest.current.current = nativeEvent.current;
    setProgress(nativeEvent);
    setDragged(drag => (drag?.state === State.ACTIVE ? drag : undefined));
  };

  function onSingleTap() {
    const {state} = latest.current;
    if (state === PlayerState.END) return;
    const isResting = state === PlayerState.PAUSE;
    if (isResting) player.current?.resume();
    else player.current?.pause();
    click('VideoExplainVideo', isResting ? 'RESUME' : 'PAUSE');
  }
  function chooseRate(chosen: number) {
    click('ChangeVideoRate', `${latest.current.current}-${playedSeconds()}-${chosen}`);
    setChoosingRate(false);
    if (chosen === rate) return;
    setRate(chosen);
    player.current?.setRate(chosen);
  }
  function cancelRate() {
    click('CancelChangeVideoRate', `${latest.current.current}-${playedSeconds()}`);
    setChoosingRate(false);
  }

  const shown = dragged?.seconds ?? current;
  return (
    <View style={styles.ground}>
      <TxSuperPlayerView
        ref={player}
        style={StyleSheet.absoluteFill}
        onPlayStateChange={follow}
        onPlayProgress={move}
        gestureDetector={{onSingleTap}}
      />
      {!hasPlayed && playState !== PlayerState.PAUSE && <Loading pointerEvents="none" />}
      {playState === PlayerState.PAUSE && (
        <View style={styles.middle}>
          <PauseButton />
        </View>
      )}
      <NavHeader tintColor="white" title={written(model.title)} goBack={close} linearProps={SHADE} />
      <View style={styles.like}>
        <LikeButton isLiked={false} videoId={video} currentSeconds={current} totalSeconds={duration} />
      </View>
      <TouchableScale
        accessibilityLabel={byLang('播放速度', 'Speed')}
        style={styles.rate}
        onPress={() => setChoosingRate(true)}
      >
        <H13 style={styles.rateText}>{rateText(rate)}</H13>
      </TouchableScale>
      <View style={[styles.foot, {paddingBottom: bottom}]}>
        <View style={styles.times}>
          <H13 style={styles.time}>{formatVideoDuration(shown)}</H13>
          <H13 style={styles.time}>{formatVideoDuration(duration)}</H13>
        </View>
        <SeekBar
          steps="points"
          curTime={shown}
          duration={duration}
          seekVideo={seconds => player.current?.seek(seconds)}
          // A cancelled drag leaves the video at its position.
          onSeeking={(seconds, state) => setDragged(state === State.CANCELLED ? undefined : {seconds, state})}
          containerStyle={styles.bar}
          progressThumb={Images.VIDEO_EXPLAIN.SEEK_THUMB.source}
          progressThumbStyle={styles.thumb}
        />
      </View>
      {isChoosingRate && <RateSheet current={rate} onChoose={chooseRate} onCancel={cancelRate} />}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    ground: {flex: 1, backgroundColor: '#000'},
    middle: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'},
    like: {position: 'absolute', right: scaleSize_portrait(12), bottom: scaleSize_portrait(152)},
    rate: {
      position: 'absolute',
      right: scaleSize_portrait(14),
      bottom: scaleSize_portrait(106),
      width: scaleSize_portrait(56),
      height: scaleSize_portrait(30),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1.5,
      borderColor: '#fff',
      borderRadius: scaleSize_portrait(15),
      backgroundColor: 'rgba(31, 39, 62, 0.5)',
    },
    rateText: {color: '#fff'},
    foot: {position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none'},
    times: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingHorizontal: scaleSize_portrait(12),
      pointerEvents: 'none',
    },
    time: {
      paddingHorizontal: scaleSize_portrait(8),
      paddingVertical: scaleSize_portrait(2),
      borderRadius: scaleSize_portrait(11),
      backgroundColor: 'rgba(31, 39, 62, 0.5)',
      color: '#fff',
      overflow: 'hidden',
    },
    bar: {height: scaleSize_portrait(36)},
    thumb: {width: scaleSize_portrait(24), height: scaleSize_portrait(24)},
  });
