/*
 * Draws the score board as a virtualized list whose rows are placed by their position in the
 * array, not by the rank stored in an entry. A tap hands the page a copy of the entry with that
 * position as its rank. The footer text tells a filled board from an empty one.
 */
import React, {memo, useCallback} from 'react';
import {FlatList, type ListRenderItem} from 'react-native';
import type {RankEntry} from '#/data/types/challenges';
import {Strings} from '#/resource/Strings';
import {BoardRow, rowHeight} from './BoardRow';
import {ListFoot} from './ListFoot';
import {boardWindow, listWidth} from './look';
import type {ScoreListProps} from './types';

type RowProps = Pick<ScoreListProps, 'pressRankItem' | 'isLandscape'> & {entry: RankEntry; place: number};

/**
 * Skips rendering while its props are the same objects, so pressRankItem should be stable. After
 * toggleLikeIn only the changed entry is a new object.
 */
const ScoreRow = memo(function ScoreRow({entry, place, isLandscape, pressRankItem}: RowProps) {
  const {nickname, headimgurl, score} = entry;
  return (
    <BoardRow
      {...{place, nickname, headimgurl, score, isLandscape}}
      isBest={place <= 3}
      onPress={useCallback(() => pressRankItem({...entry, rank: place}), [pressRankItem, entry, place])}
    />
  );
});

/** The players, best first. In a page's list it scrolls along, elsewhere by itself. */
export const ScoreList = memo(function ScoreList({scoreList, pressRankItem, isLandscape = false}: ScoreListProps) {
  const renderItem: ListRenderItem<RankEntry> = useCallback(
    ({item, index}) => <ScoreRow entry={item} place={index + 1} {...{isLandscape, pressRankItem}} />,
    [isLandscape, pressRankItem],
  );
  // Must equal the real height of a row, since getItemLayout computes positions from it without
  // measuring: the row at index 10 starts at 10 * length.
  const length = rowHeight(isLandscape);
  return (
    <FlatList
      {...boardWindow}
      style={listWidth(isLandscape)}
      data={scoreList}
      keyExtractor={(_, index) => String(index)}
      getItemLayout={(_, index) => ({length, index, offset: index * length})}
      renderItem={renderItem}
      ListFooterComponent={
        <ListFoot
          isLandscape={isLandscape}
          isEmpty={!scoreList.length}
          text={scoreList.length ? Strings.challenge_show_top_100 : Strings.challenge_no_score_list}
        />
      }
    />
  );
});
