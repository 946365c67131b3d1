import type {ComponentProps} from 'react';
import type Reanimated from 'react-native-reanimated';
import type {GamePopupItem} from '#/data/types/game';

/** What the page hands to its layout. */
export type GameDetailProps = {
  currentPopupInfo: GamePopupItem;
  currentPopupIndex: number;
  popupIds: string[];
  difficultyIndex: number;
  /** Direction of the last change of game, also of a refused one. */
  isNext: boolean;
  bgAnimatedStyle: ComponentProps<typeof Reanimated.View>['style'];
  /** False at either end of the list. */
  changeGameInfo(isNext: boolean): boolean;
  changeDifficulty(index: number): void;
  onPlayLevels(gameId: string, level: number): void;
  onPlayEndlessOrProgress(gameId: string): void;
  onSharePress(): void;
  onClosePress(): void;
};
