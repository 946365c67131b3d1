import {AnalyticsModule} from '#/service/AnalyticsModule';

export type ReportedPress = {
  /** Properties of the click that is reported before `onPress` runs. */
  sensorsdataparams?: Record<string, unknown>;
  onPress?: () => void;
};

export const pressHandler =
  ({sensorsdataparams, onPress}: ReportedPress) =>
  () => {
    if (sensorsdataparams) AnalyticsModule.appClick(AnalyticsModule.trackEventMapFunction({sensorsdataparams}));
    onPress?.();
  };
