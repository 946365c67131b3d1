import React, {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode, useDimensions} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {useUpdateEffect} from '#/hooks/useUpdateEffect';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {Loading} from '#/component/Loading';
import {useAppSelector} from '#/state/AppStore';
import {logFailure} from '#/utils/logFailure';
import {images} from '../images';
import {useObserved} from '#/common/observable';
import {
  DressSystemMap,
  PageType,
  useIsShowExchangePopState,
  useSelectedDressIndexState,
  useSharedState,
  useShowAreaState,
  useUnReadIdsState,
} from '../Provider';
import {DressItem} from '../views/DressItem';
import {FurnitureItem} from '../views/FurnitureItem';
import type {RenderItem} from '../views/List';
import {PageCarousel} from '../views/PageCarousel';
import {ShowArea} from '../views/ShowArea';
import {Tab} from '../views/Tab';
import {furniturePage} from './furniturePage';
import {outfitsPage} from './outfitsPage';
import {tabLabels} from './tabLabels';
import {furnitureKind, isUnread, outfitKind, type Kind, type Tabs} from './tabs';
import {beginVisit} from './visit';

/** The operations of both pages last as long as the visit. */
function usePages() {
  const state = useSharedState();
  const [pages] = useState(() => {
    const visit = beginVisit(state);
    return {visit, Furniture: furniturePage(visit), Outfits: outfitsPage(visit)};
  });
  useEffect(() => {
    pages.visit.isOpen = true;
    return () => pages.visit.close();
  }, [pages]);
  return pages;
}

type ShopProps<Item> = {
  type: PageType;
  lists: Tabs<Item>;
  kind: Kind<Item>;
  unReadIds: readonly number[];
  renderItem: RenderItem<Item>;
};

/** The categories of a page with their items. */
function Shop<Item extends {id: number}>({type, lists: {data, keys}, kind, unReadIds, renderItem}: ShopProps<Item>) {
  const isLandscape = isHdMode();
  const [showArea] = useShowAreaState();
  const {width} = useDimensions();
  const labels = tabLabels();
  const tabs = keys.map(key => ({
    key,
    label: labels[key] ?? key,
    icon: images.TABS[key]?.source,
    hasRedDot: data[key]!.some(item => isUnread(kind.factsOf(item), unReadIds.includes(item.id))),
  }));
  return (
    <View style={[styles.shop, {backgroundColor: DressSystemMap[type].color.third}]}>
      <Tab type={type} tabs={tabs} width={isLandscape ? width - showArea[0] : width} isLandscape={isLandscape} />
      <PageCarousel
        isLandscape={isLandscape}
        type={type}
        showArea={showArea}
        data={data}
        keys={keys}
        renderItem={renderItem}
      />
    </View>
  );
}

type Props = {
  pageType: PageType;
  /** How often the managers have been refreshed during this visit. */
  refreshes: number;
};

/** One page of the wardrobe: the rabbit, and the shop below or beside it. */
export function DressScreen({pageType, refreshes}: Props) {
  const {visit, ...pages} = usePages();
  const page = pages[pageType];
  const [unReadIds] = useUnReadIdsState();
  // Items are changed in place, so this subscription is what rerenders them.
  useSelectedDressIndexState();
  const furniture = useObserved(visit.furniture);
  const outfits = useObserved(visit.outfits);
  const lists = {Furniture: furniture, Outfits: outfits}[pageType];
  const isOutdated = useObserved(visit.isOutdated);
  const {value: isPreviewing} = useIsShowExchangePopState();
  const isRegisteredUser = useAppSelector(({user}) => Boolean(user.is_registered_user));
  const inUse = useAppSelector(({user}) => (pageType === PageType.Furniture ? user.cur_furniture : user.cur_dress));
  const isLandscape = isHdMode();

  useEffect(() => {
    const enteredAt = Date.now();
    visit.isTouched = false;
    void logFailure('The wardrobe', page.initData);
    return () => {
      visit.endPreview();
      page.unmount(Math.floor((Date.now() - enteredAt) / 1000));
    };
  }, [visit, page]);
  useUpdateEffect(() => visit.isOutdated.set(true), [refreshes]);
  useEffect(() => {
    if (!isOutdated || isPreviewing) return;
    visit.isOutdated.set(false);
    // Items must not change places under the kid's finger.
    if (!visit.isTouched) void logFailure('The wardrobe', page.initData);
  }, [isOutdated, isPreviewing, visit, page]);
  // The choice of another device can arrive during the visit.
  useEffect(() => {
    if (!isPreviewing) page.showInUse();
  }, [inUse, isPreviewing, page]);

  return (
    <View style={[styles.page, isLandscape && styles.row]}>
      <ShowArea pageType={pageType} visit={visit} />
      {!lists?.keys.length && (
        <View style={[styles.shop, {backgroundColor: DressSystemMap[pageType].color.third}]}>
          {refreshes ? <ListEmptyComponent titleStyle={styles.emptyText} /> : lists && <Loading />}
        </View>
      )}
      {pageType === PageType.Furniture && furniture && furniture.keys.length > 0 && (
        <Shop
          key={pageType}
          type={pageType}
          lists={furniture}
          kind={furnitureKind}
          unReadIds={unReadIds.Furniture}
          renderItem={({item, index}) => (
            <FurnitureItem
              item={item}
              index={index}
              onPressFurniture={pages.Furniture.onPressFurniture}
              unReadFurnitureIds={unReadIds.Furniture}
              isLandscape={isLandscape}
            />
          )}
        />
      )}
      {pageType === PageType.Outfits && outfits && outfits.keys.length > 0 && (
        <Shop
          key={pageType}
          type={pageType}
          lists={outfits}
          kind={outfitKind}
          unReadIds={unReadIds.Outfits}
          renderItem={({item, index}) => (
            <DressItem
              item={item}
              index={index}
              onPressDress={pages.Outfits.onPressDress}
              isRegisteredUser={isRegisteredUser}
              unReadDressUpIds={unReadIds.Outfits}
              isLandscape={isLandscape}
            />
          )}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  row: {flexDirection: 'row'},
  shop: {flex: 1},
  emptyText: {color: colors.white},
});
