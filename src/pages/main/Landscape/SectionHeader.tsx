import React from 'react';
import {View} from 'react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {Drawing} from './Drawing';

/** The row above a card: a chip tied to it, or nothing. */
export function SectionHeader({label}: {label?: {text: string; color: string}}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.row}>
      {label && (
        <>
          <Drawing picture={pictures.strip_connection_line} style={styles.line} />
          <View style={[styles.chip, {backgroundColor: label.color}]}>
            <HBase numberOfLines={1} style={styles.text}>
              {label.text}
            </HBase>
          </View>
        </>
      )}
    </View>
  );
}

const makeStyles = (s: (length: number) => number) =>
  ({
    row: {height: s(34), marginBottom: s(16), alignItems: 'flex-start'},
    line: {position: 'absolute', top: s(30), left: s(30), transform: [{rotate: '120deg'}]},
    chip: {
      height: s(34),
      minWidth: s(106),
      paddingHorizontal: s(16),
      borderRadius: s(17),
      boxShadow: `inset 0 ${s(-3)}px 0 rgba(0,0,0,0.18)`,
      justifyContent: 'center',
    },
    text: {fontSize: s(16), lineHeight: s(22), marginBottom: s(2), color: colors.white, textAlign: 'center'},
  }) as const;
