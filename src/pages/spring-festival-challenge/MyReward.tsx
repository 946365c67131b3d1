/*
 * Shows the prizes a player has won for the final rank, with one button that claims them together.
 * The button follows the reward status from the caller, and the claim goes through
 * useCampaignAction, which is given the caller's getCampaignItem. A prize of the zometool type
 * also has a button that opens a QR code, through which the winner passes on a postal address. The
 * two exported variants differ only in the number of cards per row.
 */
import React, {useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {settings} from '../../../common/settings';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import {QrCode} from '#/component/QrCode';
import {H12, H13, H15} from '#/component/StyledText';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {RankRewardStatus, RewardInfoType} from '#/data/Enumerations';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {clickOn, Drawn, OnPicture} from './parts';
import {Popup} from './popup';
import type {WonPrize} from './prizes';
import {useCampaignAction} from './useCampaignAction';

export {RewardList} from './prizes';

interface Props {
  prizes: WonPrize[];
  /**
   * One status for the whole set of prizes, not one for each. When it is missing, the claim button
   * is dimmed and can't be pressed.
   */
  reward?: RankRewardStatus;
  getCampaignItem: () => void;
  close: () => void;
}

/** QR code of the teacher to whom winners send their postal address. */
function TeacherCode({close}: {close: () => void}) {
  const styles = useStyleSheet(makeStyles);
  // The same close serves the modal's own close request and the cross under the card, so either
  // way leads back to the prizes.
  return (
    <CustomizeModal visible onRequestClose={close}>
      <View style={styles.code}>
        <H15 style={styles.codeTitle}>
          {byLang('扫码添加老师，填写收货地址', 'Scan to add the teacher, then give your address')}
        </H15>
        <QrCode value={settings.customerContact} size={scaleSize(180)} />
        <H12 style={styles.codeText}>{byLang('请爸爸妈妈来帮忙', 'Ask your parents to help')}</H12>
      </View>
      <ClosePicture style={styles.codeClose} onPress={close} />
    </CustomizeModal>
  );
}

/** The prizes for the final rank, which are claimed together. */
function Rewards({prizes, reward, getCampaignItem, close, inRow}: Props & {inRow: number}) {
  const styles = useStyleSheet(makeStyles);
  // The code is drawn beside the popup and not in place of it, so the list of prizes is still
  // there when the code is closed.
  const [isCodeShown, setCodeShown] = useState(false);
  const {isClaiming, claim} = useCampaignAction(getCampaignItem);
  // Only this status allows a claim; a missing, already rewarded or other status keeps the button
  // shut.
  const isOpen = reward === RankRewardStatus.reward;
  // Sends no prize id, since the claim covers the full set. There is no local copy to change here:
  // the button's label changes once the caller passes a new status.
  const receiveReward = () => claim({action: 'receive_reward', notice: byLang('奖励领取成功', 'The prizes are yours')});

  // The name is the key, so two prizes in one list must not share it. The address button depends
  // on the prize type alone and stays available whatever the claim status is. The last card of a
  // row drops its right margin: with four in a row that is index 3, since 4 % 4 is 0.
  const renderItem = ({image, name, type}: WonPrize, index: number) => (
    <View key={name} style={[styles.card, (index + 1) % inRow === 0 && styles.last]}>
      <Drawn of={image} />
      <H13 style={styles.name}>{name}</H13>
      {type === RewardInfoType.zometool && (
        <TouchableScale
          activeScale={0.95}
          style={styles.address}
          sensorsdataparams={clickOn('add-address')}
          onPress={() => setCodeShown(true)}
        >
          <H12 style={styles.addressText}>{byLang('填写地址', 'Address')}</H12>
        </TouchableScale>
      )}
    </View>
  );
  // Any status but rewarded gives the claim text, also when there is nothing to claim yet; the
  // dimmed style then tells the difference.
  const label =
    reward === RankRewardStatus.rewarded ? byLang('已领取', 'Received') : byLang('领取奖励', 'Get my prizes');
  // The button is disabled for two reasons but dimmed for only one. During a claim it keeps its
  // full colour and shows a spinner in place of the label.
  return (
    <>
      <Popup
        ground={isHdMode() ? pictures.campaign_rewards_wide : pictures.campaign_task}
        title={byLang('我的奖品', 'My prizes')}
        close={close}
      >
        <View style={styles.cards}>{prizes.map(renderItem)}</View>
        <TouchableScale
          activeScale={0.96}
          disabled={!isOpen || isClaiming}
          style={[styles.claim, !isOpen && styles.closed]}
          onPress={receiveReward}
        >
          <OnPicture of={pictures.campaign_button} style={styles.claimFace}>
            {isClaiming ? <ActivityIndicator color={colors.ink} /> : <HBase style={styles.claimText}>{label}</HBase>}
          </OnPicture>
        </TouchableScale>
      </Popup>
      {isCodeShown && <TeacherCode close={() => setCodeShown(false)} />}
    </>
  );
}

/**
 * A full row takes 470 design units: four cards of 110 and three gaps of 10. The number only
 * removes margins and doesn't force a line break, so it has to match what fits the popup's width.
 */
export const MyReward = (props: Props) => <Rewards {...props} inRow={4} />;
/**
 * Three cards of 110 and two gaps of 10 take 350.
 */
export const MyReward_portrait = (props: Props) => <Rewards {...props} inRow={3} />;

/**
 * The address button hangs 36 below its card and is 30 high, so it starts 6 under the card. The
 * card's bottom margin of 45 leaves another 9 before the next row; a smaller margin would let the
 * button run into it.
 */
const makeStyles = () =>
  StyleSheet.create({
    cards: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginTop: scaleSize(18, 34)},
    card: {
      width: scaleSize(110),
      height: scaleSize(110),
      alignItems: 'center',
      marginRight: scaleSize(10),
      marginBottom: scaleSize(45),
      borderRadius: scaleSize(14),
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(4)}px ${scaleSize(10)}px rgba(90, 10, 20, 0.3)`,
    },
    last: {marginRight: 0},
    name: {marginTop: scaleSize(4), textAlign: 'center', color: colors.ink, lineHeight: scaleSize(17, 19)},
    address: {
      position: 'absolute',
      bottom: scaleSize(-36),
      width: scaleSize(75),
      height: scaleSize(30),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(15),
      backgroundColor: '#fff3b0',
    },
    addressText: {color: '#8f1420'},
    claim: {position: 'absolute', bottom: scaleSize(28, 40)},
    closed: {opacity: 0.6},
    claimFace: {justifyContent: 'center', paddingBottom: scaleSize(5)},
    claimText: {fontSize: scaleSize(19), lineHeight: scaleSize(24), color: colors.ink},
    code: {
      alignItems: 'center',
      gap: scaleSize(14),
      padding: scaleSize(24),
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
    codeTitle: {maxWidth: scaleSize(230), textAlign: 'center', color: colors.ink},
    codeText: {color: colors.mute},
    codeClose: {marginTop: scaleSize(18)},
  });
