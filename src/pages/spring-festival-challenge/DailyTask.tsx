/*
 * Shows the popup where a player gets tickets by signing in once a day and by collecting the
 * rewards of friends who helped. The record from the server is copied into local state, the
 * buttons are drawn from that copy, and a granted claim changes the copy at once, so a button
 * closes without waiting for the next fetch. Both kinds of claim run through one
 * useCampaignAction, so a running claim blocks the others. Inviting a friend opens a second sheet
 * that offers two sharing channels.
 */
import React, {useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CustomizeModal} from '#/component/CustomizeModal';
import {Glyph} from '#/component/Glyph';
import {H12, H13, H15} from '#/component/StyledText';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {SignInStatus} from '#/data/Enumerations';
import type {CampaignRecord} from '#/data/types/challenges';
import {Images} from '#/resource/Images';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {clickOn, Drawn, OnPicture} from './parts';
import {Popup} from './popup';
import {shareActivity} from './shareActivity';
import {useCampaignAction} from './useCampaignAction';

/**
 * One slot of the record's share list. A status that is neither 1 nor 2 means nobody has helped
 * there yet, and the slot is drawn as a dashed circle with a plus.
 */
type FriendHelp = CampaignRecord['share'][number];

/** The status can be sent as text. */
const isStatus =
  (status: number) =>
  ({status: sent}: FriendHelp) =>
    Number(sent) === status;
/**
 * The friend has helped and the reward still waits to be claimed. This is the one status that
 * opens a slot's claim button.
 */
export const isHelped = isStatus(1);
/**
 * The reward has been taken. The server can send this status, and getFriendHelp also sets it in
 * the local copy after a granted claim.
 */
const isReceived = isStatus(2);

interface Props {
  /**
   * While this is missing, takeFrom gives an empty friend list and an unsigned state, so the popup
   * can be drawn before the record arrives.
   */
  record?: CampaignRecord;
  /** False after the end, when tickets are of no use. */
  isRunning: boolean;
  /** Fetches the record again. */
  afterSignIn: () => void;
  close: () => void;
}

const helpers = [pictures.campaign_helper_1, pictures.campaign_helper_2, pictures.campaign_helper_3];

/**
 * How the button looks and whether it reacts are set apart: isOpen picks the picture, disabled
 * blocks the press. During a claim an open button therefore keeps its bright face although it
 * can't be pressed.
 */
interface ClaimButton {
  isOpen: boolean;
  label: string;
  disabled: boolean;
  isSpinning: boolean;
  params?: object;
  onPress: () => void;
}
function SmallButton({isOpen, label, disabled, isSpinning, params, onPress}: ClaimButton) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      activeScale={0.94}
      disabled={disabled}
      sensorsdataparams={params as Record<string, unknown>}
      onPress={onPress}
    >
      <OnPicture of={isOpen ? pictures.campaign_button1 : pictures.campaign_button2} style={styles.button}>
        {isSpinning ? (
          <ActivityIndicator size="small" color={colors.ink} />
        ) : (
          <H13 numberOfLines={1} style={styles.buttonText}>
            {label}
          </H13>
        )}
      </OnPicture>
    </TouchableScale>
  );
}

function ShareSheet({close}: {close: () => void}) {
  const styles = useStyleSheet(makeStyles);
  // Returns a press handler for one scene. The promise is dropped with void because the press
  // handler has nothing to wait for; logFailure is given the call together with a name for it.
  const share = (scene: 0 | 1) => () => void logFailure('Sharing the coin challenge', () => shareActivity(scene));
  // The const assertion keeps each scene as the literal 0 or 1. Without it the type would widen to
  // number and share would not accept it.
  const channels = [
    {picture: Images.COMPONENT.WECHAT, name: byLang('微信好友', 'A friend'), scene: 0},
    {picture: Images.COMPONENT.TIMELINE, name: byLang('朋友圈', 'Moments'), scene: 1},
  ] as const;
  // The full-size touchable comes before the sheet, so it lies under it: a tap beside the sheet
  // closes it, a tap on the sheet does not.
  return (
    <CustomizeModal visible onRequestClose={close} style={styles.sheetLayer}>
      <TouchableScale accessibilityLabel={byLang('取消', 'Cancel')} style={StyleSheet.absoluteFill} onPress={close} />
      <View style={styles.sheet}>
        <H15 style={styles.sheetTitle}>{byLang('请好友来助力', 'Ask a friend to help')}</H15>
        <View style={styles.channels}>
          {channels.map(({picture, name, scene}) => (
            <TouchableScale key={scene} activeScale={0.94} style={styles.channel} onPress={share(scene)}>
              <Drawn of={picture} size={60} />
              <H12>{name}</H12>
            </TouchableScale>
          ))}
        </View>
      </View>
    </CustomizeModal>
  );
}

