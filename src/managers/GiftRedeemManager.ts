import {once} from 'es-toolkit';
import {FunService} from '#/service/FunService';

type ActivityInfo = {is_show?: boolean; is_show_history?: boolean};

/** Whether the gift shop and the history of its orders are offered. The answer is kept for the run, for all users. */
export class GiftRedeemManager {
  static readonly getInstance = once(() => new GiftRedeemManager());

  private _activityInfo?: ActivityInfo;

  initRequests() {
    this.initActivityInfo();
  }
  /** In the background. */
  initActivityInfo() {
    void this.fetchActivityInfo();
  }
  /** False when the server has not answered at all. */
  private async fetchActivityInfo() {
    const {data, error} = await FunService.getInstance().getExchangeActivityInfo();
    if (data) this._activityInfo = data;
    return data !== undefined || error !== undefined;
  }

  async getActivityInfo() {
    if (!this._activityInfo && !(await this.fetchActivityInfo())) this.initActivityInfo();
  }

  async checkIsShowEntry() {
    await this.getActivityInfo();
    return Boolean(this._activityInfo?.is_show);
  }
  async checkIsShowHistoryEntry() {
    await this.getActivityInfo();
    return Boolean(this._activityInfo?.is_show_history);
  }
}
