import React, {useMemo} from 'react';
import {StyleSheet, Text, type StyleProp, type TextStyle} from 'react-native';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {parseHtml} from './parseHtml';

interface Props {
  html: string;
  /** Style of each paragraph, including its margins. */
  style?: StyleProp<TextStyle>;
  /** Scales the font sizes in the fragment. */
  scale: (length: number) => number;
  /** Joins all paragraphs into one text, which is cut off after this number of lines. */
  numberOfLines?: number;
  onPressLink: (address: string, text: string) => void;
}

/** Rich text from a small HTML fragment. It is parsed into text elements, so no markup ever reaches a page. */
export function HtmlText({html, style, scale, numberOfLines, onPressLink}: Props) {
  const isCut = numberOfLines !== undefined;
  const paragraphs = useMemo(() => {
    const parsed = parseHtml(html);
    return isCut ? [parsed.flatMap((runs, i) => (i > 0 ? [{text: '\n'}, ...runs] : runs))] : parsed;
  }, [html, isCut]);
  return paragraphs.map((runs, paragraph) => (
    <HBase key={paragraph} numberOfLines={numberOfLines} style={[style]}>
      {runs.map(({text, isBold, isItalic, isUnderlined, color, size, link}, run) => (
        <Text
          key={run}
          accessibilityRole={link ? 'link' : undefined}
          onPress={link ? () => onPressLink(link, text) : undefined}
          style={[
            isBold && styles.bold,
            isItalic && styles.italic,
            isUnderlined && styles.underlined,
            !!link && styles.link,
            color !== undefined && {color},
            size !== undefined && {fontSize: scale(size), lineHeight: scale(size * 1.4)},
          ]}
        >
          {text}
        </Text>
      ))}
    </HBase>
  ));
}

const styles = StyleSheet.create({
  bold: {fontWeight: 'bold'},
  italic: {fontStyle: 'italic'},
  underlined: {textDecorationLine: 'underline'},
  link: {color: colors.violet, textDecorationLine: 'underline'},
});
