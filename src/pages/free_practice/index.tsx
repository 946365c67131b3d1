import React, {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {useSharedValue, type SharedValue} from 'react-native-reanimated';
import {useHdMode} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import type {RouteParams} from '#/data/routes';
import type {ChapterInfo} from '#/data/types/practice';
import {useIsTab} from '#/hooks/useIsTab';
import {useUpdateEffect} from '#/hooks/useUpdateEffect';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {useGradeInfo} from '#/managers/KnowledgeManager/hooks';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {PageRoot} from '#/pages/PageRoot';
import {useAppSelector} from '#/state/AppStore';
import {ChapterTitleList, type ChapterTitleListHandle} from './ChapterTitleList';
import {Background, LandscapeHeader, PortraitHeader} from './Header';
import {openingChapter} from './openingChapter';
import {PageView, type PageViewHandle} from './PageView';
import {Tips, type TipsHandle} from './Tips';
import {useSlowBackKey} from './useSlowBackKey';

const NO_CHAPTERS: readonly ChapterInfo[] = [];

type Props = {gradeSemId: string; chapters: readonly ChapterInfo[]; scrollPosition: SharedValue<number>};

/** Titles and pages of one grade and semester. Moving one also moves the other. */
function Chapters({gradeSemId, chapters, scrollPosition}: Props) {
  const {params} = useRoute<RouteProp<RouteParams, 'Catalog'>>();
  const asked = params?.chapterIndex;
  const titles = useRef<ChapterTitleListHandle>(null);
  const pages = useRef<PageViewHandle>(null);
  const [first] = useState(() => openingChapter(chapters, gradeSemId, asked));
  const updateTitleIndex = (index: number) => titles.current?.updateTitleIndex(index);
  const updatePageIndex = (index: number) => pages.current?.setPage(index);

  // A link can ask for a chapter while the page is open.
  useUpdateEffect(() => {
    if (asked === undefined || !chapters[asked]) return;
    updateTitleIndex(asked);
    updatePageIndex(asked);
  }, [params]);

  const shared = {chapters, first, scrollPosition};
  return (
    <>
      <ChapterTitleList {...shared} ref={titles} updatePageIndex={updatePageIndex} />
      <PageView {...shared} ref={pages} gradeSemId={gradeSemId} updateTitleIndex={updateTitleIndex} />
    </>
  );
}

/** The exercises of the kid's grade and semester, chapter by chapter. */
export function FreePracticePage() {
  const isHd = useHdMode();
  const isTab = useIsTab();
  const {params} = useRoute<RouteProp<RouteParams, 'Catalog'>>();
  const tips = useRef<TipsHandle>(null);
  const gradeSemId = useAppSelector(({user}) => user.grade_sem_id) ?? '';
  const chapters = useGradeInfo(gradeSemId)?.children ?? NO_CHAPTERS;
  const scrollPosition = useSharedValue(openingChapter(chapters, gradeSemId, params?.chapterIndex || undefined));
  useSlowBackKey();

  const isMissing = chapters.length === 0;
  useWhileFocused(() => {
    // Before any content has loaded, a missing grade doesn't mean that its content is still being made.
    const hasContent = KnowledgeManager.getInstance().getGradesAndSemesters().length > 0;
    if (isMissing && hasContent) RootPopUpManager.getInstance().showContentIsMaking({});
  }, [isMissing]);

  const hideTips = () => {
    tips.current?.hideTips();
    return false;
  };
  const Header = isHd ? LandscapeHeader : PortraitHeader;
  return (
    <PageRoot
      background={<Background />}
      titleBar={<Header isTab={isTab} />}
      onStartShouldSetResponderCapture={hideTips}
    >
      {isMissing ? (
        <View style={styles.empty}>
          <ListEmptyComponent />
        </View>
      ) : (
        <Chapters key={gradeSemId} gradeSemId={gradeSemId} chapters={chapters} scrollPosition={scrollPosition} />
      )}
      <Tips ref={tips} hasChapters={!isMissing} />
    </PageRoot>
  );
}

const styles = StyleSheet.create({empty: {flex: 1, backgroundColor: colors.white}});
