/*
 * Draws a violet pill with a course name, at least 106 wide before scaling and growing with its
 * text. All lengths go through the scale of `useScaleSize`, and an inset shadow darkens the lower
 * edge.
 */
import React from 'react';
import {View} from 'react-native';
import {useScaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {Glyph} from '#/component/Glyph';

/** The name of a course in the landscape lists; `isOral` puts a stopwatch before it. */
export function CourseTitle({title, isOral = false}: {title: string; isOral?: boolean}) {
  const s = useScaleSize();
  // The outer row lets the pill be as wide as its content; in a column, the default direction, it
  // would be stretched. Its height of 41 just holds the pill's 120.5 / 3, about 40.2.
  return (
    <View style={{height: s(41), flexDirection: 'row'}}>
      <View
        style={{
          height: s(120.5 / 3),
          minWidth: s(106),
          marginLeft: s(38),
          paddingHorizontal: s(15),
          gap: s(8),
          borderRadius: s(20),
          backgroundColor: colors.violet,
          boxShadow: `inset 0 ${s(-3)}px 0 rgba(0,0,0,0.18)`,
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
        }}
      >
        {isOral && <Glyph name="stopwatch" size={s(70 / 3)} color={colors.white} />}
        <HBase
          style={{
            fontSize: s(20),
            color: colors.white,
            textAlign: 'center',
            textShadowColor: 'rgba(0,0,0,0.3)',
            textShadowOffset: {width: 0, height: s(1)},
          }}
        >
          {title}
        </HBase>
      </View>
    </View>
  );
}
