/*
 * Lists the kids of the account and deletes the one the user picks. A press either explains in a
 * toast why the kid has to stay or opens a dialog. Confirming sends the request under a loading
 * view, and once the server no longer has the kid, it is taken out of the store too. One request
 * runs at a time.
 */
import React, {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Loading} from '#/component/Loading';
import {Meadow} from '#/component/Meadow';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {HBase} from '#/component/StyledText/HBase';
import type {KidEntry} from '#/data/types/account';
import {useBackKey} from '#/hooks/useBackKey';
import {ApolloManager} from '#/managers/ApolloManager';
import {toast} from '#/managers/ToastManager';
import {LeavePop} from '#/pages/grade/views/LeavePop';
import {KidLine} from '#/pages/kids/KidLine';
import {useKids} from '#/pages/kids/useKids';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';

/** Returns why the kid can't be deleted, or undefined if it can. */
function reasonToKeep({isSelected, subid}: KidEntry, count: number) {
  // The order decides which reason is shown: a selected kid with subid 1 gets the first. The count
  // matters just for a kid that is neither selected nor number 1.
  if (isSelected) return Strings.theCurrentRoleCannotBeDeleted;
  if (subid === 1) return Strings.theFirstRoleCannotBeDeleted;
  return count === 1 ? '至少保留一个角色' : undefined;
}

/**
 * Catches its own failures and reports them in a toast, so confirm can wait for it without a try.
 */
async function deleteKid(subid: number) {
  // Taken before the first await. If the user has changed by the time the answer comes, the store
  // and the toasts are left alone, since both would concern the wrong account.
  const isSameUser = DataDB.userStamp();
  const server = ApolloManager.getInstance();
  try {
    // The list is fetched just when the reply has no true status. Without a list, isGone is
    // undefined and counts as a failure.
    const reply = await server.deleteCharacter(subid);
    // Also false if another phone has deleted the kid, or an earlier try whose answer was lost.
    const isGone = reply?.deleteCharacter?.status || (await server.characterList())?.every(kid => kid.subid !== subid);
    if (!isSameUser()) return;
    // Goes to the catch below, so a refusal shows the same network toast as a lost connection.
    if (!isGone) throw new Error('The server keeps the kid');
    // Read after the waiting, so changes made to the list in the meantime survive. Deleting 2 from
    // 1, 2, 3 leaves 1, 3.
    const kids = store.getState().user.kids?.filter(kid => kid.subid !== subid);
    store.dispatch(updateUser({kids}));
    toast(Strings.successfullyDeleted);
  } catch (error) {
    Log.w('delete-kids', error);
    if (isSameUser()) toast(Strings.toast_network_error);
  }
}

export function DeleteKids() {
  const {kids} = useKids();
  const [kidToDelete, setKidToDelete] = useState<KidEntry>();
  const [isDeleting, setDeleting] = useState(false);
  // A ref changes at once, while isDeleting changes with the next render. A second tap before that
  // render is stopped by the ref.
  const isRunning = useRef(false);
  const styles = useStyleSheet(makeStyles);
  // kidToDelete is the value of this render, so the result is true if the dialog was open, even
  // though the line before has just cleared it.
  useBackKey(() => {
    setKidToDelete(undefined);
    return Boolean(kidToDelete);
  });

  // The dimmed buttons still take presses, so that the toast can give the reason.
  function press(kid: KidEntry) {
    const reason = reasonToKeep(kid, kids.length);
    if (reason) toast(reason);
    else setKidToDelete(kid);
  }

  async function confirm({subid}: KidEntry) {
    if (isRunning.current) return;
    isRunning.current = true;
    AnalyticsModule.clickEvent({eventName: 'delete_kid', eventDetail: String(subid)});
    setKidToDelete(undefined);
    setDeleting(true);
    await deleteKid(subid);
    // Reached after failures too, because deleteKid catches them. Otherwise the ref would stay
    // true and block later deletions.
    setDeleting(false);
    isRunning.current = false;
  }

  return (
    <PageRoot
      style={styles.page}
      background={<Meadow column={scaleSize(375)} />}
      titleBar={<NavHeader docFlow tintColor="black" />}
    >
      <View style={styles.divider} />
      <PageContent contentContainerStyle={styles.list}>
        {kids.map(kid => (
          <View key={kid.subid} style={styles.row}>
            <KidLine kid={kid} note={kid.isSelected ? Strings.currentSelected : undefined} />
            <TouchableScale
              accessibilityLabel={`${Strings.delete} ${kid.user_info.nickname}`}
              activeScale={0.95}
              style={[styles.delete, Boolean(reasonToKeep(kid, kids.length)) && styles.resting]}
              onPress={() => press(kid)}
            >
              <HBase style={styles.deleteText}>{Strings.delete}</HBase>
            </TouchableScale>
          </View>
        ))}
      </PageContent>
      {kidToDelete && (
        <LeavePop
          title={Strings.confirm}
          content1={Strings.formatString(Strings.deleteKidDialogTips, kidToDelete.user_info.nickname)}
          cancel={() => setKidToDelete(undefined)}
          confirm={() => void confirm(kidToDelete)}
        />
      )}
      {isDeleting && <Loading />}
    </PageRoot>
  );
}

const LINE = 'rgba(31, 39, 62, 0.1)';
const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.morning},
    list: {
      flexGrow: 0,
      borderBottomLeftRadius: scaleSize(0, 20),
      borderBottomRightRadius: scaleSize(0, 20),
      backgroundColor: colors.white,
      overflow: 'hidden',
    },
    divider: {height: scaleSize(1), backgroundColor: LINE},
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(12),
      paddingVertical: scaleSize(14),
      paddingHorizontal: scaleSize(18),
      borderBottomWidth: scaleSize(1),
      borderColor: LINE,
    },
    delete: {
      height: scaleSize(34),
      justifyContent: 'center',
      paddingHorizontal: scaleSize(16),
      borderWidth: scaleSize(1.5),
      borderRadius: scaleSize(17),
      borderColor: colors.deepRed,
    },
    resting: {opacity: 0.3},
    deleteText: {fontSize: scaleSize(14), color: colors.deepRed},
  });
