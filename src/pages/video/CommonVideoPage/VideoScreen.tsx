import React, {useEffect, useState} from 'react';
import {AppState, StyleSheet, View, type AppStateStatus} from 'react-native';
import {State} from 'react-native-gesture-handler';
import {useIsFocused} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {useObserved} from '#/common/observable';
import {FinishVideo} from '#/component/FinishVideo';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {LiteAvPlayer} from '#/component/LiteAvPlayer';
import {Loading} from '#/component/Loading';
import type {VideoEntry, VideoPageParams} from '#/data/types/video';
import {useBackKey} from '#/hooks/useBackKey';
import {useClose} from '#/hooks/useLeave';
import {openPanels} from '#/state/popupCover';
import {asText} from '#/utils/convert';
import {isAway} from '#/utils/foreground';
import {CenterView} from './CenterView';
import {BottomBar, TitleBar} from './Controls';
import {RecommendPanel} from './RecommendPanel';
import {SectionIntro} from './SectionIntro';
import {startVisit} from './visit';
import {SkipButton, SkipCard} from './SkipCard';
import {END, LOADING, on, PLAYING} from './state';
import {useSurroundings} from './useSurroundings';
import {VolumeDrag} from './VolumeDrag';

type Props = {params: VideoPageParams; allVideos: VideoEntry[]; video: VideoEntry};

/** The player, and the page's own controls over it. */
export function VideoScreen({params, allVideos, video: first}: Props) {
  const close = useClose();
  const [visit] = useState(() => startVisit(params, allVideos, first, close));
  const {section, send} = visit;
  const {video, stage, playState, curSeconds, ...state} = useObserved(visit.state);
  const recommendVideos = useObserved(visit.recommendVideos);
  const hasPanel = useObserved(openPanels) > 0;
  const isInFront = useIsFocused() && !hasPanel;
  useSurroundings();
  useBackKey(() => {
    visit.goBack();
    return true;
  });
  useEffect(() => visit.enter(), [visit]);
  useEffect(() => {
    const cover = (app: AppStateStatus) => send(on.covered, isAway(app) || !isInFront);
    cover(AppState.currentState);
    const subscription = AppState.addEventListener('change', cover);
    return () => subscription.remove();
  }, [send, isInFront]);

  const isOver = playState === END;
  const hasControls = state.controllerViewVisible || state.keepsControls;
  return (
    <View style={styles.page}>
      {stage !== 'intro' && (
        <VolumeDrag setVolume={visit.setVolume}>
          <LiteAvPlayer
            ref={visit.attach}
            style={styles.player}
            onPlayStateChange={code => send(on.reported, code)}
            onControllerViewChange={isVisible => send(on.controlsChanged, isVisible, GLOBAL.isShowingVideoRegisterPop)}
            onPlayError={visit.onPlayError}
            onProgress={visit.onProgress}
          />
        </VolumeDrag>
      )}
      {stage === 'video' && (
        <>
          {playState === LOADING && <Loading style={styles.loading} />}
          {isOver && (
            <CenterView onReplay={visit.rePlayVideo} onNext={allVideos.length > 1 ? visit.playNext : undefined} />
          )}
          <TitleBar isVisible={hasControls} title={asText(video.title)} goBack={visit.goBack} />
          {hasControls && (
            <BottomBar
              isPlaying={playState === PLAYING}
              curSeconds={state.dragSeconds ?? curSeconds}
              totalSeconds={state.totalSeconds}
              onPressPlay={() => send(on.playPressed)}
              seekVideo={visit.seek}
              onSeeking={(seconds, drag) => send(on.dragged, drag === State.ACTIVE ? seconds : undefined)}
            />
          )}
          {isOver && <RecommendPanel videos={recommendVideos} onPress={visit.playVideo} />}
          {section && <SkipButton onPress={visit.askToSkip} />}
        </>
      )}
      {state.isAskingToSkip && <SkipCard onStay={() => send(on.stayed)} onSkip={visit.skip} />}
      {stage === 'finish' && section && (
        <View style={styles.layer}>
          <FinishVideo {...section} star={state.star} onNext={() => visit.leave(false)} onReplay={visit.rePlayVideo} />
        </View>
      )}
      {stage === 'intro' && section && (
        <SectionIntro section={section} title={video.title} onFinish={() => send(on.introduced)} />
      )}
      <FocusAwareStatusBar hidden={!state.hasStatusBar} showHideTransition="slide" barStyle="light-content" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: 'black'},
  player: {flex: 1},
  loading: {pointerEvents: 'none'},
  layer: StyleSheet.absoluteFill,
});
