import React from 'react';
import {CustomizeModal} from '#/component/CustomizeModal';
import {TrialReportNotice} from '#/component/TrialReportNotice';
import type {PopupViewProps} from '#/data/types/popup';
import {readyNavigator} from '#/utils/NavigationUtils';
import {useFirstPress} from '../notice/useFirstPress';

const ignore = () => {};

/** Leads to the report on the trial lessons. The back key does not close it. */
export function OpenFreeTrialReport({data, hide, hideRootPop}: PopupViewProps<'OpenFreeTrialReport'>) {
  const first = useFirstPress();
  return (
    <CustomizeModal animatableVisibility onRequestClose={ignore}>
      <TrialReportNotice
        view={{
          sensorsdataparams: {$element_id: 'open-free-trial-report-pop', $element_content: ''},
          onPress: first(() => {
            hideRootPop();
            readyNavigator()?.navigate('course-trial-report', {lesson_id_list: data?.lessonIds});
          }),
        }}
        close={{
          sensorsdataparams: {$element_id: 'close-free-trial-report-pop', $element_content: ''},
          onPress: first(hide),
        }}
      />
    </CustomizeModal>
  );
}
