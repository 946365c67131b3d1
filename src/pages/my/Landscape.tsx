import React, {useState} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {scaleSize_landscape as s, scaleSize_landscape_2x, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {useBanners} from '#/component/Banners';
import {Meadow} from '#/component/Meadow';
import {NavHeader} from '#/component/NavHeader';
import {RedDot} from '#/component/RedDot';
import {HBase} from '#/component/StyledText/HBase';
import {BannerPosition} from '#/data/DataType';
import {useIsTab} from '#/hooks/useIsTab';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {MyMessagePage_landscape} from '#/pages/my_message';
import {PageRoot} from '#/pages/PageRoot';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {jump2ReportList, onJump2ContactUs, onJump2Settings, openInvitation} from './actions';
import {inviteRow, useGiftRows} from './useRows';
import {ButtonRow} from './views/ButtonRow';
import {MyAccount} from './views/MyAccount';

type Key = 'Account' | 'Messages' | 'Report' | 'Invite' | 'ContactUs' | 'Settings';

function useButtons() {
  const invitations = useBanners(BannerPosition.HdInvite);
  return {
    Account: {image: pictures.my_account, title: byLang('账号', 'Account')},
    Messages: {image: pictures.my_messages, title: Strings.my_message},
    Report: {image: pictures.my_report, title: Strings.growing_my_report, open: jump2ReportList},
    Invite: {
      image: pictures.my_invitation,
      title: byLang('邀请有礼', 'Invitation gifts'),
      open: () => openInvitation(invitations),
    },
    ContactUs: {image: pictures.my_contact, title: Strings.contact_us, open: onJump2ContactUs},
    Settings: {image: pictures.my_settings, title: Strings.settings, open: onJump2Settings},
  } satisfies Record<Key, {image: typeof pictures.my_account; title: string; open?: () => void}>;
}

type ButtonProps = {
  selected: boolean;
  func: () => void;
  image: (typeof pictures)['my_account'];
  title: string;
  isShowDot?: boolean;
};

function ColumnButton({selected, func, image, title, isShowDot}: ButtonProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableOpacity
      accessibilityRole="tab"
      aria-selected={selected}
      activeOpacity={0.99}
      style={[styles.button, selected && styles.selected]}
      onPress={func}
    >
      <View>
        <Image source={image.source} style={styles.picture} />
        {isShowDot && <RedDot size={12} offset={-2} />}
      </View>
      <HBase numberOfLines={1} style={styles.title}>
        {title}
      </HBase>
    </TouchableOpacity>
  );
}

/** A column of buttons: the first two fill the pane beside it, the others open a page. */
export function MyPageView_landscape() {
  const styles = useStyleSheet(makeStyles);
  const isTab = useIsTab();
  const hasNewMessages = useAppSelector(({user}) => user.hasNewUnreadPushMsg);
  const buttons = useButtons();
  const gifts = useGiftRows();
  const [pane, setPane] = useState<'Account' | 'Messages'>('Account');
  // The button whose page is open, until the user returns.
  const [opened, setOpened] = useState<Key>();
  useWhileFocused(() => setOpened(undefined), []);

  function press(key: Key) {
    const isPane = key === 'Account' || key === 'Messages';
    if (isPane) setPane(key);
    setOpened(isPane ? undefined : key);
    if (!isPane) buttons[key].open();
  }
  return (
    <PageRoot titleBar={null} style={styles.page}>
      <View style={styles.column}>
        {!isTab && <NavHeader docFlow tintColor="black" />}
        <View accessibilityRole="tablist" style={styles.buttons}>
          {(Object.keys(buttons) as Key[]).map(key => (
            <ColumnButton
              key={key}
              {...buttons[key]}
              selected={key === (opened ?? pane)}
              isShowDot={key === 'Messages' && hasNewMessages}
              func={() => press(key)}
            />
          ))}
        </View>
      </View>
      <View style={[styles.pane, pane === 'Account' && styles.sky]}>
        {pane === 'Messages' ? (
          <MyMessagePage_landscape />
        ) : (
          <>
            <Meadow column={0} />
            <MyAccount>
              <View style={styles.rows}>
                {[inviteRow(), ...gifts].map(row => (
                  <ButtonRow key={row.text} {...row} marginBottom={10} />
                ))}
              </View>
            </MyAccount>
          </>
        )}
      </View>
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flexDirection: 'row', backgroundColor: colors.paper},
    column: {width: scaleSize_landscape_2x(145), backgroundColor: colors.white},
    buttons: {paddingTop: s(16)},
    button: {height: s(84), flexDirection: 'row', alignItems: 'center', paddingLeft: s(36), paddingRight: s(12)},
    selected: {backgroundColor: '#dbf2ff'},
    picture: {width: s(40), height: s(40)},
    title: {flexShrink: 1, marginLeft: s(16), color: '#495061', fontSize: s(20)},
    pane: {flex: 1},
    sky: {backgroundColor: colors.morning},
    rows: {width: scaleSize_landscape_2x(318), marginTop: scaleSize_landscape_2x(24)},
  });
