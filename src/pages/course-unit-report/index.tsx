import React from 'react';
import {StyleSheet} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TextWithFractions} from '#/component/Fraction';
import {HBase} from '#/component/StyledText/HBase';
import type {RouteParams} from '#/data/routes';
import type {CourseTree} from '#/data/types/course';
import {useRequest} from '#/hooks/useRequest';
import {ApolloManager} from '#/managers/ApolloManager';
import {Medal} from '#/pages/course-trial-report/Medal';
import {ReportCards} from '#/pages/course-trial-report/ReportCards';
import {ReportPage} from '#/pages/course-trial-report/ReportPage';
import {lessonsOf} from '#/pages/course-trial-report/rules';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {isWaiting} from '#/utils/isWaiting';

/** The name of the unit that has the report among its lessons. */
function unitName({courses, lessons}: CourseTree, reportId: number) {
  const units = Object.values(courses);
  return units.find(unit => unit?.children.some(({lesson_id}) => lessons[lesson_id]?.report_id === reportId))?.label;
}

const praise = (rating?: string) => {
  if (rating === 'A+') return byLang('太棒了！', 'Brilliant!');
  return rating ? byLang('做得好！', 'Well done!') : byLang('继续加油！', 'Keep going!');
};

/** How the kid did in a unit's lessons. */
export function CourseUnitReport() {
  const styles = useStyleSheet(makeStyles);
  const {params} = useRoute<RouteProp<Partial<RouteParams>, 'course-unit-report'>>();
  const reportId = Number(params?.report_id) || 0;
  const {data, networkStatus, refetch} = useRequest(
    () => ApolloManager.getInstance().courseMulLessonStudyReport(reportId),
    [reportId],
  );
  const name = useAppSelector(state => {
    const tree = selectCourseTree(state);
    return tree && unitName(tree, reportId);
  });

  const report = data ?? undefined;
  const lessons = lessonsOf(report).map(lesson => ({...lesson, points: lesson.points.filter(Boolean)}));
  const hero = (
    <>
      <Medal key={report?.rating} rating={report?.rating} />
      <HBase style={styles.praise}>{praise(report?.rating)}</HBase>
      <TextWithFractions style={styles.name}>{name}</TextWithFractions>
    </>
  );
  return (
    <ReportPage
      world="space"
      title={byLang('单元报告', 'Unit report')}
      isLoading={isWaiting(networkStatus) && !report}
      hero={hero}
    >
      <ReportCards
        report={report}
        lessons={lessons}
        isWaiting={isWaiting(networkStatus)}
        refetch={() => void refetch()}
      />
    </ReportPage>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    praise: {
      marginTop: scaleSize_portrait(6),
      fontSize: scaleSize_portrait(28),
      lineHeight: scaleSize_portrait(36),
      color: colors.white,
    },
    name: {
      maxWidth: scaleSize_portrait(330),
      marginBottom: scaleSize_portrait(12),
      fontSize: scaleSize_portrait(17),
      lineHeight: scaleSize_portrait(25),
      textAlign: 'center',
      color: colors.white,
    },
  });
