import React from 'react';
import {NetworkStatus} from '@apollo/client';
import {useRequest} from '#/hooks/useRequest';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {CardList} from '#/pages/basic-intelligent-explanation/CardList';
import {loadFavorites} from '#/pages/basic-intelligent-explanation/favorites';
import {EmptyList, ListBody} from '#/pages/basic-intelligent-explanation/ListBody';
import {Shell, useScroll} from '#/pages/intelligent-explanation/Shell';
import {useExplain} from '#/pages/intelligent-explanation/useExplain';
import {byLang} from '#/utils';

/** The formulas with a star. One that loses it stays until the list is loaded again, so that a slip can be undone. */
export function FavoriteIntelligentExplanation() {
  const {data, networkStatus, refetch} = useRequest(loadFavorites, []);
  // An explanation that was opened from here has a star too.
  useWhileFocused(() => void refetch(), [refetch]);
  const {offset, onScroll} = useScroll();
  const {isBusy, setBusy, explain} = useExplain();
  return (
    <Shell title={byLang('我的收藏', 'Favourites')} offset={offset} isBusy={isBusy}>
      {/* The former list stays while a new one is on its way. */}
      <ListBody networkStatus={data === undefined ? networkStatus : NetworkStatus.ready} refetch={refetch}>
        <CardList
          topics={[{texts: (data ?? []).map(text => ({text}))}]}
          onScroll={onScroll}
          onPress={explain}
          setBusy={setBusy}
          empty={
            <EmptyList
              text={byLang('点亮算式旁的星星，就能在这里找到它', 'Tap the star by a calculation to keep it here')}
            />
          }
        />
      </ListBody>
    </Shell>
  );
}
