import React, {Component, type ReactElement} from 'react';
import {AppState, type NativeEventSubscription, Pressable, StyleSheet} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {CustomizeModal} from '#/component/CustomizeModal';
import {Loading} from '#/component/Loading';
import {PauseBelow} from '#/component/PauseBelow';
import {ClosePosterType, ShareChannelSubtype, ShareChannelType, ShareConfigKey} from '#/data/Enumerations';
import type {ShareChannel, ShareExtInfo} from '#/data/types/sharing';
import {useTimeout} from '#/hooks/useTimeout';
import type {ShareSheet} from '#/managers/ShareManager';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {QQService} from '#/service/QQService';
import {UserData} from '#/service/UserData';
import {WeChatService} from '#/service/WeChatService';
import {byLang, newest} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {OrientationUtils} from '#/utils/OrientationUtils';
import {saveToAlbum} from '#/utils/saveToAlbum';
import {qqMessage, weChatPage, weChatPicture} from './messages';
import {rewardProblemSet} from './rewardProblemSet';
import {PosterPreview} from './views/PosterPreview';
import {SharePanel} from './views/SharePanel';

export {ClosePosterType};

interface State {
  visible: boolean;
  /** Path of the captured picture; empty until there is one. */
  viewShotImg: string;
  shareConfigKey: ShareConfigKey;
  showPreview: boolean;
  isLandscape: boolean;
  posterView?: ReactElement;
  shareChannels: ShareChannel[];
}

const toast = (contentText: string, isMissing = false) =>
  ToastManager.getInstance().show({contentText, rightImg: isMissing ? Images.GENERAL.RABBIT : undefined});

/** In ms. Ends the wait for a background, a page or a capture that never comes. */
const POSTER_TIMEOUT = 30_000;

function PosterLoading({giveUp}: {giveUp: () => void}) {
  useTimeout(giveUp, POSTER_TIMEOUT);
  // Lets taps through, so that the backdrop and the preview's button still close the sheet.
  return <Loading pointerEvents="none" />;
}

/**
 * The app's only share sheet. `ShareManager` sets its content and opens it. A share counts as done when the user
 * returns to the app after choosing a chat app.
 */
export class ShareView extends Component<{visible: boolean}, State> implements ShareSheet {
  state: State = {
    visible: this.props.visible,
    viewShotImg: '',
    shareConfigKey: ShareConfigKey.MY_FRIEND,
    showPreview: false,
    isLandscape: false,
    shareChannels: [],
  };

  _extInfo: ShareExtInfo = {};
  /** Kept after the sheet has closed: a share that was started but not counted still counts at a later opening. */
  _selectChannel?: ShareChannelType;
  /** Set only while the sheet is open. */
  _appStateListener?: NativeEventSubscription;
  /** Increases with each press of a channel and each closing, so that an earlier press can detect it is outdated. */
  private press = {current: 0};
  private isSaving = false;

  componentWillUnmount() {
    this.endOpening();
  }
  private endOpening() {
    this._appStateListener?.remove();
    this._appStateListener = undefined;
    this.press.current++;
  }

  // ───── For the manager ─────

  setExtInfo(extInfo: ShareExtInfo) {
    this._extInfo = extInfo;
    return this;
  }
  setPosterView(posterView?: ReactElement) {
    this.setState({posterView});
    return this;
  }
  /** Only the learning report passes its picture before this call. Any other picture belongs to an earlier share. */
  setShareConfigKey(shareConfigKey: ShareConfigKey) {
    this.setState({shareConfigKey});
    if (shareConfigKey !== ShareConfigKey.STUDY_REPORT) this.setState({viewShotImg: ''});
    return this;
  }
  setIsShowPreview(showPreview: boolean) {
    this.setState({showPreview});
    return this;
  }
  setShareChannels(shareChannels: ShareChannel[]) {
    this.setState({shareChannels});
    return this;
  }
  viewShotCallback(viewShotImg: string) {
    this.setState({viewShotImg});
    return this;
  }

  show() {
    this.endOpening();
    this.isSaving = false;
    const listener = AppState.addEventListener('change', this._handleAppStateChange);
    this._appStateListener = listener;
    OrientationUtils.getOrientation((_error, side) => {
      // The sheet has been closed or opened again in the meantime.
      if (this._appStateListener !== listener) return;
      this.setState({visible: true, isLandscape: side === 'LANDSCAPE'}, () =>
        AnalyticsModule.trackViewScreen('分享弹窗', '分享弹窗', {share_from: this.state.shareConfigKey}),
      );
    });
  }

  hide = (reason: ClosePosterType) => {
    if (!this._appStateListener) return;
    this.reportClick(reason);
    this.close();
  };
  private close() {
    this.endOpening();
    this.setState({visible: false, viewShotImg: ''});
  }
  private giveUp = () => {
    this.close();
    toast(Strings.warn_network_retry);
  };

  // ───── Analytics ─────

  private reportClick(detail: string) {
    AnalyticsModule.clickEvent({eventName: 'Poster_Share', eventDetail: `${this.state.shareConfigKey}_${detail}`});
  }
  private reportShare(channel: ShareChannelType | undefined, failReason = '') {
    AnalyticsModule.share({
      share_from: this.state.shareConfigKey,
      share_channel: String(channel),
      share_exp_group: this._extInfo.shareExpGroup,
      share_user_id: UserData.getIdentify(),
      is_success: !failReason,
      fail_reason: failReason,
    });
  }

