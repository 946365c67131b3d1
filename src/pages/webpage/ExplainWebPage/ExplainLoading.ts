import {Config} from '#/common/Config';
import {CocosLoadingStyle} from '#/data/DataType';
import {ProgressType} from '#/data/Enumerations';
import {GameLoadManager} from '#/managers/GameLoadManager';
import {GameManager} from '#/managers/GameManager';
import {ToastManager} from '#/managers/ToastManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readPageMessage} from '#/utils/readPageMessage';

interface Page {
  reload(): void;
  leave(): void;
  isInFront(): boolean;
}

/** Percent by which the bar advances automatically at each tick. */
const AUTO_STEP = 4;

const setProgress = (progress: number) =>
  GameManager.getInstance().handleLoadGameProgress(progress, ProgressType.LoadingCocos);

/** Controls the loading view over the page from the progress that the page reports. */
export class ExplainLoading {
  private loadingTimer?: ReturnType<typeof setInterval>;
  private isAsking = false;

  constructor(private readonly page: Page) {}

  start() {
    const games = GameManager.getInstance();
    // Otherwise the bar would get no progress after a game with a small loading view.
    games.setLoadingType(CocosLoadingStyle.GameLoading);
    games.handleGameLoadShow();
    // Views read it when they are shown, so it applies from the first retry on.
    GameLoadManager.getInstance().setAutoUpdateProgress(AUTO_STEP);
    this.startTimeout();
  }

  /** Also closes the popup, which belongs to this page. */
  end() {
    clearInterval(this.loadingTimer);
    if (this.isAsking) WarnPopupManager.getInstance().dismiss();
    this.isAsking = false;
  }

  onMessage(text: string) {
    const message = readPageMessage(text);
    if (message.type === 'loadingProgress') setProgress(Number(message.progress) || 0);
    if (message.type === 'onLoadSuccess') {
      clearInterval(this.loadingTimer);
      setProgress(1);
      this.hide();
    }
    if (message.type === 'onLoadFailed') this.hide();
  }

  hide() {
    this.isAsking = false;
    GameManager.getInstance().handleGameLoadHide();
  }

  /** An interval, so that it asks again if the back key has closed the question. */
  private startTimeout() {
    clearInterval(this.loadingTimer);
    this.loadingTimer = setInterval(this.ask, Config.TIMEOUT);
  }

  private ask = () => {
    if (!GameLoadManager.getInstance().getVisible() || !this.page.isInFront()) return;
    this.isAsking = true;
    // The loading view's toast about a slow network would cover the question.
    ToastManager.getInstance().hideInstantly();
    WarnPopupManager.getInstance().popupNetworkRetry(Strings.warn_back, this.leave, Strings.warn_retry, this.retry);
  };
  private leave = () => {
    AnalyticsModule.click('AIExplain_Network_Retry_Exit');
    this.isAsking = false;
    GameLoadManager.getInstance().hide();
    this.page.leave();
  };
  private retry = () => {
    AnalyticsModule.click('AIExplain_Network_Retry_Reload');
    this.isAsking = false;
    GameLoadManager.getInstance().show();
    this.page.reload();
    this.startTimeout();
  };
}