/** The popup's own copy of the record, which a granted claim changes before the next record arrives. */
const takeFrom = (record?: CampaignRecord) => ({
  record,
  friendHelp: record?.share ?? [],
  isSigned: record?.signin === SignInStatus.Signed,
});

/** The ways to get tickets: the daily sign-in, and friends who help on a shared page. */
function Tasks({record, isRunning, afterSignIn, close, granted}: Props & {granted: string}) {
  const styles = useStyleSheet(makeStyles);
  // The copy remembers which record object it was taken from. When another object arrives, the
  // copy is replaced during rendering, and since it then holds that object the check settles after
  // one extra pass. Local marks are lost at that moment, so the caller must pass the same object
  // until a newer record is there. If the record goes missing, the last copy stays.
  const [held, setHeld] = useState(() => takeFrom(record));
  // A friend can help while the popup is open.
  if (record && held.record !== record) setHeld(takeFrom(record));
  const {friendHelp, isSigned} = held;
  /** Number of the friend's button, from 1; 0 for the sign-in, -1 for none. */
  const [pressed, setPressed] = useState(-1);
  const [isSharing, setSharing] = useState(false);
  const {isClaiming, claim} = useCampaignAction(afterSignIn);

  function signIn() {
    setPressed(0);
    claim({
      action: 'signin',
      notice: byLang('签到成功, 挑战券+1', 'Checked in, +1 ticket'),
      // Works on the state at the time of the grant. A newer record may have replaced the copy
      // while the request ran, and spreading the captured one would bring old data back.
      onGranted: () => setHeld(before => ({...before, isSigned: true})),
    });
  }
  // Expects the pressed button's number to be set by the caller, unlike signIn, which sets its
  // own.
  function getFriendHelp(id: number) {
    // Ids are compared as numbers, so "7" and 7 match. Status 2 turns the slot from helped to
    // received, which closes its button but leaves the tally unchanged.
    const receive = (entry: FriendHelp) => (Number(entry.id) === Number(id) ? {...entry, status: 2} : entry);
    claim({
      action: 'receive_share',
      id,
      notice: granted,
      onGranted: () => setHeld(before => ({...before, friendHelp: before.friendHelp.map(receive)})),
    });
  }

  // Counts claimed and unclaimed help alike: statuses 1, 2 and 0 give 2, shown as 2/3 in the
  // heading. With an empty list the heading has no tally.
  const helped = friendHelp.filter(entry => isHelped(entry) || isReceived(entry)).length;
  const got = byLang('已领取', 'Claimed');
  const get = byLang('领取奖励', 'Get it');
  return (
    <>
      <Popup
        ground={isHdMode() ? pictures.campaign_task_wide : pictures.campaign_task}
        title={byLang('赚挑战券', 'Get tickets')}
        close={close}
      >
        {isHdMode() && <H15 style={styles.hint}>{byLang('每张挑战券可以玩一次', 'One ticket, one game')}</H15>}
        <View style={[styles.card, styles.signIn]}>
          <Drawn of={pictures.campaign_ticket} size={44} />
          <View style={styles.texts}>
            <HBase style={styles.heading}>{byLang('签到', 'Check in')}</HBase>
            <H12>{byLang('每天签到，挑战券+1', 'One ticket every day')}</H12>
          </View>
          <SmallButton
            isOpen={isRunning && !isSigned}
            label={isSigned ? byLang('已签到', 'Done') : byLang('签到', 'Check in')}
            disabled={!isRunning || isSigned || isClaiming}
            isSpinning={isClaiming && pressed === 0}
            onPress={signIn}
          />
        </View>
        <View style={[styles.card, styles.friends]}>
          <HBase style={styles.heading}>
            {byLang('好友助力', 'Friends who help')}
            {friendHelp.length > 0 && ` ${helped}/${friendHelp.length}`}
          </HBase>
          <View style={styles.slots}>
            {friendHelp.map((entry, index) => {
              const isThere = isHelped(entry) || isReceived(entry);
              // The picture depends on the slot's position, not on the person. The remainder keeps
              // the index in range: the fourth slot, index 3, gets the first picture again.
              const friend = helpers[index % helpers.length]!;
              return (
                <View key={entry.id} style={styles.slot}>
                  {isThere ? (
                    <Drawn of={friend} size={52} />
                  ) : (
                    <View style={styles.free}>
                      <Glyph name="plus" size={scaleSize(24)} color={colors.line} />
                    </View>
                  )}
                  <SmallButton
                    isOpen={isHelped(entry)}
                    label={isReceived(entry) ? got : get}
                    disabled={!isHelped(entry) || isClaiming}
                    isSpinning={isClaiming && pressed === index + 1}
                    params={clickOn('get-share-reward', index)}
                    onPress={() => {
                      // Shifted by one because 0 stands for the sign-in: the third friend, index
                      // 2, is button 3.
                      setPressed(index + 1);
                      getFriendHelp(entry.id);
                    }}
                  />
                </View>
              );
            })}
          </View>
          <TouchableScale
            activeScale={0.95}
            disabled={!isRunning}
            style={[styles.invite, !isRunning && styles.closed]}
            onPress={() => setSharing(true)}
          >
            <H15 style={styles.inviteText}>{byLang('邀请好友助力', 'Ask a friend')}</H15>
          </TouchableScale>
        </View>
      </Popup>
      {isSharing && <ShareSheet close={() => setSharing(false)} />}
    </>
  );
}

