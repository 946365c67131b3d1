import {findNodeHandle, type View} from 'react-native';

/** The number by which the phone knows a view. */
export const getViewTag = (view: View) => findNodeHandle(view) ?? 0;
