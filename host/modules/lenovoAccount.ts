import {Alert} from '../libraries/uiKit/Alert';

/** Every device is signed in to the same account of its maker. */
export const lenovoAccount = {
  signIn: () =>
    new Promise<string | null>(answer =>
      Alert.alert('联想账号', '允许此应用使用您的联想账号登录？', [
        {text: '允许', onPress: () => answer('lenovo-1')},
        {text: '取消', onPress: () => answer(null)},
      ]),
    ),
};