  // ───── Channels ─────

  /** Resets the channel, which is set again once the chat app is called: leaving the app before that is not a share. */
  private startPress() {
    this._selectChannel = undefined;
    return newest(this.press);
  }
  /** The sheet stays open for another channel. */
  private refuse({channel_type}: ShareChannel, reason: 'Wechat_Not_Install' | 'QQ_Not_Install', text: string) {
    this.reportShare(channel_type, reason);
    this.reportClick(reason);
    toast(text, true);
  }

  /** `scene` 0 is a chat, 1 the timeline. */
  _shareToWechat = (scene: number, channel: ShareChannel) =>
    logFailure('Sharing to WeChat', async () => {
      const isLatest = this.startPress();
      const weChat = WeChatService.getInstance();
      const isInstalled = await weChat.isWXAppInstalled();
      if (!isLatest()) return undefined;
      if (!isInstalled || !GLOBAL.networkState.isConnected) {
        return this.refuse(channel, 'Wechat_Not_Install', byLang('没有安装微信', 'WeChat is not installed'));
      }
      if (channel.subtype === ShareChannelSubtype.POSTER) {
        this._selectChannel = channel.channel_type;
        const {viewShotImg} = this.state;
        return viewShotImg
          ? weChat.shareLocalImage({imageUrl: viewShotImg, scene})
          : weChat.shareImage(weChatPicture(this._extInfo, scene));
      }
      const page = await weChatPage(channel, scene).catch((error: unknown) => {
        if (isLatest()) toast(Strings.warn_network_retry);
        throw error;
      });
      if (!isLatest()) return undefined;
      this._selectChannel = channel.channel_type;
      return weChat.shareWebpage(page);
    });

  /** `target` 0 is a chat, any other value the user's own page. */
  _shareToQQ = (target: number, channel: ShareChannel) =>
    logFailure('Sharing to QQ', async () => {
      const isLatest = this.startPress();
      const isInstalled = await QQService.isQQInstalled();
      if (!isLatest()) return undefined;
      if (!isInstalled) return this.refuse(channel, 'QQ_Not_Install', byLang('没有安装QQ', 'QQ is not installed'));
      this._selectChannel = channel.channel_type;
      const message = qqMessage(channel, this.state.viewShotImg, this._extInfo);
      return target === 0 ? QQService.shareToQQ(message) : QQService.shareToQzone(message);
    });

  /** Runs once per opening: the sheet closes when the picture has been saved, or could not be saved. */
  trySaveToAlbum = async (channel: ShareChannel) => {
    if (this.isSaving) return;
    this.isSaving = true;
    this.startPress();
    this._selectChannel = channel.channel_type;
    await this.savePicToAlbum(this.state.viewShotImg);
  };

  private async savePicToAlbum(path: string) {
    const listener = this._appStateListener;
    const end = (reason: ClosePosterType, text: string) => {
      // The user may have opened another share in the meantime.
      if (this._appStateListener === listener) this.hide(reason);
      toast(text);
    };
    try {
      await saveToAlbum(path);
      end(ClosePosterType.Save_Success_Close, Strings.person_save_success);
    } catch {
      end(ClosePosterType.Save_Failed_Close, Strings.person_save_fail);
    }
  }

  // ───── Counting a share ─────

  /** The replies of the chat apps are not used: returning from one counts as a share. */
  _handleAppStateChange = (state: string) => {
    if (state !== 'active' || !this._selectChannel || this._selectChannel === ShareChannelType.ALBUM) return;
    void logFailure('After a share', this._shareSuccess);
    this._selectChannel = undefined;
  };

  _shareSuccess = async () => {
    const {callback, node_id} = this._extInfo;
    this.hide(ClosePosterType.Share_Success_Close);
    this.reportShare(this._selectChannel);
    if (typeof callback === 'function') void logFailure('The callback of a share', () => callback());
    const isPaid = this.state.shareConfigKey === ShareConfigKey.PROBLEM_SET && (await rewardProblemSet(node_id));
    toast(isPaid ? byLang('领取金币成功', 'You got your coins') : byLang('分享成功', 'Shared'));
  };

  render() {
    const {visible, viewShotImg, shareConfigKey, showPreview, isLandscape, posterView, shareChannels} = this.state;
    const isAwaited = !viewShotImg && shareChannels.some(({subtype}) => subtype === ShareChannelSubtype.POSTER);
    return (
      <CustomizeModal visible={visible} onRequestClose={this.closeByKey} style={styles.layer}>
        <PauseBelow />
        <Pressable accessible={false} style={StyleSheet.absoluteFill} onPress={this.closeByGround} />
        {showPreview && <PosterPreview shareConfigKey={shareConfigKey} imgSrc={viewShotImg} hide={this.hide} />}
        {posterView}
        {isAwaited ? (
          <PosterLoading giveUp={this.giveUp} />
        ) : (
          <SharePanel
            isLandscape={isLandscape}
            showPreview={showPreview}
            shareChannels={shareChannels}
            shareToWechat={this._shareToWechat}
            shareToQQ={this._shareToQQ}
            savePicToAlbum={this.trySaveToAlbum}
            hide={this.hide}
          />
        )}
      </CustomizeModal>
    );
  }
  private closeByKey = () => this.hide(ClosePosterType.Hardware_Close);
  private closeByGround = () => this.hide(ClosePosterType.Blank_Close);
}

const styles = StyleSheet.create({layer: {justifyContent: 'flex-end'}});
