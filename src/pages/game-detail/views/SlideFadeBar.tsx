/*
 * Offers a game's common modes as tabs and marks the locked ones. `useShown` supplies the game to
 * draw and the phase of its animation, so old tabs can fade out upwards before new ones come down.
 * The chosen index belongs to the parent: presses and the last played mode reach it through
 * `changeDifficulty`, and the new value comes back as a prop.
 */
import React, {useMemo} from 'react';
import {Image, Pressable, StyleSheet} from 'react-native';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {GameMode} from '#/data/DataType';
import type {GamePopupItem} from '#/data/types/game';
import {useShown} from '#/hooks/useShown';
import {StoreManager} from '#/managers/StoreManager';
import {toast} from '#/managers/ToastManager';
import {RootStateProxy, useAppStateSelector} from '#/state/AppStore';
import {images} from '../images';
import {findLocks, modeTitle, type Lock} from '../locks';
import {lastPlayedMode} from '../progress';
import {GameAnimationDetailConfig} from '../utils';
import {DetailText, inBothDesigns, makeSheets, unitOf, type Design} from './design';

type Props = {sources: GamePopupItem; difficultyIndex: number; changeDifficulty(index: number): void};

/**
 * A tab for each difficulty; none for duels. After a change of game the old tabs leave first, and the new game's last
 * played mode is selected.
 */
function DifficultyBar({isHd, sources, difficultyIndex, changeDifficulty}: Props & Design) {
  const styles = useSheet(isHd);
  const gameData = useAppStateSelector(RootStateProxy.game.gameData);
  const {defaultDuration, defaultTranslateY} = GameAnimationDetailConfig;
  // Comparing first spares the parent a change to the index it already has. The duration given
  // here is the time the old tabs have to leave.
  const {shown, phase} = useShown(sources, defaultDuration / 2, game => {
    const index = lastPlayedMode(game, StoreManager.getInstance().getGameChapterLastPlay());
    if (index !== difficultyIndex) changeDifficulty(index);
  });

  // Each tab keeps its index among all the game's modes, because `difficultyIndex` counts those.
  // If a duel comes first and two common modes follow, the tabs carry 1 and 2 and not 0 and 1.
  const tabs = useMemo(
    () => shown.children.flatMap((mode, index) => (mode.game_mode === GameMode.Common ? [{mode, index}] : [])),
    [shown],
  );
  // Gets the filtered modes in tab order, so a lock is found by the tab's place. New game data
  // runs it again, which lets a lock open while the bar is on screen.
  const locks = useMemo(
    () =>
      findLocks(
        shown.type,
        tabs.map(({mode}) => mode),
        gameData,
      ),
    [shown, tabs, gameData],
  );
  // A single tab would offer no choice. This return has to stay below the hooks, which React needs
  // in the same order on every render.
  if (tabs.length < 2) return null;

  // A locked tab explains itself in a toast and leaves the selection alone.
  function press(index: number, {isLocked, tips}: Lock) {
    // The page has another game by now, which these tabs don't belong to.
    if (phase === 'exit') return;
    if (isLocked) toast(tips);
    else changeDifficulty(index);
  }
  // Both directions use the same two states, only in opposite order, so the tabs leave to where
  // the next ones come from.
  const away: Keyframe = {opacity: 0, transform: [{translateY: -unitOf(isHd)(defaultTranslateY)}]};
  const atRest: Keyframe = {opacity: 1, transform: [{translateY: 0}]};
  // On exit the wait and the motion take a quarter each and add up to the half given to
  // `useShown`. With a duration of 400 that is 100 + 100 = 200. A longer exit would be cut off by
  // the change of tabs.
  const delays = {first: defaultDuration / 2, exit: defaultDuration / 4, entry: defaultDuration};
  return (
    <Keyframes
      frames={phase === 'exit' ? [atRest, away] : [away, atRest]}
      duration={defaultDuration / 4}
      delay={delays[phase]}
      easing="linear"
      accessibilityRole="tablist"
      style={styles.row}
    >
      {tabs.map(({mode, index}, place) => {
        // `place` counts the tabs and finds the lock, while `index` counts the modes and selects;
        // they differ as soon as a mode was filtered out.
        const lock = locks[place]!;
        const isChosen = index === difficultyIndex;
        return (
          <Pressable
            key={mode.game_id}
            accessibilityRole="tab"
            aria-selected={isChosen}
            style={[styles.tab, isChosen && styles.chosen]}
            onPress={() => press(index, lock)}
          >
            {lock.isLocked && <Image source={images.lock.source} style={styles.lock} />}
            <DetailText
              isHd={isHd}
              size={13}
              hdSize={15}
              numberOfLines={1}
              style={[styles.label, isChosen && styles.chosenLabel]}
            >
              {modeTitle(mode)}
            </DetailText>
          </Pressable>
        );
      })}
    </Keyframes>
  );
}

export const [SlideFadeBar, LandscapeSlideFadeBar] = inBothDesigns(DifficultyBar);

/**
 * Landscape tabs share the width equally. Upright ones start at 105 units and may shrink when
 * several don't fit. The label shrinks with its tab and is cut to one line, while the lock keeps
 * its size.
 */
const useSheet = makeSheets((unit, isHd) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      justifyContent: 'center',
      gap: unit(isHd ? 13 : 10),
      marginTop: unit(20),
      marginBottom: unit(10),
      paddingHorizontal: unit(isHd ? 21 : 10),
    },
    tab: {
      ...(isHd ? {flex: 1} : {width: unit(105), flexShrink: 1}),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: unit(4),
      height: unit(40),
      paddingHorizontal: unit(6),
      borderRadius: unit(10),
      backgroundColor: 'rgba(0, 0, 0,0.05)',
    },
    chosen: {backgroundColor: 'rgba(87, 163, 255, 0.15)'},
    lock: {width: unit(12), height: unit(14)},
    label: {flexShrink: 1, color: 'rgb(82, 87, 113)'},
    chosenLabel: {color: 'rgb(64, 136, 254)'},
  }),
);
