import type {AppAlert} from '../../src/data/types/popup';
import {isInstalled} from '../apk';
import {shipping} from '../../content/data/offers/notices';
import type {Handler} from '../Context';
import {isMarkedToday, mark, offered, popupsOfToday} from '../offers';
import {shipOrders} from './gifts';

const noAlerts: AppAlert = {is_signup: false, is_show_extend_course_guide: false, is_discover: false};

export const fields: Record<string, Handler> = {
  popupList(_, context) {
    // A forced update comes every time, or a restart would escape it.
    const due = popupsOfToday(context).filter(
      ({id, popup_type}) => popup_type === 'force_update' || !isMarkedToday(context, `popup:${id}`),
    );
    for (const {id} of due) mark(context, `popup:${id}`);
    const news = shipOrders(context) ? [shipping] : [];
    return [...news, ...due.filter(record => !isInstalled(record, context))];
  },

  specifiedPopup: ({popup_id}: {popup_id?: number}, context) =>
    offered(context).popups?.find(({id}) => id === popup_id),

  appAlert: (_, context) => ({...noAlerts, ...context.session().kid.alerts}),

  setAppAlert({alert_name}: {alert_name?: string}, context) {
    const {kid} = context.session();
    if (!alert_name || !Object.hasOwn(noAlerts, alert_name)) return {status: false};
    kid.alerts = {...kid.alerts, [alert_name]: false};
    return {status: true};
  },
};
