import React, {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {type PageHandle, PlainWebView} from '../../../../common/PlainWebView';
import {platform} from '../../../../common/platform';
import {colors} from '#/common/theme';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {GameLoadView} from '#/component/GameLoadView';
import {NavHeader} from '#/component/NavHeader';
import {CocosLoadingStyle} from '#/data/DataType';
import type {RouteParams} from '#/data/routes';
import type {GamePageParams} from '#/data/types/game';
import type {GameState} from '#/data/types/store';
import {useBackKey} from '#/hooks/useBackKey';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {GameLoadManager} from '#/managers/GameLoadManager';
import {GameManager} from '#/managers/GameManager';
import {webGameAddress} from '#/managers/runningGame/page';
import {TimeLimit} from '#/pages/cocos/TimeLimit';
import {SoundService} from '#/service/SoundService';
import {useAppSelector} from '#/state/AppStore';
import {PageError} from '../PageError';
import {useVisibility} from '../useVisibility';
import {WebGame} from './WebGame';

/** The section's type at the end of a lesson's game key, 0 for other games. */
const loadingViewType = (gameKey: string) =>
  gameKey.includes('section_') ? Number.parseInt(gameKey.slice(gameKey.lastIndexOf('_') + 1), 10) || 0 : 0;

const leave = () => void GameManager.getInstance().handleGameExit();

/** A game that is a web page among the app's own files. */
export function GameWebPage({game}: {game: Pick<GameState, 'global_config'>}) {
  const route = useRoute<RouteProp<RouteParams, 'GameWeb'>>();
  const [params] = useState<Partial<GamePageParams>>(route.params ?? {});
  const {gameKey = '', source, isLandScape = false, loadingType = CocosLoadingStyle.GameLoading} = params;
  // A page among the app's files may read them, so no other address is loaded.
  const address = webGameAddress(gameKey);
  const isKnown = address !== undefined && source === address;

  const view = useRef<PageHandle>(null);
  const latest = useSyncedRef(game);
  const injectedJavaScript = useVisibility(view);
  const [hasFailed, setFailed] = useState(false);
  const [running] = useState(
    () =>
      new WebGame({
        gameKey,
        globalConfig: () => latest.current.global_config,
        post: message => view.current?.postMessage(JSON.stringify(message)),
        setFailed,
      }),
  );
  useEffect(() => {
    GameManager.getInstance().setLoadingType(loadingType);
    return () => void running.end();
  }, [running, loadingType]);
  useEffect(() => SoundService.getInstance().hold(), []);
  useBackKey(() => {
    if (!view.current?.goBack()) leave();
    return true;
  });

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar hidden />
      {isKnown && (
        <PlainWebView
          ref={view}
          source={{uri: address}}
          windowMessages="both"
          injectedJavaScript={injectedJavaScript}
          allowFileAccess
          allowFileAccessFromFileURLs
          allowUniversalAccessFromFileURLs
          // The whole bundle, because the page loads its sounds and its font from there.
          allowingReadAccessToURL={platform.name === 'ios' ? '.' : undefined}
          onMessage={({nativeEvent}) => running.onMessage(nativeEvent.data)}
          onLoadStart={() => {
            setFailed(false);
            running.awaitMessage();
          }}
          onError={running.fail}
          onContentProcessDidTerminate={running.fail}
          renderError={() => <PageError reload={() => view.current?.reload()} />}
        />
      )}
      <View style={styles.layer}>
        {/* On devices without a back key, this is the only way out of a game that has not loaded. */}
        {(hasFailed || !isKnown) && <NavHeader tintColor="black" goBack={leave} />}
        <GameLoadView
          ref={GameLoadManager.getInstance().setViewRef}
          visible={isKnown}
          type={loadingViewType(gameKey)}
          isLandscape={isLandScape}
        />
        <TimeLimit gameKey={gameKey} isLandScape={isLandScape} />
      </View>
    </View>
  );
}

export const GameWebPageContainer = () => <GameWebPage game={useAppSelector(state => state.game)} />;

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  layer: {...StyleSheet.absoluteFill, pointerEvents: 'box-none'},
});
