import React, {memo} from 'react';
import {Image, StyleSheet, View, type ImageSourcePropType} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {encodeQR} from 'qr';
import {byLang} from '#/utils';

type Props = {
  /** Rendering throws when it is too long for a code: beyond 2,331 bytes, or 1,273 with a logo. */
  value: string;
  /** In points. Readers need a light margin around the code, which the caller has to add. */
  size: number;
  /** Drawn in the middle, on a white background. */
  logo?: ImageSourcePropType;
};

/** Side of the logo's background relative to the code, well within what the strongest error correction restores. */
const LOGO_PART = 0.22;

/** A QR code, black on white. */
export const QrCode = memo(function QrCode({value, size, logo}: Props) {
  // The encoder requires a border; the view box crops it.
  const rows = encodeQR(value, 'raw', {ecc: logo ? 'high' : 'medium', border: 1});
  const count = rows.length - 2;
  const squares = rows.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')));
  const logoSize = size * LOGO_PART;
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={byLang('二维码', 'QR code')} style={styles.ground}>
      <Svg width={size} height={size} viewBox={`1 1 ${count} ${count}`}>
        <Path d={squares.join('')} fill="black" />
      </Svg>
      {logo && (
        <View style={[styles.logo, {padding: logoSize * 0.08}]}>
          <Image source={logo} style={{width: logoSize * 0.84, height: logoSize * 0.84}} />
        </View>
      )}
    </View>
  );
});
export default QrCode;

const styles = StyleSheet.create({
  ground: {alignItems: 'center', justifyContent: 'center', backgroundColor: 'white'},
  logo: {position: 'absolute', backgroundColor: 'white'},
});