/**
 * Differs from the portrait variant only in the spacing of the Chinese notice. The layout doesn't
 * depend on which one is used, since Tasks and the styles ask isHdMode.
 */
export const DailyTask = (props: Props) => (
  <Tasks {...props} granted={byLang('领取成功, 挑战券 +1', 'Claimed, +1 ticket')} />
);
export const DailyTask_portrait = (props: Props) => (
  <Tasks {...props} granted={byLang('领取成功, 挑战券+1', 'Claimed, +1 ticket')} />
);

/**
 * Shared by the button, the sheet and the task list. The two cards are placed absolutely and don't
 * push each other: the sign-in card starts at 92 and is 70 high, so it ends at 162, and the
 * friends' card starts at 172. The second set of values, 164 and 244, keeps the same gap of 10. A
 * change of height must move the other card too.
 */
const makeStyles = () => {
  const isHd = isHdMode();
  // Half of this is the radius that makes the empty slot a circle. It equals the size of the
  // helper's picture, so the button below doesn't move when a friend takes the slot.
  const free = scaleSize(52);
  return StyleSheet.create({
    card: {position: 'absolute', width: scaleSize(345, 385), borderRadius: scaleSize(16), backgroundColor: '#fff6e2'},
    hint: {marginTop: scaleSize(6), color: colors.white},
    signIn: {
      top: scaleSize(92, 164),
      height: scaleSize(70),
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: scaleSize(14),
    },
    friends: {top: scaleSize(172, 244), height: scaleSize(212), alignItems: 'center', paddingTop: scaleSize(10)},
    texts: {flex: 1, marginLeft: scaleSize(12), gap: scaleSize(3)},
    heading: {fontSize: scaleSize(17), lineHeight: scaleSize(22), color: colors.ink},
    slots: {flexDirection: 'row', gap: scaleSize(22), marginTop: scaleSize(8)},
    slot: {alignItems: 'center', gap: scaleSize(6)},
    free: {
      width: free,
      height: free,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: scaleSize(2),
      borderStyle: 'dashed',
      borderColor: colors.line,
      borderRadius: free / 2,
      backgroundColor: colors.white,
    },
    button: {justifyContent: 'center', paddingBottom: scaleSize(4)},
    buttonText: {color: colors.ink},
    invite: {
      width: scaleSize(220),
      height: scaleSize(42),
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: scaleSize(14),
      borderRadius: scaleSize(21),
      backgroundColor: '#e8392f',
    },
    inviteText: {color: colors.white},
    closed: {opacity: 0.5},
    sheetLayer: {justifyContent: isHd ? 'center' : 'flex-end'},
    sheet: {
      width: isHd ? scaleSize(350) : '100%',
      height: scaleSize(170),
      alignItems: 'center',
      paddingTop: scaleSize(16),
      borderTopLeftRadius: scaleSize(24),
      borderTopRightRadius: scaleSize(24),
      borderBottomLeftRadius: scaleSize(0, 24),
      borderBottomRightRadius: scaleSize(0, 24),
      backgroundColor: colors.white,
    },
    sheetTitle: {color: colors.ink},
    channels: {
      width: '100%',
      height: scaleSize(100, 130),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-evenly',
    },
    channel: {alignItems: 'center', gap: scaleSize(5)},
  });
};
