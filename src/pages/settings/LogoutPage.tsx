import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, H18} from '#/component';
import {Glyph} from '#/component/Glyph';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {useLeave} from '#/hooks/useLeave';
import {Strings} from '#/resource/Strings';

/** Explains what the deletion of an account means. */
export function LogoutPage() {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  const sections = [
    {title: Strings.logout_title1, text: Strings.logout_content1, isWarning: true},
    {title: Strings.logout_title2, text: Strings.logout_content2, isWarning: true},
    {title: Strings.logout_title3, text: Strings.logout_content3},
  ];
  return (
    <View style={styles.page}>
      <NavHeader
        docFlow
        tintColor="black"
        bgColor="rgb(248, 248, 248)"
        height={scale(50)}
        title={Strings.logout_account}
        // The English title would be cut off at the usual size of the landscape layout.
        titleSize={useHdMode() ? 20 : undefined}
        goBack={() => leave()}
      />
      <PageContent scale={scale} contentContainerStyle={styles.column}>
        {sections.map(({title, text, isWarning}) => (
          <View key={title}>
            <View style={styles.heading}>
              <H18 accessibilityRole="header" style={styles.title}>
                {title}
              </H18>
              {isWarning && <Glyph name="warning" size={scale(20)} color={colors.red} />}
            </View>
            <H14 style={styles.text}>{text}</H14>
          </View>
        ))}
      </PageContent>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, backgroundColor: colors.white},
    column: {gap: scale(39), paddingTop: scale(42), paddingHorizontal: scale(20)},
    heading: {flexDirection: 'row', alignItems: 'center', gap: scale(6)},
    title: {flexShrink: 1, lineHeight: scale(28), color: colors.ink},
    text: {marginTop: scale(6), lineHeight: scale(20)},
  });
