import {SHOWED_SPRING_FESTIVAL_2025_DIALOG_TODAY as KEY} from '#/common/StorageKeys';
import {isFestivalTime} from '#/data/springFestival';
import {getServerTime} from '#/managers/env/serverClock';
import {DataDB} from '#/service/DataDB';
import {getTodayDateString} from '#/utils/Utils';

export const noteFestivalShown = () => void DataDB.setUserItem(KEY, getTodayDateString());

/** Also true outside the festival. The festival's dates follow the server's clock, "today" follows the device's. */
export const showedSpringFestival2025DialogToday = {
  get: () => !isFestivalTime(getServerTime()) || DataDB.getUserItem(KEY) === getTodayDateString(),
};
