import {AnalyticsModule} from '#/service/AnalyticsModule';

type Extras = Record<string, unknown>;

const withAnswer = (eventName: string) => (answer: string, extraDetail?: Extras) =>
  AnalyticsModule.clickEvent({eventName, eventDetail: `answer: ${answer}`, extraDetail});

/** The click events of the parent gates. */
export const gateClicks = {
  check: withAnswer('PayVerifyView_Check'),
  right: withAnswer('VerifyPageCheck_Right'),
  wrong: withAnswer('VerifyPageCheck_Wrong'),
  close: (extraDetail?: Extras) =>
    AnalyticsModule.clickEvent({eventName: 'PayVerifyView_Close', eventDetail: 'close', extraDetail}),
};
