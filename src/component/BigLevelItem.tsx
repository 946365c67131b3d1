import type {ColorValue, StyleProp, ViewStyle} from 'react-native';

interface Props {
  /** Of the section. */
  node_id: number;
  style?: StyleProp<ViewStyle>;
  /** A strip along the lower edge. */
  borderBottomColor?: ColorValue;
}

/** A section of the practice tree, with its progress. */
export function BigLevelItem(_props: Props) {
  return null;
}
