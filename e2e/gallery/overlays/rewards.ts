/*
 * Makes cases for rewards and registrations, all shown by the shared popup manager. Variants of
 * one popup differ in a few arguments, and toasts stand in for the callbacks.
 */
import {CommonPopUpSubType, CommonRewardBtnType} from '#/data/DataType';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';
import type {Cases} from './Case';

/**
 * Looked up on each call, so loading this module does not create the manager.
 */
const queue = () => RootPopUpManager.getInstance();
const say = (contentText: string) => () => ToastManager.getInstance().show({contentText});

/**
 * Returns the case itself, so the texts are chosen by language on opening. Only the button's type
 * and text vary; the title, picture and callback are the same for all four.
 */
const commonReward = (btnType: CommonRewardBtnType, zh: string, en: string) => () =>
  queue().showCommonRewardPop(CommonPopUpSubType.Challenge, {
    title: byLang('领奖啦', 'Your prize'),
    subtitle: byLang('恭喜获得第3名', 'You came third'),
    img: Images.COMPONENT.COIN.source,
    btnText: byLang(zh, en),
    btnType,
    cb: say('cb'),
  });

/**
 * The two `SignRewardAnim` cases have the same 10 coins and differ only in the day: 3 for the
 * coins, 2 for the gift. `JumpToStroe` has to be spelled as in `CommonRewardBtnType`.
 */
export const rewards: Cases = {
  'SignRewardAnim, coins': () => queue().showSignRewardAnim({coins: 10, day: 3}),
  'SignRewardAnim, gift': () => queue().showSignRewardAnim({coins: 10, day: 2}),
  'DressRewardAnim, outfit': () => queue().showDressRewardAnim({dressId: '1002', coins: 0, callback: say('callback')}),
  'DressRewardAnim, coins': () => queue().showDressRewardAnim({dressId: '', coins: 30, callback: say('callback')}),
  'CommonRewardAnim, hide': commonReward('Hide', '太好了', 'Great'),
  'CommonRewardAnim, wardrobe': commonReward('JumpToStroe', '去换装', 'Dress up'),
  'CommonRewardAnim, home': commonReward('JumpToHome', '回首页', 'Home'),
  'CommonRewardAnim, tasks': commonReward('MissionCenter', '去做任务', 'To the tasks'),
  // The two flags give three cases: page and film differ in `isLandscape`, page and done in
  // `isRegister`.
  ChallengeRegister: () => queue().showChallengeRegister(),
  'VideoRegister, page': () => queue().showVideoRegister({isLandscape: false, isRegister: true}),
  'VideoRegister, film': () => queue().showVideoRegister({isLandscape: true, isRegister: true}),
  'VideoRegister, done': () => queue().showVideoRegister({isLandscape: false, isRegister: false}),
  RegisterReward: () => queue().showRegisterDressReward(),
};
