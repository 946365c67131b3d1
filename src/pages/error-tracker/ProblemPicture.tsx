import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Image} from '#/component/AppImage';
import {Glyph} from '#/component/Glyph';
import {serverPicture} from '#/utils/serverPicture';

/** Fills its parent. Shows an icon if the picture is missing or fails to load. */
export function ProblemPicture({path}: {path?: string | null}) {
  const [isMissing, setMissing] = useState(false);
  if (path && !isMissing) {
    const uri = serverPicture(path);
    return <Image source={{uri}} resizeMode="contain" style={styles.fill} onError={() => setMissing(true)} />;
  }
  return (
    <View style={[styles.fill, styles.missing]}>
      <Glyph name="photo" size={scaleSize(36)} color={colors.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: {width: '100%', height: '100%'},
  missing: {alignItems: 'center', justifyContent: 'center', backgroundColor: colors.paper},
});
