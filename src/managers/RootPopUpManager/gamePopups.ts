// The popups around a game: the two that it can ask for, and the warning at its start.
import {GLOBAL} from '#/common/Global';
import type {PopupData} from '#/data/types/popup';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {RootPopUpManager} from './index';

type Reply = (() => void) | undefined;
/** Unchecked JSON from the engine. */
type GamePopup = Partial<PopupData['CommonPop']> | null;

const askedByGame = new WeakSet<object>();

/** The first two buttons get the game's reply functions. Undefined without a list of buttons. */
function withReplies(asked: GamePopup, replies: Reply[]) {
  if (!Array.isArray(asked?.buttons)) return undefined;
  const buttons = asked.buttons.map((button, index) => button && {...button, action: replies[index]});
  const data = {title: asked.title, content: asked.content, buttons};
  askedByGame.add(data);
  return data;
}

export function showCommonPopup(asked: GamePopup, first?: Reply, second?: Reply) {
  const data = withReplies(asked, [first, second]);
  if (data) RootPopUpManager.getInstance().showCommonPop(data);
}

/** The queue clears the flag again when no such popup shows or waits any more. */
export function showRestorePop(asked: GamePopup, first?: Reply, second?: Reply) {
  const data = withReplies(asked, [first, second]);
  if (!data) return;
  GLOBAL.isShowingRestorePopup = true;
  RootPopUpManager.getInstance().showRestorePop(data);
}

/**
 * Removes the popups of a game that ends: it would not get the answer, and a waiting popup would show in the next game.
 */
export const withdrawGamePopups = () => RootPopUpManager.getInstance().withdraw(data => askedByGame.has(data));

export function showLowSpacePopup() {
  RootPopUpManager.getInstance().showCommonPop({
    title: Strings.toast_storage_full,
    content: byLang('请清理存储空间再使用', 'Please free up some space first'),
    buttons: [{name: byLang('我知道了', 'Got it')}],
  });
}
