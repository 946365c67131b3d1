import React, {useState} from 'react';
import {StyleSheet, TextInput, View} from 'react-native';
import {appFont} from '#/common/appFont';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {Meadow} from '#/component/Meadow';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {SolidButton} from '#/component/SolidButton';
import {HBase} from '#/component/StyledText/HBase';
import {useLeave} from '#/hooks/useLeave';
import {ApolloManager} from '#/managers/ApolloManager';
import {toast} from '#/managers/ToastManager';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {changeUserName, updateUser} from '#/state/actions/UserActions';
import {useAppSelector} from '#/state/AppStore';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {ApolloErrorUtils} from '#/utils/ApolloErrorUtils';
import {changeKid} from '#/utils/changeKid';
import {isNameTooLong, nameMaxLength} from '#/utils/nameLength';

const report = (eventDetail: string) => AnalyticsModule.clickEvent({eventName: 'UserName_Save', eventDetail});

/** Changes the current kid's name. */
export function UserNamePageContainer() {
  const [userName, setUserName] = useState(useAppSelector(({user}) => user.user_name) ?? '');
  const [warning, setWarning] = useState('');
  const leave = useLeave();
  const styles = useStyleSheet(makeStyles);

  function onChangeUserName(text: string) {
    setWarning('');
    setUserName(text);
  }

  async function onSaveUserName() {
    if (!userName.trim()) {
      setWarning(Strings.person_warn_tip3);
      return;
    }
    if (isNameTooLong(userName, store.getState().user.user_name)) {
      setWarning(Strings.person_warn_tip1);
      return;
    }
    const isSameUser = DataDB.userStamp();
    try {
      const reply = await ApolloManager.getInstance().setUserInfo({nickname: userName});
      if (!isSameUser()) return;
      if (!reply?.setUserInfo?.status) {
        toast(Strings.person_save_fail);
        return;
      }
      toast(Strings.person_save_success);
      store.dispatch(changeUserName(userName));
      const {kids, subid} = store.getState().user;
      if (kids) store.dispatch(updateUser({kids: changeKid(kids, subid, {nickname: userName})}));
      leave();
      report('success');
    } catch (error) {
      if (!isSameUser()) return;
      toast(Strings.person_save_fail);
      if (ApolloErrorUtils.isBadName(error)) setWarning(Strings.person_warn_tip2);
      report('failed');
    }
  }

  return (
    <PageRoot
      style={styles.page}
      background={<Meadow column={scaleSize(375)} />}
      titleBar={<NavHeader docFlow tintColor="black" title={Strings.person_change_name} />}
    >
      <PageContent contentContainerStyle={styles.column}>
        <View>
          <TextInput
            autoFocus
            accessibilityLabel={Strings.person_write_name}
            placeholder={Strings.person_write_name}
            placeholderTextColor="#949bb0"
            maxLength={nameMaxLength()}
            value={userName}
            style={[styles.field, Boolean(warning) && styles.badField]}
            onChangeText={onChangeUserName}
          />
          <TouchableScale
            accessibilityLabel={byLang('清空', 'Clear')}
            activeScale={0.9}
            style={styles.clear}
            onPress={() => setUserName('')}
          >
            <View style={styles.clearDisc}>
              <Glyph name="close" size={scaleSize(14)} color={colors.white} />
            </View>
          </TouchableScale>
        </View>
        <View accessibilityLiveRegion="polite" style={styles.tipLine}>
          {Boolean(warning) && <Glyph name="warning" size={scaleSize(18)} color={RED} />}
          <HBase style={[styles.tip, Boolean(warning) && styles.badTip]}>{warning || Strings.person_warn_tip1}</HBase>
        </View>
        <View style={styles.save}>
          <SolidButton
            width={scaleSize(275)}
            height={scaleSize(55)}
            offetY={scaleSize(5)}
            foregroundColor={colors.yellow}
            backgroundColor={colors.yellowEdge}
            text={Strings.person_save}
            textStyle={styles.saveText}
            onPress={() => void onSaveUserName()}
          />
        </View>
      </PageContent>
    </PageRoot>
  );
}

const RED = 'rgb(248, 102, 96)';
const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.morning},
    column: {padding: scaleSize(20)},
    field: {
      height: scaleSize(56),
      paddingVertical: 0,
      paddingLeft: scaleSize(18),
      paddingRight: scaleSize(52),
      borderWidth: scaleSize(2),
      borderRadius: scaleSize(16),
      borderColor: colors.mist,
      backgroundColor: colors.white,
      fontFamily: appFont(),
      fontSize: scaleSize(18),
      color: colors.ink,
      // The border shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    badField: {borderColor: RED},
    clear: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      right: 0,
      justifyContent: 'center',
      paddingHorizontal: scaleSize(16),
    },
    clearDisc: {
      width: scaleSize(22),
      height: scaleSize(22),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(11),
      backgroundColor: colors.line,
    },
    tipLine: {
      minHeight: scaleSize(30),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(4),
      paddingLeft: scaleSize(6),
    },
    tip: {fontSize: scaleSize(14), lineHeight: scaleSize(19), color: 'rgb(151, 151, 151)'},
    badTip: {color: RED},
    save: {alignItems: 'center', marginTop: scaleSize(30)},
    saveText: {fontSize: scaleSize(20), color: colors.ink},
  });
