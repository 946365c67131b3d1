import type {ComponentType} from 'react';
import {lazyView} from '#/component/lazyView';
import type {CommonPopUpType} from '#/data/DataType';
import type {PopupViewProps} from '#/data/types/popup';
import {Activity} from './Acticity';
import {ChapterTest} from './ChapterTest';
import {CommonPop} from './CommonPop';
import {ContentIsMaking} from './ContentIsMaking';
import {DemoCourse} from './DemoCourse';
import {DressRegister} from './DressRegister';
import {NetworkError} from './NetworkError';
import {NetworkSetting} from './NetworkSetting';
import {NotificationSetting} from './NotificationSetting';
import {OpenFreeTrialReport} from './OpenFreeTrialReport';
import {ParticipateQsnnaire} from './ParticipateQsnnaire';
import {Questionnaire} from './Questionnaire';
import {RestorePop} from './restore-pop';
import {Shipping} from './Shipping';
import {TxServiceAttention} from './TxServiceAttention';
import {Update} from './Update';
import {UpdateProgress} from './UpdateProgress';

/** Joins the type of a popup and its view: `Shipping: lazyView(() => Shipping)`. A popup without one counts as closed. */
export const popupViews: {[Type in CommonPopUpType]?: ComponentType<PopupViewProps<Type>>} = {
  Activity: lazyView(() => Activity),
  ChapterTest: lazyView(() => ChapterTest),
  CommonPop: lazyView(() => CommonPop),
  ContentIsMaking: lazyView(() => ContentIsMaking),
  DemoCourse: lazyView(() => DemoCourse),
  DressRegister: lazyView(() => DressRegister),
  NetworkError: lazyView(() => NetworkError),
  NetworkSetting: lazyView(() => NetworkSetting),
  NotificationSetting: lazyView(() => NotificationSetting),
  OpenFreeTrialReport: lazyView(() => OpenFreeTrialReport),
  ParticipateQsnnaire: lazyView(() => ParticipateQsnnaire),
  Questionnaire: lazyView(() => Questionnaire),
  RestorePop: lazyView(() => RestorePop),
  Shipping: lazyView(() => Shipping),
  TxServiceAttention: lazyView(() => TxServiceAttention),
  force_update: lazyView(() => Update),
  not_force_update: lazyView(() => Update),
  UpdateProgress: lazyView(() => UpdateProgress),
};
