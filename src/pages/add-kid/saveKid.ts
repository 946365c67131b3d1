import {changeUserInfo, unsentUserInfo} from '#/flows/changeUserInfo';
import {ApolloManager} from '#/managers/ApolloManager';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {changeKid} from '#/utils/changeKid';
import {markCurrentKid} from '#/utils/markCurrentKid';
import {findKid} from './editedKid';

/** `gradeIndex`: place of `child_grade` in `GRADE_MAP`. `year`: the chosen step of preschool. */
type Change = {nickname: string; gradeIndex: number; child_grade: number; year?: number};

// Both resolve to true once the server and the user record have the change, and to false if the user has changed in
// between. They reject if the server doesn't accept it.

export async function editKid(id: number, {nickname, gradeIndex, child_grade, year}: Change) {
  const isSameUser = DataDB.userStamp();
  // A new grade begins in its first semester.
  const grade = findKid(id)?.user_info.child_grade === child_grade ? undefined : {child_grade, semester_id: '0'};
  const reply = await ApolloManager.getInstance().setUserInfo({nickname, kidId: id, ...grade});
  if (!reply?.setUserInfo?.status) throw new Error(Strings.person_save_fail);
  if (!isSameUser()) return false;
  const {kids = [], subid, user_code = ''} = store.getState().user;
  store.dispatch(updateUser({kids: changeKid(kids, id, {nickname, child_grade})}));
  const isCurrent = id === subid;
  if (isCurrent) {
    store.dispatch(updateUser({user_name: nickname, ...(year !== undefined && {grade_11_index: year})}));
  }
  if (!grade) return true;
  // An older grade that the server has not accepted yet would replace this one. A sibling's is sent only when the phone
  // changes to that kid.
  if (isCurrent) {
    UserData.changeGradeSemester(gradeIndex, child_grade, grade.semester_id);
    void changeUserInfo(grade);
  } else {
    const userKey = DataDB.keyOf(id, user_code);
    if (userKey && unsentUserInfo(userKey).waiting?.child_grade) void unsentUserInfo(userKey).add(grade);
  }
  return true;
}

/**
 * Returns a function that adds only one kid, however often the form is sent: the server may have added the kid although
 * its reply was lost.
 */
export function kidAdder() {
  const names = new Set<string>();
  let before: Set<number> | undefined;

  return async (change: Change, level: number | undefined) => {
    const {nickname, child_grade} = change;
    const isSameUser = DataDB.userStamp();
    const server = ApolloManager.getInstance();
    const listed = await server.characterList();
    if (!listed) throw new Error('The server has not listed the kids');
    if (!isSameUser()) return false;
    before ??= new Set(listed.map(({subid}) => subid));
    const added = listed.find(({subid, user_info}) => !before?.has(subid) && names.has(user_info.nickname));
    names.add(nickname);
    const kid = added ?? (await server.addCharacter({nickname, child_grade, level}))?.addCharacter?.character;
    if (!kid) throw new Error('The server has added no kid');
    if (!isSameUser()) return false;
    const others = listed.filter(({subid}) => subid !== kid.subid);
    store.dispatch(updateUser({kids: markCurrentKid([...others, kid], store.getState().user.subid)}));
    // The form may have changed since.
    return !added || editKid(kid.subid, change);
  };
}
