import React from 'react';
import {Image, View} from 'react-native';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';

const MAX_CROWNS = 3;

/** One for each star of a test; the middle one stands higher. `width`: of a crown, in points. */
export function Crowns({stars, width}: {stars: number; width: number}) {
  const {king, king_light} = Images.CHAPTER_TEST_REPORT;
  const height = (width * king.height) / king.width;
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={byLang(`${stars}个皇冠`, `${stars} of ${MAX_CROWNS} crowns`)}
      style={{flexDirection: 'row', gap: width * 0.16, paddingTop: height * 0.3}}
    >
      {Array.from({length: MAX_CROWNS}, (_, i) => (
        <Image
          key={i}
          source={(stars > i ? king_light : king).source}
          style={{width, height, marginTop: i === 1 ? height * -0.3 : 0}}
        />
      ))}
    </View>
  );
}
