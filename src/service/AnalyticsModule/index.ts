import {isNil, omitBy} from 'es-toolkit';
import {askPhone} from '../../../common/askPhone';
import {platform} from '../../../common/platform';
import {NativeUtilsModule} from '../../../modules/NativeUtilsModule';
import {type AnalyticsEvent, ThinkingDataModule} from '../../../modules/ThinkingDataModule';
import {getServerTime} from '#/managers/env/serverClock';
import {maskSecrets} from '#/utils/maskSecrets';
import {logEventToAppsFlyer} from './appsFlyer';
import {type Properties, renameEvent, renameProperties} from './names';
import {trackEventMapFunction} from './trackEventMap';

export {reportRegister, uploadAppActive, uploadCriticalAction} from './adReports';

type Click = {
  eventName: string;
  eventDetail?: unknown;
  /** Overrides the properties of the click. */
  extraDetail?: Properties;
  /** The app's own server gets a copy. */
  needToSyncServer?: boolean;
};
type ServerEvent = Properties & {event: string};
type ServerSender = (events: ServerEvent[]) => Promise<unknown>;
type MaybeText = string | null | undefined;
type SignIn = [
  entryPoint: MaybeText,
  registerMethod: string,
  phoneNumber: MaybeText,
  email: MaybeText,
  isSuccess: boolean,
  failReason?: MaybeText,
];

/** Callers don't wait for the service. Its failures don't go to `Log`, which itself reports through this module. */
const quietly = (call: Promise<unknown> | undefined) =>
  void call?.catch((reason: unknown) => console.warn('AnalyticsModule failed : ', reason));

const describe = (operation: string, name: string, properties: Properties | undefined): AnalyticsEvent => {
  const event = {
    eventName: renameEvent(name),
    properties: {
      ...renameProperties(maskSecrets(properties)),
      client_timestamp: getServerTime(),
    },
  };
  console.log(`AnalyticsModule ${operation} : `, event.eventName, 'eventData : ', event.properties);
  return event;
};
/** Creates a method that sends the event with the caller's properties. */
const named = (eventName: string) => (properties: Properties) => AnalyticsModule.track(eventName, properties);
const send = (event: AnalyticsEvent) => quietly(ThinkingDataModule?.track?.(event));

/** The one way to the analytics service. Callers never wait for an event and never see it fail. */
export class AnalyticsModule {
  /** Events that came before the service was ready. */
  static cacheList: AnalyticsEvent[] = [];
  static _isTDAnalyticsSDKInitialized = false;
  private static serverSender?: ServerSender;

  // ───── Events ─────

  static track(eventName: string, properties?: Properties) {
    quietly(AnalyticsModule.sendOrKeep(eventName, properties));
  }
  private static async sendOrKeep(eventName: string, properties?: Properties) {
    const event = describe('track', eventName, properties);
    if (platform.name === 'android' && !AnalyticsModule._isTDAnalyticsSDKInitialized) {
      // A host without the method starts the service before the app.
      if ((await askPhone(() => NativeUtilsModule?.isTDAnalyticsSDKInitialized?.())) === false) {
        const {timeZone} = Intl.DateTimeFormat().resolvedOptions();
        AnalyticsModule.cacheList.push({...event, time: Date.now(), timeZone});
        return;
      }
      AnalyticsModule._isTDAnalyticsSDKInitialized = true;
    }
    AnalyticsModule.cacheList.splice(0).reverse().forEach(send);
    send(event);
  }
  /** For the developers. */
  static trackDebug(fail_reason: string) {
    AnalyticsModule.track('debug', {fail_reason});
  }
  /** The service keeps it once per device. */
  static trackFirst(eventName: string, properties?: Properties) {
    const event = describe('trackFirst', eventName, properties);
    quietly(ThinkingDataModule?.trackFirst?.(event.eventName, event.properties));
  }
  /** Copies for the app's own server. */
  static sendEventToServer(events: ServerEvent[]) {
    quietly(AnalyticsModule.serverSender?.(maskSecrets(events)));
  }
  /** Called by `FunService`, which uses this module itself. */
  static registerServerSender(sender: ServerSender) {
    AnalyticsModule.serverSender = sender;
  }

