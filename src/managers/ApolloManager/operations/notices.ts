import type {PushMessageType} from '#/data/DataType';
import type {AppAlert, PushMessage, ResearchInfo, TeammateNotice} from '#/data/types/popup';
import {EventName} from '#/data/EventNames';
import type {UserState} from '#/data/types/store';
import {EventManager} from '#/managers/EventManager';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {data, orErrorCode, orErrors, type Request, result} from './request';

export const appAlertFields = 'is_signup is_show_extend_course_guide is_discover';

/** Runs `step` on the reply, unless another user has logged in since the request was made. */
export function forSameUser<Value>(request: Request<Value>, step: (value: Value) => void): Request<Value> {
  const isSameUser = DataDB.userStamp();
  return {
    ...request,
    read(answer) {
      const value = request.read(answer);
      if (isSameUser()) step(value);
      return value;
    },
  };
}

const update = (fields: Partial<UserState>) => void store.dispatch(updateUser(fields));

interface Arena {
  player: {teammateNotification: TeammateNotice | null} | null;
  /** In seconds. */
  game: {serverTimestamp: number} | null;
}

export const notices = {
  pushMessageList: () =>
    orErrorCode(
      data<{pushMessageList: {is_alert: boolean; messages: PushMessage[]}}>('{pushMessageList {is_alert messages}}'),
    ),

  /** `is_alert`: messages of other types are still unread. */
  viewPushMessage: (message_type: PushMessageType) =>
    data<{viewPushMessage: {status: boolean; is_alert: boolean}}>(
      'mutation viewPushMessage($message_type: Int!) {viewPushMessage(message_type: $message_type) {status is_alert}}',
      {message_type},
    ),

  appAlert: () =>
    forSameUser(data<{appAlert: AppAlert}>(`{appAlert {${appAlertFields}}}`), reply => {
      if (reply?.appAlert) update({showDiscoverRedDot: reply.appAlert.is_discover});
    }),

  setAppAlert: (alert_name: string) =>
    forSameUser(
      data<{setAppAlert: {status: boolean}}>(
        'mutation setAppAlert($alert_name: String) {setAppAlert(alert_name: $alert_name) {status}}',
        {alert_name},
      ),
      () => EventManager.getInstance().sendEvent(EventName.appAlert),
    ),

  ukResearchInfo: () =>
    orErrors(
      data<{ukResearchInfo: ResearchInfo}>(
        '{ukResearchInfo {is_researched is_rewarded popup_id popup_image banner_id banner_image}}',
      ),
    ),

  // These two share one record of the store; each keeps the other's fields.
  wecomFollowUsInfo: () =>
    forSameUser(result<{wecomFollowUsInfo: {is_followed: boolean}}>('{wecomFollowUsInfo {is_followed}}'), reply => {
      if (reply.data)
        update({weComFollower: {...store.getState().user.weComFollower, ...reply.data.wecomFollowUsInfo}});
    }),

  wecomFollowUsUrl: () =>
    forSameUser(
      result<{wecomFollowUsUrl: {qrcode_url: string; miniprogram_url: string}}>(
        '{wecomFollowUsUrl {qrcode_url miniprogram_url}}',
      ),
      reply => {
        if (reply.data)
          update({weComFollower: {...store.getState().user.weComFollower, ...reply.data.wecomFollowUsUrl}});
      },
    ),

  bindOffiaccountQrCode: () =>
    forSameUser(
      result<{bindOffiaccountQrCode: {qr_code_url: string}}>('{bindOffiaccountQrCode {qr_code_url}}'),
      reply => {
        if (reply.data) update({bindOffiaccountQrCode: reply.data.bindOffiaccountQrCode ?? undefined});
      },
    ),

  /** The newest notice after `client_sync_time`, in seconds. */
  getTeammateNotification: (client_sync_time?: number) =>
    data<{summerArena: Arena}>(
      `query teammateNotification($client_sync_time: Int) {
        summerArena {
          player {
            teammateNotification(client_sync_time: $client_sync_time) {
              srcUid srcSubid srcNickname srcHeadimgurl messageType messageText iconUrl pageUrl
            }
          }
          game {serverTimestamp}
        }
      }`,
      {client_sync_time},
    ),
};
