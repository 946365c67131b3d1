import React, {useRef, useState} from 'react';
import {StackActions, useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import {Easing, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import type {RouteParams} from '#/data/routes';
import type {GamePopupItem} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {ShareConfigKey, ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {EmptyPage} from '#/pages/EmptyPage';
import {PageRoot} from '#/pages/PageRoot';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {logFailure} from '#/utils/logFailure';
import {openDialog} from '#/utils/NavigationUtils';
import {LandscapeGameDetail} from './landscape';
import {PortraitGameDetail} from './portrait';
import {lastPlayedMode, progressOf} from './progress';

type Game = {id: string; item: GamePopupItem};

/** Milliseconds of the fade that closes the page. */
const FADE = 200;

const splitId = (gameId: string) => GameManager.getInstance().convertGameId(gameId);

/** Fades the page out and then removes it. Its buttons have no effect from then on. */
function useClose() {
  const navigation = useNavigation();
  const isClosing = useRef(false);
  const opacity = useSharedValue(1);
  const bgAnimatedStyle = useAnimatedStyle(() => ({opacity: opacity.get()}));

  // Removes only this page, because another screen may have opened above it.
  const remove = () => navigation.dispatch(state => ({...StackActions.pop(), target: state.key}));
  function close() {
    if (isClosing.current) return;
    isClosing.current = true;
    opacity.set(
      withTiming(0, {duration: FADE, easing: Easing.linear}, finished => {
        // If the phone's back button has removed the page first, the fade is cancelled.
        if (finished) scheduleOnRN(remove);
      }),
    );
  }
  /** Whether a press on the page still counts. On the second press of a double tap, another screen is in front. */
  const isOpen = () => !isClosing.current && navigation.isFocused();
  return {close, isOpen, bgAnimatedStyle};
}

function GamePages({games, first}: {games: Game[]; first: number}) {
  const store = StoreManager.getInstance();
  const [popupIds] = useState(() => games.map(({id}) => id));
  const [currentPopupIndex, setCurrentPopupIndex] = useState(first);
  const [isNext, setIsNext] = useState(false);
  const currentPopupInfo = games[currentPopupIndex]!.item;
  const [difficultyIndex, setDifficultyIndex] = useState(() =>
    lastPlayedMode(currentPopupInfo, store.getGameChapterLastPlay()),
  );
  const {close, isOpen, bgAnimatedStyle} = useClose();
  const isSharing = useRef(false);
  const {game_schema, children, label, resource_info} = currentPopupInfo;

  const report = (eventName: string, gameId: string, eventDetail: string) =>
    AnalyticsModule.clickEvent({
      eventName,
      eventDetail,
      extraDetail: {game_schema, game_module: splitId(gameId).gameKey},
    });

  function changeGameInfo(leadsOn: boolean) {
    const gameId = children[0]!.game_id;
    report('Change_Game', gameId, `${splitId(gameId).gameKey}_${leadsOn ? 'right' : 'left'}`);
    setIsNext(leadsOn);
    const target = currentPopupIndex + (leadsOn ? 1 : -1);
    if (!games[target]) return false;
    setCurrentPopupIndex(target);
    return true;
  }

  function changeDifficulty(index: number) {
    const gameId = children[index]!.game_id;
    report('Change_Game_Mode', gameId, gameId);
    setDifficultyIndex(index);
  }

  function startGame(gameId: string, level?: number) {
    // During a change of game the panel still has the former one's buttons.
    if (!isOpen() || !children.some(({game_id}) => game_id === gameId)) return;
    if (UserExpGroupManager.getInstance().hasLoginWallSync() && !store.getIsRegisteredUser()) {
      openDialog({type: 'LoginWall'});
      return;
    }
    const {gameKey, gameChapter} = splitId(gameId);
    GameManager.getInstance().startGame({
      gameId,
      gameSchema: game_schema,
      level,
      resource: {resourceId: resource_info.resource_id, isLandscape: resource_info.is_landscape},
    });
    report('GamePopupView_Play', gameId, [gameKey, gameChapter, level].filter(part => part !== undefined).join('.'));
  }

  async function onSharePress() {
    if (!isOpen() || isSharing.current) return;
    isSharing.current = true;
    const {game_id} = children[difficultyIndex] ?? children[0]!;
    const {gameKey, gameChapter: chapter} = splitId(game_id);
    report('GameDetail_Share', game_id, gameKey);
    const game = {
      chapter,
      gameKey,
      label,
      isLandscape: resource_info.is_landscape,
      score: progressOf(store.getGameData(), game_id).best,
    };
    await logFailure('Sharing a game', () =>
      ShareManager.getInstance().share(ShareConfigKey.GAME, store.getUserInfo(), game),
    );
    isSharing.current = false;
  }

  const props = {
    currentPopupInfo,
    currentPopupIndex,
    popupIds,
    difficultyIndex,
    isNext,
    bgAnimatedStyle,
    changeGameInfo,
    changeDifficulty,
    onPlayLevels: startGame,
    onPlayEndlessOrProgress: (gameId: string) => startGame(gameId),
    onSharePress: () => void onSharePress(),
    onClosePress: close,
  };
  return (
    <PageRoot
      titleBar={null}
      portraitView={<PortraitGameDetail {...props} />}
      landscapeView={<LandscapeGameDetail {...props} />}
    />
  );
}

/** The catalogue comes with an update of the content, so its form is checked. */
function isWellFormed(item: GamePopupItem | undefined): item is GamePopupItem {
  const isText = (value: unknown) => typeof value === 'string';
  return (
    isText(item?.icon?.local) &&
    isText(item?.icon.remote_url) &&
    Boolean(item?.resource_info) &&
    Array.isArray(item?.children) &&
    item.children.length > 0 &&
    item.children.every(mode => isText(mode?.game_id))
  );
}

/** Returns the requested games that are in the catalogue, without duplicates. */
function findGames(popupIds: unknown): Game[] {
  const ids = new Set(Array.isArray(popupIds) ? popupIds.map(String) : []);
  return [...ids].flatMap(id => {
    const item = StoreManager.getInstance().getGamePopupItemByPopupId(id);
    return isWellFormed(item) ? [{id, item}] : [];
  });
}

type Params = Partial<RouteParams['game-detail']>;

function ListedGames({popupIds, currentPopupId}: Params) {
  // Keeps the same objects while the page is open, because its views detect a change of game by identity.
  const [games] = useState(() => findGames(popupIds));
  const first = games.findIndex(({id}) => id === String(currentPopupId));
  if (games.length) return <GamePages games={games} first={Math.max(0, first)} />;
  return <EmptyPage />;
}

/** The games of a catalogue page one by one, over the screen that opened it. */
export function GameDetail() {
  const {params} = useRoute<RouteProp<{'game-detail'?: Params}, 'game-detail'>>();
  const {popupIds, currentPopupId} = params ?? {};
  // A link can ask for other games while the page is in front.
  const key = JSON.stringify([popupIds, currentPopupId]);
  return <ListedGames key={key} popupIds={popupIds} currentPopupId={currentPopupId} />;
}
