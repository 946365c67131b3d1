import {createElement, type ComponentType, type ReactElement} from 'react';
import {isPlainObject, once} from 'es-toolkit';
import {withTimeout} from 'es-toolkit/promise';
import blob from 'react-native-blob-util';
import {Config} from '#/common/Config';
import {LOCAL_CONFIG_ASSETS_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {STORE_SHARE_CONFIG_DATA} from '#/common/StorageKeys';
import {ShareChannelSubtype, ShareChannelType, ShareConfigKey, ShareFrom} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import type {UserInfo} from '#/data/types/account';
import type {
  ChallengePosterData,
  GamePosterData,
  OralCalcPosterData,
  ProblemSetPosterData,
  InvitePosterData,
  PosterProps,
  ShareChannel,
  ShareConfig,
  ShareEntry,
  ShareExtInfo,
  StudyReport,
} from '#/data/types/sharing';
import {ApolloManager} from '#/managers/ApolloManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {TaskManager} from '#/managers/TaskManager';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {storedRecord} from '#/service/storedRecords';
import {newest, versionStringToNumber} from '#/utils';
import {getAssetsPath} from '#/utils/FileUtils';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {owningPage} from '#/utils/NavigationUtils/readyNavigator';
import {formatRemoteString} from '#/utils/Utils';
import {fillChannels, type Fill} from './channels';
import {gameLandingPage} from './gameLanding';

export {ShareChannelSubtype, ShareChannelType, ShareConfigKey, ShareFrom};

/** The share sheet. Its setters can be chained, with `show` as the last call. */
export interface ShareSheet {
  viewShotCallback(path: string): this;
  setExtInfo(extInfo: ShareExtInfo): this;
  setPosterView(poster?: ReactElement): this;
  setShareConfigKey(key: ShareConfigKey): this;
  setIsShowPreview(isShown: boolean): this;
  setShareChannels(channels: ShareChannel[]): this;
  show(): void;
}

export interface PosterViews {
  invite: ComponentType<PosterProps<InvitePosterData>>;
  challenge: ComponentType<PosterProps<ChallengePosterData>>;
  game: ComponentType<PosterProps<GamePosterData>>;
  problemSet: ComponentType<PosterProps<ProblemSetPosterData>>;
  oralCalc: ComponentType<PosterProps<OralCalcPosterData>>;
}

type StoredConfig = {timestamp: number; config: ShareConfig};

/** From this version on the landing page draws a poster for every game. */
const GAME_POSTER_VERSION = '6.13.0';
const REPORT_DAYS = 30;

/** Scenes whose landing page has texts of its own. */
const landingScenes: readonly ShareConfigKey[] = [
  ShareConfigKey.GAME,
  ShareConfigKey.PK_ACHIEVEMENT,
  ShareConfigKey.PK_FRIEND,
];

const kindNames = () => ({
  fun_practice: Strings.growing_practice,
  game: Strings.growing_game,
  mini_course_lesson: Strings.growing_course,
  oral_calculation: Strings.growing_mental,
});

/** Fills the share sheet for a scene, according to the server's configuration. The sheet does the sharing. */
export class ShareManager {
  static readonly getInstance = once(() => new ShareManager());

  shareConfig?: ShareConfig;
  shareConfigVersion = 0;
  viewRef: ShareSheet | null = null;
  /** Set by the component that mounts the sheet. */
  posterViews?: PosterViews;
  private shareCount = 0;
  /** Increases with each press of a share button, and each `dropWaiting`. */
  private press = {current: 0};

  setViewRef(sheet: ShareSheet | null) {
    this.viewRef = sheet;
  }

  // ───── Configuration ─────

  async init() {
    await this.reloadConfig();
  }

  /** Resolves when the stored or the shipped configuration is loaded. The server's replaces it later. */
  async reloadConfig() {
    const stored = storedRecord<StoredConfig>(STORE_SHARE_CONFIG_DATA);
    if (stored.config) this.updateConfig({timestamp: stored.timestamp ?? 0, config: stored.config});
    else await this.readShippedConfig();
    void logFailure('getShareData', () => this.fetchConfig());
  }
  private async readShippedConfig() {
    try {
      const file = getAssetsPath(`${LOCAL_CONFIG_ASSETS_PATH}share_config_${GLOBAL.shortLang}.json`);
      const text: string = await blob.fs.readFile(file, 'utf8');
      this.updateConfig({timestamp: 0, config: JSON.parse(text)});
    } catch (error) {
      Log.w('加载分享配置错误', (error as Error).message);
    }
  }
  private async fetchConfig() {
    const {data} = await FunService.getInstance().getShareData();
    if (isPlainObject(data?.config)) this.updateConfig(data!);
  }

  updateConfig({timestamp, config}: StoredConfig) {
    this.shareConfig = config;
    this.shareConfigVersion = timestamp;
    DataDB.setItem(STORE_SHARE_CONFIG_DATA, JSON.stringify({timestamp, config}));
  }

  /**
   * Returns the scene's entry for the game id, else for the game, else the default one. Without arguments, uses the
   * last game.
   */
  findConfigList(key: ShareConfigKey, gameKey?: string, gameId?: string): ShareEntry | undefined {
    const entries = this.shareConfig?.[key];
    const byDefault = entries?.default;
    if (!entries || !byDefault?.channel?.length) return undefined;
    const ofGame = entries[gameKey || PackageManager.getInstance().getGameKey()];
    const ofMode = entries[gameId || GameManager.getInstance().getGameId()];
    const landing_title = ofMode?.landing_title || ofGame?.landing_title || byDefault.landing_title;
    // A copy, because the title that is set here must not become the entry's own.
    return {...(ofMode ?? ofGame ?? byDefault), landing_title, url: byDefault.channel[0]?.url};
  }

  // ───── Shares ─────

  async getRecentLearningRepot(): Promise<StudyReport | undefined> {
    // Callers keep their share button disabled until this ends.
    const reply = await withTimeout(() => ApolloManager.getInstance().getRecentStudyData(REPORT_DAYS), Config.TIMEOUT);
    const names: Record<string, string> = kindNames();
    const kinds = Object.entries(reply?.recentStudyData ?? {}).filter(([kind]) => kind !== '__typename');
    return kinds.length > 0 ? kinds.map(([kind, count]) => [names[kind] ?? kind, count]) : undefined;
  }

  /**
   * Shows the sheet, unless the scene has no configuration, the study data cannot be loaded, or the user has left the
   * screen or tab or pressed "share" again in the meantime.
   */
  async share(key: ShareConfigKey, userInfo: UserInfo, extInfo: ShareExtInfo = {}) {
    await logFailure(`Sharing ${key}`, () => this.openSheet(key, userInfo, {...extInfo}));
  }
  /** For a view that closes without a change of screen: its sheet does not open any more if it still waits for data. */
  dropWaiting() {
    this.press.current++;
  }

  private async openSheet(key: ShareConfigKey, {openid: _token, ...userInfo}: UserInfo, extInfo: ShareExtInfo) {
    const entry = this.findConfigList(key, extInfo.gameKey, extInfo.gameId);
    if (!entry) return;
    extInfo.shareFrom = key;
    extInfo.shareExpGroup = entry.share_exp_group;
    extInfo.posterImage = entry.image;
    const isSameUser = DataDB.userStamp();
    const isLatest = newest(this.press);
    const page = owningPage();
    extInfo.report = await this.getRecentLearningRepot().catch((error: unknown) => {
      if (isSameUser()) toast(Strings.warn_network_retry);
      throw error;
    });
    if (!isSameUser() || !isLatest() || owningPage() !== page) return;

    const fill: Fill = template => formatRemoteString(template ?? '', userInfo, extInfo);
    if (landingScenes.includes(key)) {
      extInfo.title = fill(entry.landing_title);
      extInfo.subtitle = fill(entry.landing_subtitle);
      extInfo.image = fill(entry.landing_image);
      extInfo.description = fill(entry.landing_description);
    }
    let channels = fillChannels(entry, extInfo, userInfo.subid, fill);

    const hasGamePoster =
      key === ShareConfigKey.GAME &&
      versionStringToNumber(GLOBAL.appVersion) >= versionStringToNumber(GAME_POSTER_VERSION);
    if (hasGamePoster) channels = channels.map(channel => ({...channel, subtype: ShareChannelSubtype.POSTER}));
    const poster = hasGamePoster || !entry.is_all_link ? this.getPosterView(entry, key, userInfo, extInfo) : undefined;
    const isPreviewed = Boolean(entry.is_preview && !entry.is_all_link);

    const sheet = this.viewRef
      ?.setExtInfo(extInfo)
      .setPosterView(poster)
      .setShareConfigKey(key)
      .setIsShowPreview(isPreviewed)
      .setShareChannels(channels);
    // Set again, because the sheet may have closed or got another picture while the study data were loading.
    if (key === ShareConfigKey.STUDY_REPORT) sheet?.viewShotCallback(extInfo.viewShotSrc ?? '');
    sheet?.show();
  }

  /** Each share gets a poster of its own, since a poster captures itself only once. */
  getPosterView(
    entry: ShareEntry,
    key: ShareConfigKey,
    userInfo: Omit<UserInfo, 'openid'>,
    extInfo: ShareExtInfo,
  ): ReactElement | undefined {
    const {posterViews: views, viewRef: sheet} = this;
    if (!views || !sheet) return undefined;
    const common = {
      key: ++this.shareCount,
      viewShotCallback: (path: string) => void sheet.viewShotCallback(path),
    };
    const posterBgUrl = formatRemoteString(`${Config.CDN_URL}${entry.image ?? ''}`, userInfo, extInfo);
    switch (key) {
      case ShareConfigKey.CHALLENGE_ACHIEVEMENT:
      case ShareConfigKey.CHALLENGE_FRIEND:
      case ShareConfigKey.CHALLENGE_RECOVER: {
        const {avatar, posterTitle: title, shareChannel, challengeId, challenge} = extInfo;
        const data = {shareConfigKey: key, avatar, title, shareChannel, challengeId, challenge, posterBgUrl};
        return createElement(views.challenge, {...common, data});
      }
      case ShareConfigKey.MY_FRIEND: {
        const data = {shareConfigKey: key, problemSets: extInfo.problemSets, posterBgUrl};
        return createElement(views.invite, {...common, data});
      }
      case ShareConfigKey.PROBLEM_SET: {
        const data = {...extInfo, shareConfigKey: key, posterBgUrl} as unknown as ProblemSetPosterData;
        return createElement(views.problemSet, {...common, data});
      }
      case ShareConfigKey.ORAL_CALC: {
        const data = {...extInfo, shareConfigKey: key, posterBgUrl} as unknown as OralCalcPosterData;
        return createElement(views.oralCalc, {...common, data});
      }
      case ShareConfigKey.GAME:
        return createElement(views.game, {...common, data: {uri: gameLandingPage(userInfo, extInfo)}});
      default:
        return undefined;
    }
  }

  /** Sets the report's picture before the sheet opens. */
  shareSectionReport(userInfo: UserInfo, extInfo: ShareExtInfo) {
    this.viewRef?.viewShotCallback(extInfo.viewShotSrc ?? '');
    void this.share(ShareConfigKey.STUDY_REPORT, userInfo, extInfo);
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, () => ShareManager.getInstance().init(), {
  debugName: 'ShareManager',
});
