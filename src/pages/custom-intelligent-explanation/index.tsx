/*
 * Draws a violet page with one row at the top: a text field that takes the focus at once, and a
 * cancel button that leaves the page. The field is given neither a value nor a change handler, so
 * the typed text stays inside the native input and no other component learns of it.
 */
import React from 'react';
import {StyleSheet, TextInput, View} from 'react-native';
import {appFont} from '#/common/appFont';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, TouchableScale} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Glyph} from '#/component/Glyph';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {useLeave} from '#/hooks/useLeave';
import {Decoration} from '#/pages/intelligent-explanation/Background';
import {PageRoot} from '#/pages/PageRoot';
import {byLang} from '#/utils';

function Search() {
  const styles = useStyleSheet(makeStyles);
  // Called through an arrow function below, so that the press event is not handed to it as an
  // argument.
  const leave = useLeave();
  return (
    <View style={styles.row}>
      <View style={styles.box}>
        <Glyph name="search" size={scaleSize(18)} color={colors.white} />
        <TextInput
          autoFocus
          accessibilityLabel={byLang('输入算式', 'Type a calculation')}
          placeholder="9+2"
          placeholderTextColor="rgba(255, 255, 255, 0.3)"
          cursorColor={colors.white}
          selectionColor={colors.white}
          style={styles.field}
        />
      </View>
      <TouchableScale style={styles.cancel} onPress={() => leave()}>
        <H14 style={styles.label}>{byLang('取消', 'Cancel')}</H14>
      </TouchableScale>
    </View>
  );
}

/** A field for a formula in free text. Nothing is searched. */
export function CustomIntelligentExplanation() {
  // PageRoot gets no title bar and the status bar is translucent, so an empty view of this height
  // keeps the row from starting beneath the status bar.
  const {top} = useInitialSafeAreaInsets();
  return (
    <PageRoot titleBar={null} background={<Decoration />} style={{backgroundColor: colors.violet}}>
      <FocusAwareStatusBar translucent barStyle="light-content" backgroundColor="transparent" />
      <View style={{height: top}} />
      <Search />
    </PageRoot>
  );
}

/**
 * A function, so that sizes and font are worked out when the styles are requested and not on
 * import. The box is 35 high with a radius of 18, more than half its height, which makes its ends
 * fully round.
 */
const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', alignItems: 'center', marginTop: scaleSize(6), paddingLeft: scaleSize(18)},
    box: {
      flex: 1,
      height: scaleSize(35),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(10),
      paddingHorizontal: scaleSize(18),
      borderRadius: scaleSize(18),
      backgroundColor: 'rgba(31, 24, 92, 0.35)',
    },
    field: {
      flex: 1,
      // A browser's field is otherwise as wide as twenty letters.
      minWidth: 0,
      padding: 0,
      outlineStyle: 'solid',
      outlineWidth: 0,
      fontFamily: appFont(),
      fontSize: scaleSize(15),
      color: colors.white,
    },
    cancel: {paddingLeft: scaleSize(13), paddingRight: scaleSize(27)},
    label: {color: colors.white},
  });
