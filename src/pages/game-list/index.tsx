import React, {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useRoute} from '@react-navigation/native';
import {isPlainObject, mapValues} from 'es-toolkit';
import Reanimated, {interpolateColor, useAnimatedStyle, useDerivedValue, useSharedValue} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize} from '#/common/ScreenUtils';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {NavHeader, noButton} from '#/component/NavHeader';
import {Pager, type PagerHandle} from '#/component/Pager';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {StoreManager} from '#/managers/StoreManager';
import {gameDetailPage} from '#/pages/game-detail/utils';
import {PageRoot} from '#/pages/PageRoot';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {getViewTag} from '#/utils/getViewTag';
import {cataloguePages, starsOf, type CataloguePage} from './catalogue';
import {CategoryPage} from './CategoryPage';
import {COLOR} from './colours';
import {Header} from './Header';
import {useTabSwitch} from './useTabSwitch';

export * from './animated';
export * from './colours';
export {styles} from './styles';

/** The last theme belongs to the last page; it is never reached in full. */
const LAST_POSITION = 2.999;
const stops = COLOR.map((_, index) => index);

function readStars() {
  const {popup = {}} = StoreManager.getInstance().getAllGames();
  return mapValues(popup, item => starsOf(item, StoreManager.getInstance().getGameData()));
}

type Props = {
  pages: CataloguePage[];
  firstPage: number;
  /** The route's parameters: a new record each time that a link or another screen asks for a page. */
  request: unknown;
  /** -1 for none. */
  askedPage: number;
  isTab: boolean;
};

/** The pages of one grade. While they move, only values of the animation thread change. */
function Catalogue({pages, firstPage, request, askedPage, isTab}: Props) {
  const pager = useRef<PagerHandle>(null);
  const root = useRef<View>(null);
  const current = useRef(firstPage);
  const position = useSharedValue(firstPage);
  const dotPosition = useDerivedValue(() => Math.min(position.get(), LAST_POSITION));
  const {place, moveTo} = useTabSwitch(firstPage);
  const {top} = useSafeAreaInsets();
  const [headerHeight, setHeaderHeight] = useState(top + scaleSize(48, 64));
  const [stars, setStars] = useState(readStars);

  const backgrounds = COLOR.map(({backgroundColor}) => backgroundColor);
  const ground = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(dotPosition.get(), stops, backgrounds),
  }));

  function select(page: number) {
    moveTo(page, current.current);
    current.current = page;
  }
  const answered = useRef(request);
  useEffect(() => {
    if (answered.current === request) return;
    answered.current = request;
    if (askedPage >= 0) pager.current?.setPageWithoutAnimation(askedPage);
  });

  /** The game's page blurs this screen behind itself. */
  const markBackground = useCallback(() => {
    if (root.current) gameDetailPage.backgroundViewTag = getViewTag(root.current);
  }, []);
  useWhileFocused(() => {
    markBackground();
    setStars(readStars());
  }, [markBackground]);

  return (
    <PageRoot
      ref={root}
      background={<Reanimated.View testID="ground" style={[styles.fill, ground]} />}
      titleBar={
        <Header
          position={dotPosition}
          titles={pages.map(({title}) => title)}
          plate={place}
          isTab={isTab}
          onChoose={page => pager.current?.setPage(page)}
          onHeight={setHeaderHeight}
        />
      }
    >
      <Pager ref={pager} initialPage={firstPage} position={position} style={styles.pager} onSelect={select}>
        {pages.map((page, index) => (
          <CategoryPage
            key={index}
            page={page}
            index={index}
            stars={stars}
            headerHeight={headerHeight}
            isTab={isTab}
            beforeOpen={markBackground}
          />
        ))}
      </Pager>
    </PageRoot>
  );
}

/** The games of the kid's grade, a page for each category. Without `isTab` it has a back button. */
export function GameList({isTab = false}: {isTab?: boolean}) {
  const {params} = useRoute();
  const allGames = useAppSelector(({game}) => game.allGames);
  const gradeId = useAppSelector(() => StoreManager.getInstance().getGradeId());
  const pages = useMemo(() => cataloguePages(allGames, gradeId), [allGames, gradeId]);
  const wanted: unknown = isPlainObject(params) ? params.categoryId : undefined;
  const askedPage = pages.findIndex(({categoryId}) => categoryId !== undefined && categoryId === wanted);
  const [opening, setOpening] = useState({gradeId, isFirst: true});
  if (opening.gradeId !== gradeId) setOpening({gradeId, isFirst: false});

  if (pages.every(({sections}) => sections.length === 0)) {
    return (
      <PageRoot
        style={{backgroundColor: COLOR[0]?.backgroundColor}}
        titleBar={
          <NavHeader
            docFlow
            tintColor="white"
            title={byLang('游戏', 'Games')}
            leftIcon={isTab ? noButton : undefined}
          />
        }
      >
        <ListEmptyComponent titleStyle={styles.empty} />
      </PageRoot>
    );
  }
  // Another grade opens on its first page, whatever was asked for before.
  const firstPage = opening.isFirst ? Math.max(0, askedPage) : 0;
  return (
    <Catalogue key={gradeId} pages={pages} firstPage={firstPage} request={params} askedPage={askedPage} isTab={isTab} />
  );
}
export default GameList;

export const GameListTab = () => <GameList isTab />;

const styles = StyleSheet.create({
  fill: {...StyleSheet.absoluteFill},
  pager: {flex: 1},
  empty: {color: 'rgba(255, 255, 255, 0.85)'},
});