  static trackViewScreen(title: string | number, screenName: string | number, extras: Properties = {}) {
    const names = {$title: String(title), $screen_name: String(screenName)};
    AnalyticsModule.track('ta_app_view', {...names, ...omitBy(extras, isNil)});
  }
  static click(elementName: string | number, toServer = false) {
    reportClick({_element_name: String(elementName), '#element_type': 'click'}, toServer);
  }
  static clickEvent({eventName, eventDetail, extraDetail, needToSyncServer}: Click) {
    const click = {$element_name: eventName, $element_type: 'click', $element_content: eventDetail};
    reportClick({...click, ...extraDetail}, needToSyncServer);
  }
  static toggle(elementName: string, content: unknown) {
    reportClick({$element_name: elementName, $element_type: 'toggle', $element_content: content});
  }
  static appClick = named('ta_app_click');

  static enter_section(module_name: string, section_id: number) {
    AnalyticsModule.track('enter_section', {module_name, section_id});
  }
  static enter_problem_set(module_name: string, node_id: number, ps_id: number, ps_id_list: number[]) {
    AnalyticsModule.track('enter_problem_set', {module_name, ps_id, node_id, ps_id_list});
  }
  static finish_problem_set = named('finish_problem_set');
  static quit_problem_set = named('quit_problem_set');
  static change_grade(child_grade: number) {
    AnalyticsModule.track('change_grade', {child_grade});
  }
  static complete_questionnaire = named('questionnaire');
  static feedback(fail_reason: string, _ignored?: unknown) {
    AnalyticsModule.track('feedback', {fail_reason});
  }
  static share(properties: Properties) {
    AnalyticsModule.track('share', properties);
    AnalyticsModule.sendEventToServer([{...properties, event: 'share'}]);
  }
  static switchChapter = named('switchChapter');
  static registerUser(...result: SignIn) {
    reportSignIn('RegisterResult', result);
  }
  static loginUser(...result: SignIn) {
    reportSignIn('LoginResult', result, {phone_number: result[2] ?? ''});
  }

  // ───── Who the events belong to ─────

  static profileSet(properties?: Properties) {
    quietly(ThinkingDataModule?.userSet?.(renameProperties(properties)));
  }
  static profileSetOnce(properties: Properties) {
    quietly(ThinkingDataModule?.userSetOnce?.(properties));
  }
  static login(accountId: string) {
    quietly(ThinkingDataModule?.login?.(accountId));
  }
  /** Every later event carries them. */
  static set_super_properties(properties: Properties) {
    quietly(ThinkingDataModule?.setSuperProperties?.(properties));
  }
  static unset_super_property(name: string) {
    quietly(ThinkingDataModule?.unsetSuperProperty?.(name));
  }
  /** No value when the service fails; the same for the next two. */
  static async getDeviceId() {
    return askPhone(() => ThinkingDataModule?.getDeviceId?.());
  }
  static getAnonymousId() {
    return AnalyticsModule.getDeviceId();
  }
  static async getDistinctId() {
    return askPhone(() => ThinkingDataModule?.getDistinctId?.());
  }

  // ───── Hooks ─────

  static logEventToAppsFlyer = logEventToAppsFlyer;
  static trackEventMapFunction = trackEventMapFunction;
}

function reportClick(properties: Properties, toServer = false) {
  AnalyticsModule.track('_WebClick', properties);
  if (toServer) AnalyticsModule.sendEventToServer([{...properties, event: '_WebClick'}]);
}

function reportSignIn(eventName: string, result: SignIn, more?: Properties) {
  const [entry_point, register_method, phone_number, email, is_success, fail_reason] = result;
  AnalyticsModule.profileSet({phone_number, email});
  const texts = {email: email ?? '', fail_reason: fail_reason ?? ''};
  AnalyticsModule.track(eventName, {register_method, is_success, entry_point, ...texts, ...more});
}
