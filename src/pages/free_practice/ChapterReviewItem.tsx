import React from 'react';
import {H12} from '#/component';
import {CocosLoadingStyle} from '#/data/DataType';
import {useChapterReviewTimesInfo} from '#/managers/KnowledgeManager/hooks';
import {openPracticeGame} from '#/managers/PackageManager/practiceGame';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {PracticeCard} from './PracticeCard';

const times = (format: string, count: number) => Strings.formatString(format, count, count === 1 ? '' : 's');

/** How often the kid has reviewed a chapter, and the way to one more review. */
export function ChapterReviewItem({chapterId}: {chapterId: number}) {
  const {today_times, total_times} = useChapterReviewTimesInfo(String(chapterId));

  function jump2ChapterReview() {
    AnalyticsModule.clickEvent({eventName: 'Chapter_Review', eventDetail: String(chapterId)});
    openPracticeGame({showChapterReview: [chapterId]}, CocosLoadingStyle.PracticeLoading);
  }

  return (
    <PracticeCard picture="catalog_review" ground="#e9e4ff" title={Strings.day_review} onPress={jump2ChapterReview}>
      <H12 numberOfLines={1}>
        {times(Strings.today_times, today_times)} · {times(Strings.total_times, total_times)}
      </H12>
    </PracticeCard>
  );
}
