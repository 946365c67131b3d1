import type {ComponentType} from 'react';
import {lazyView} from '#/component/lazyView';
import type {CommonPopUpType} from '#/data/DataType';
import type {PopupViewProps} from '#/data/types/popup';
import {Activity} from './Acticity';
import {ChallengeRegister} from './ChallengeRegister';
import {ChallengeRewardPopUp} from './ChallengeRewardPop';
import {ChapterTest} from './ChapterTest';
import {ChooseChapter} from './ChooseChapter';
import {CommonPop} from './CommonPop';
import {CommonRewardAnim} from './CommonRewardAnim';
import {ContentIsMaking} from './ContentIsMaking';
import {DemoCourse} from './DemoCourse';
import {DressRegister} from './DressRegister';
import {DressRewardAnim} from './DressRewardAnim';
import {NetworkError} from './NetworkError';
import {NetworkSetting} from './NetworkSetting';
import {NotificationSetting} from './NotificationSetting';
import {OpenFreeTrialReport} from './OpenFreeTrialReport';
import {ParticipateQsnnaire} from './ParticipateQsnnaire';
import {Questionnaire} from './Questionnaire';
import {RegisterReward} from './RegisterReward';
import {RestorePop} from './restore-pop';
import {Shipping} from './Shipping';
import {SignRewardAnim} from './SignRewardAnim';
import {SummerArenaTeammateNotification} from './SummerArenaTeammateNotification';
import {TxServiceAttention} from './TxServiceAttention';
import {UnlockGameNewMode} from './UnlockGameNewMode';
import {Update} from './Update';
import {UpdateProgress} from './UpdateProgress';
import {VideoRegister} from './VideoRegister';

/** The view of each popup type: `Shipping: lazyView(() => Shipping)`. */
export const popupViews: {[Type in CommonPopUpType]: ComponentType<PopupViewProps<Type>>} = {
  Activity: lazyView(() => Activity),
  ChallengeRegister: lazyView(() => ChallengeRegister),
  ChallengeRewardPop: lazyView(() => ChallengeRewardPopUp),
  ChapterTest: lazyView(() => ChapterTest),
  ChooseChapter: lazyView(() => ChooseChapter),
  CommonPop: lazyView(() => CommonPop),
  CommonRewardAnim: lazyView(() => CommonRewardAnim),
  ContentIsMaking: lazyView(() => ContentIsMaking),
  DemoCourse: lazyView(() => DemoCourse),
  DressRegister: lazyView(() => DressRegister),
  DressRewardAnim: lazyView(() => DressRewardAnim),
  NetworkError: lazyView(() => NetworkError),
  NetworkSetting: lazyView(() => NetworkSetting),
  NotificationSetting: lazyView(() => NotificationSetting),
  OpenFreeTrialReport: lazyView(() => OpenFreeTrialReport),
  ParticipateQsnnaire: lazyView(() => ParticipateQsnnaire),
  Questionnaire: lazyView(() => Questionnaire),
  RegisterReward: lazyView(() => RegisterReward),
  RestorePop: lazyView(() => RestorePop),
  Shipping: lazyView(() => Shipping),
  SignRewardAnim: lazyView(() => SignRewardAnim),
  SummerArenaTeammateNotification: lazyView(() => SummerArenaTeammateNotification),
  TxServiceAttention: lazyView(() => TxServiceAttention),
  UnlockGameNewMode: lazyView(() => UnlockGameNewMode),
  force_update: lazyView(() => Update),
  not_force_update: lazyView(() => Update),
  UpdateProgress: lazyView(() => UpdateProgress),
  VideoRegister: lazyView(() => VideoRegister),
};
