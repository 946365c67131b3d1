import {GLOBAL} from '#/common/Global';
import {AnalyticsModule} from '#/service/AnalyticsModule';

export const entryPoint = () => ({entry_point: GLOBAL.previousRouteName});

export const recordClick = ($element_id: string) => AnalyticsModule.appClick({$element_id, ...entryPoint()});

/** The action of a control whose press is recorded. */
export const recorded = (element: string, action: () => unknown) => () => {
  recordClick(element);
  action();
};

export const recordRequest = (eventName: string, phone: string) =>
  AnalyticsModule.clickEvent({eventName, eventDetail: `${phone}_`, extraDetail: entryPoint()});
