import {createMMKV} from 'react-native-mmkv';

/** The plain key-value store: one instance for both packages. */
export const storage = createMMKV();
