/*
 * Tells in a dialog that a trial report is ready. Both buttons go through leave; the one for
 * viewing also hands it the step that opens the report for the given lessons.
 */
import React from 'react';
import {CustomizeModal} from '#/component/CustomizeModal';
import {TrialReportNotice} from '#/component/TrialReportNotice';
import type {DialogProps} from '#/data/types/dialogs';
import {useLeave} from '#/hooks/useLeave';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readyNavigator} from '#/utils/NavigationUtils';

/** The notice of a ready trial report as a dialog. */
export function CourseTrialReportEntry({freeTrialLessonIds}: DialogProps<'CourseTrialReportEntry'>) {
  const leave = useLeave();
  // If there is no navigator, the click is still logged but nothing opens.
  function openReport() {
    AnalyticsModule.click('enter report');
    readyNavigator()?.navigate('course-trial-report', {lesson_id_list: freeTrialLessonIds});
  }
  return (
    <CustomizeModal animatableVisibility>
      <TrialReportNotice
        delay={500}
        view={{
          sensorsdataparams: {$element_id: 'open-course-trial-report', $element_content: '立即查看'},
          onPress: () => leave(openReport),
        }}
        close={{
          sensorsdataparams: {$element_id: 'close-course-trial-report-pop', $element_content: ''},
          onPress: () => leave(),
        }}
      />
    </CustomizeModal>
  );
}
