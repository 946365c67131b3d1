/*
 * Holds the dialogs' pages and the one screen that shows them. The route's type picks the page
 * from the map, and its data and callback become the page's props. Without a page, or when the
 * page throws, the screen closes itself, so a bad link or a broken dialog doesn't leave the user
 * stuck on it.
 */
import React, {useEffect, type ComponentType} from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import {lazyView} from '#/component/lazyView';
import type {RouteParams} from '#/data/routes';
import type {DialogParams, DialogProps, DialogType} from '#/data/types/dialogs';
import {useClose} from '#/hooks/useLeave';
import {TourGuideHost} from '#/library/TourGuideHost';
import {Log} from '#/utils/LogUtils';
import {RateThisApp} from '#/pages/rate-this-app';
import {Badge} from './Badge';
import {CourseTrialReportEntry} from './CourseTrialReportEntry';
import {DiskSpaceWarn} from './DiskSpaceWarn';
import {Encourage} from './Encourage';
import {FinishCourseTest} from './FinishCourseTest';
import {LoginWall} from './LoginWall';
import {MallTourGuideAuxiliary} from './MallTourGuideAuxiliary';
import {NewUserTourGuideAuxiliary} from './NewUserTourGuideAuxiliary';
import {OfficialAccount} from './OfficialAccount';
import {OverwriteUnitTestWarning} from './OverwriteUnitTestWarning';
import {QRCode} from './QRCode';
import {RecentStudyRule} from './RecentStudyRule';
import {ConfirmParentSkip, SkipUnitWarning} from './SkipUnitWarning';
import {SpringFestival2025} from './SpringFestival2025';
import {TourGuideAuxiliary} from './TourGuideAuxiliary';
import {VolumeWarning} from './VolumeWarning';
import {Welcome} from './Welcome';

/** Maps the type of a dialog to its page, which loads when it opens. */
export const dialogs: {[Type in DialogType]: ComponentType<DialogProps<Type>>} = {
  Badge: lazyView(() => Badge),
  ConfirmParentSkip: lazyView(() => ConfirmParentSkip),
  CourseTrialReportEntry: lazyView(() => CourseTrialReportEntry),
  DiskSpaceWarn: lazyView(() => DiskSpaceWarn),
  Encourage: lazyView(() => Encourage),
  FinishCourseTest: lazyView(() => FinishCourseTest),
  LoginWall: lazyView(() => LoginWall),
  MallTourGuideAuxiliary: lazyView(() => MallTourGuideAuxiliary),
  NewUserTourGuideAuxiliary: lazyView(() => NewUserTourGuideAuxiliary),
  OfficialAccount: lazyView(() => OfficialAccount),
  OverwriteUnitTestWarning: lazyView(() => OverwriteUnitTestWarning),
  QRCode: lazyView(() => QRCode),
  RateThisApp: lazyView(() => RateThisApp),
  RecentStudyRule: lazyView(() => RecentStudyRule),
  SkipUnitWarning: lazyView(() => SkipUnitWarning),
  SpringFestival2025: lazyView(() => SpringFestival2025),
  TourGuideAuxiliary: lazyView(() => TourGuideAuxiliary),
  VolumeWarning: lazyView(() => VolumeWarning),
  Welcome: lazyView(() => Welcome),
};

/** Shows a dialog's page over the screen that opened it. Closes itself if the page is missing or fails. */
export function DialogScreen() {
  // A link can open the route with any parameters, or none.
  const {type, data, callback}: Partial<DialogParams> = useRoute<RouteProp<RouteParams, 'dialog'>>().params ?? {};
  const close = useClose();
  // hasOwn keeps out names such as 'toString', which plain objects inherit and which a link could
  // send. The cast is needed because the compiler can't tie the type to its data here.
  const Page =
    type && Object.hasOwn(dialogs, type) ? (dialogs[type] as ComponentType<{callback?: unknown}>) : undefined;

  // Closing changes the navigation state, so it waits for an effect instead of happening during
  // the render. Until then the screen is empty.
  useEffect(() => {
    if (Page) return;
    Log.w(`No such dialog : ${type}`);
    close();
  }, [Page, type, close]);

  // The callback stands after the data, so it wins over a field of that name in there. Anything
  // but a function, such as text from a link, becomes undefined. If the data changes but the type
  // doesn't, the key stays the same and the page keeps its state.
  return (
    Page && (
      // Remounts when the type changes: one dialog may open the next in its own place.
      <ErrorBoundary key={type} onError={close}>
        <TourGuideHost>
          <Page {...data} callback={typeof callback === 'function' ? callback : undefined} />
        </TourGuideHost>
      </ErrorBoundary>
    )
  );
}
