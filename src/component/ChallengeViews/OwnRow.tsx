import React, {useCallback} from 'react';
import type {RankEntry} from '#/data/types/challenges';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';
import {BoardRow} from './BoardRow';
import {placeOf} from './look';

interface Props {
  userRank: RankEntry;
  /** The player last shown in the popup. */
  openedCode?: string;
  isLandscape?: boolean;
  /** Without it, the row cannot be pressed. */
  onPress?: (userRank: RankEntry) => void;
}

/** The row with the kid's own place. */
export function OwnRow({userRank, openedCode, isLandscape, onPress}: Props) {
  const press = useCallback(() => onPress?.(userRank), [onPress, userRank]);
  const code = useAppSelector(({user}) => user.user_code);
  const name = useAppSelector(({user}) => user.user_name);
  const place = placeOf(userRank);
  return (
    <BoardRow
      isOwn
      isLandscape={isLandscape}
      place={place}
      // The name can be changed in the popup. After that, the server's list may still have the old name.
      nickname={(code === openedCode && name) || userRank.nickname}
      headimgurl={userRank.headimgurl || undefined}
      score={place ? userRank.score : Strings.challenge_wait_to_start}
      isBest={place === 1 || place === 2}
      onPress={onPress && press}
    />
  );
}
