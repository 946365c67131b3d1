import React from 'react';
import type {LessonsReport} from '#/data/types/reports';
import {byLang} from '#/utils';
import {Figures} from './Figures';
import {LessonRow} from './LessonRow';
import {PendingCard} from './PendingCard';
import {ReportCard} from './ReportCard';
import type {ReportedLesson} from './rules';

interface Props {
  report?: LessonsReport;
  lessons: ReportedLesson[];
  isWaiting: boolean;
  refetch: () => void;
  isRound?: boolean;
}

/** The figures, once there is a grade, and the lessons. */
export const ReportCards = ({report, lessons, isWaiting, refetch, isRound}: Props) => (
  <>
    {report?.rating ? (
      <ReportCard title={byLang('答题情况', 'How it went')}>
        <Figures report={report} />
      </ReportCard>
    ) : (
      <PendingCard hasReport={Boolean(report)} isWaiting={isWaiting} refetch={refetch} />
    )}
    {lessons.length > 0 && (
      <ReportCard title={byLang('学了什么', 'What you learned')}>
        {lessons.map((lesson, i) => (
          <LessonRow key={i} isRound={isRound} lesson={lesson} />
        ))}
      </ReportCard>
    )}
  </>
);
