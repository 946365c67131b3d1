import {CocosLoadingStyle} from '#/data/DataType';
import {PackId} from '#/data/Enumerations';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {GameManager} from '#/managers/GameManager';
import {openPracticeGame} from '#/managers/PackageManager/practiceGame';
import {downloadPack} from '#/managers/ResourceManager/downloadPack';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {Log} from '#/utils/LogUtils';

const resourceId = PackId.levelEvaluation;

/** Fetches what the test needs, and opens it, also when the page was left. `onEnd` follows in every case. */
export function startTest(gradeId: string, onEnd: () => void) {
  AnalyticsModule.clickEvent({eventName: 'begin_level_evaluation_test', extraDetail: {grade_id: gradeId}});
  const isSameUser = DataDB.userStamp();
  // The test doesn't open if another game has been started since.
  const isLatestStart = GameManager.getInstance().startStamp();

  const failWith = (contentText: string) => (reason: unknown) => {
    const cause = reason instanceof Error ? reason.message : reason;
    AnalyticsModule.trackDebug(JSON.stringify(cause));
    onEnd();
    ToastManager.getInstance().show({contentText, rightImg: Images.GENERAL.RABBIT_CRY});
  };
  function open() {
    if (isSameUser() && isLatestStart()) {
      openPracticeGame({showLevelEvaluation: [gradeId, resourceId]}, CocosLoadingStyle.LevelEvaluation, resourceId);
    }
    onEnd();
  }
  const unpack = () =>
    CocosPackageManager.getInstance().unzipCocosPackage({
      resourceId,
      callbackObj: {onSuccess: open, onError: failWith('资源解压失败')},
    });
  void downloadPack(resourceId, fraction => Log.i('Download of the level evaluation : ', fraction)).then(
    unpack,
    failWith('资源下载失败'),
  );
}
