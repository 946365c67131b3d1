import {ApolloManager} from '#/managers/ApolloManager';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

/** `gradeIndex`: place of `child_grade` in `GRADE_MAP`. */
type Change = {nickname: string; gradeIndex: number; child_grade: number};

// Both give true once the server and the user record have the kid so, and false when somebody else is in by then.

export async function editKid(id: number, {nickname, gradeIndex, child_grade}: Change) {
  const isSameUser = DataDB.userStamp();
  const reply = await ApolloManager.getInstance().setUserInfo({nickname, kidId: id, child_grade});
  if (!reply?.setUserInfo?.status || !isSameUser()) return false;
  const {kids = [], subid} = store.getState().user;
  const edited = kids.map(kid =>
    kid.subid === id ? {...kid, user_info: {...kid.user_info, nickname, child_grade}} : kid,
  );
  store.dispatch(updateUser({kids: edited}));
  if (id === subid) {
    UserData.changeGradeSemester(gradeIndex, child_grade, '0');
    store.dispatch(updateUser({user_name: nickname}));
  }
  return true;
}

export async function addKid({nickname, child_grade}: Change, level: number | undefined) {
  const isSameUser = DataDB.userStamp();
  const reply = await ApolloManager.getInstance().addCharacter({nickname, child_grade, level});
  const kid = reply?.addCharacter?.character;
  if (!kid) throw new Error('The server has added no kid');
  if (!isSameUser()) return false;
  store.dispatch(updateUser({kids: [...(store.getState().user.kids ?? []), kid]}));
  return true;
}
