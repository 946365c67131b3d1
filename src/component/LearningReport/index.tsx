/*
 * Runs the learning report from opening to reward. Opening builds the report and looks up the
 * coins, and sharing captures the hidden poster, hands the picture to the share manager and pays
 * when the user comes back. Several of these steps wait, so each takes a note of the opening and
 * the user beforehand and gives up if they no longer match. The payment checks just the user,
 * since it belongs to the shared section even if another report is open by then.
 */
import React, {Component, createRef} from 'react';
import type {View} from 'react-native';
import {CustomizeModal} from '#/component/CustomizeModal';
import {capture} from '#/component/share/capture';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import type {LearningReportView} from '#/managers/LearningReportManager';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {newest} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {Poster, posterSize} from './Poster';
import {Report} from './Report';
import {RewardPopup} from './RewardPopup';
import {reportOf, type SectionReport} from './rules';
import {ShareBar} from './ShareBar';
import {isPaid, payShare, shareCoins} from './sharedSections';
import {Sky} from './Sky';

interface State {
  visible: boolean;
  report?: SectionReport;
  /** Coins for the first share of the section. */
  rewardCoins: number;
  isShared: boolean;
  showRewardsPop: boolean;
}

/** Shows the report of a practice section above any screen. The first share of each section pays coins. */
export class LearningReport extends Component<{visible: boolean}, State> implements LearningReportView {
  /**
   * Counts as shared until a report is loaded, so no coins are offered too early.
   */
  state: State = {visible: this.props.visible, rewardCoins: 0, isShared: true, showRewardsPop: false};

  private poster = createRef<View>();
  /** Increases with each opening and closing, so that an earlier call can detect that it is outdated. */
  private opening = {current: 0};
  /**
   * Blocks a second press while the poster is being captured.
   */
  private isCapturing = false;

  show = async (sectionId: number) => {
    const report = reportOf(KnowledgeManager.getInstance(), sectionId);
    // A section without a report changes nothing, so a report that is already open stays.
    if (!report) return;
    const isLatest = newest(this.opening);
    const isSameUser = DataDB.userStamp();
    // If the lookup fails, the report still opens, with 0 coins.
    const rewardCoins = (await logFailure('The reward for a report', shareCoins)) ?? 0;
    if (!isLatest() || !isSameUser()) return;
    // isPaid is asked after the wait, so a payment made in the meantime counts.
    this.setState({visible: true, report, rewardCoins, isShared: isPaid(sectionId), showRewardsPop: false});
    AnalyticsModule.trackViewScreen('LearningReport', 'LearningReport');
  };

  hide = () => {
    // Outdates a show or a capture that is still waiting, which would otherwise reopen the report
    // or bring up the share sheet.
    this.opening.current++;
    ShareManager.getInstance().dropWaiting();
    this.setState({visible: false, showRewardsPop: false});
  };

  _handleHardBack = () => (this.state.showRewardsPop ? this._hideRewardsPop() : this.hide());
  _hideRewardsPop = () => this.setState({showRewardsPop: false});

  _onPressBottomShare = async () => {
    const {report, rewardCoins} = this.state;
    if (!report || this.isCapturing) return;
    this.isCapturing = true;
    const {current: opening} = this.opening;
    const isSameUser = DataDB.userStamp();
    const viewShotSrc = await logFailure('Capturing a learning report', () => capture(this.poster, posterSize()));
    // Reset before the checks below, because an early return would otherwise leave the share
    // button dead.
    this.isCapturing = false;
    // The report may have been closed in the meantime.
    if (!viewShotSrc || opening !== this.opening.current || !isSameUser()) return;
    ShareManager.getInstance().shareSectionReport(StoreManager.getInstance().getUserInfo(), {
      viewShotSrc,
      // Called when the user returns from the chat app. By then another report can be open or another kid logged in.
      callback: () => isSameUser() && this._shareSuccess(report.sectionId, rewardCoins),
    });
  };

  async _shareSuccess(sectionId: number, coins: number) {
    // Keeps a repeated share from paying again.
    if (isPaid(sectionId)) return;
    // Comes before the payment, so the popup doesn't wait for it. With another report open, the
    // coins are paid without a popup.
    if (this.state.report?.sectionId === sectionId) this.setState({showRewardsPop: true, isShared: true});
    await payShare(sectionId, coins);
  }

  render() {
    const {visible, report, rewardCoins, isShared, showRewardsPop} = this.state;
    if (!report) return null;
    const isChinese = StoreManager.getInstance().isChinese();
    // The key gives each section a new list, which starts at the top. The foot height is 100 with
    // the share bar and 24 without it. The popup comes last so that it covers the rest.
    return (
      <CustomizeModal visible={visible} onRequestClose={this._handleHardBack}>
        <Sky />
        <Report key={report.sectionId} report={report} footHeight={isChinese ? 100 : 24} hide={this.hide} />
        {isChinese && <ShareBar isShared={isShared} coins={rewardCoins} onPress={this._onPressBottomShare} />}
        <Poster ref={this.poster} report={report} />
        {showRewardsPop && <RewardPopup coins={rewardCoins} hide={this._hideRewardsPop} />}
      </CustomizeModal>
    );
  }
}
