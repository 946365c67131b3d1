import {findNodeHandle, type View} from 'react-native';

/** The native tag of a view. */
export const getViewTag = (view: View) => findNodeHandle(view) ?? 0;
