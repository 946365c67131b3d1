import {tryWrite} from '../../../common/tryWrite';
import {SHOWED_SPRING_FESTIVAL_2025_DIALOG_TODAY as KEY} from '#/common/StorageKeys';
import {isFestivalTime} from '#/data/springFestival';
import {getServerTime} from '#/managers/env/serverClock';
import {DataDB} from '#/service/DataDB';
import {getTodayDateString} from '#/utils/Utils';

const dayOfUser = () => `${DataDB.getCurrentUserKey()} ${getTodayDateString()}`;
/** Also kept in memory: on a full phone the write fails, and the page would reopen each time it is closed. */
let lastShown: string | undefined;

export function noteFestivalShown() {
  lastShown = dayOfUser();
  tryWrite(() => DataDB.setUserItem(KEY, getTodayDateString()));
}

/** True outside the festival too. The festival goes by the server's clock, "today" by the device's. */
export const showedSpringFestival2025DialogToday = {
  get: () =>
    !isFestivalTime(getServerTime()) || lastShown === dayOfUser() || DataDB.getUserItem(KEY) === getTodayDateString(),
};
