import React from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {compact} from 'es-toolkit';
import {colors} from '#/common/theme';
import {OnlineImage} from '#/component/OnlineImage';
import {HtmlText} from '#/component/server/HtmlText';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {MessageButtonType} from '#/data/DataType';
import {serverPicture} from '#/utils/serverPicture';
import {CircleClose} from '../serverPopup/controls';
import type {LayoutProps} from './layoutProps';
import {TopRightClose} from './TopRightClose';

const isHtml = (content: string) => content.startsWith('<p>') && content.endsWith('</p>');

export function CardLayout({popup, scale, onPressBtn, onClose}: LayoutProps) {
  // The scale depends on the record, so the styles are not shared.
  const styles = makeStyles(scale);
  const {image, title, content} = popup;
  const {bottom_left, bottom_right, top_right_close, bottom_out_close} = popup.buttons;
  const buttons = compact([bottom_left, bottom_right]);
  const isPair = buttons.length === 2;
  const onPressLink = (address: string, text: string) =>
    onPressBtn({button_type: MessageButtonType.custom, button_text: text, url_scheme: address});

  return (
    <View>
      <View style={[styles.card, buttons.length === 0 && styles.withoutButtons]}>
        {image !== '' && <OnlineImage source={{uri: serverPicture(image)}} style={styles.header} />}
        {title !== '' && (
          <HBase accessibilityRole="header" style={styles.title}>
            {title}
          </HBase>
        )}
        {content !== '' && (
          <ScrollView
            showsVerticalScrollIndicator={false}
            style={[styles.content, {maxHeight: scale(image ? 136 : 305)}]}
          >
            {isHtml(content) ? (
              <HtmlText html={content} style={[styles.text, styles.paragraph]} {...{scale, onPressLink}} />
            ) : (
              <HBase style={styles.text}>{content}</HBase>
            )}
          </ScrollView>
        )}
        {buttons.length > 0 && (
          <View style={[styles.buttons, isPair && styles.pair]}>
            {buttons.map(button => (
              <TouchableScale
                key={button.button_type}
                style={[styles.button, isPair && styles.smallButton, {backgroundColor: button.color ?? colors.yellow}]}
                onPress={() => onPressBtn(button)}
              >
                <HBase numberOfLines={1} style={[styles.label, {color: button.text_color ?? colors.ink}]}>
                  {button.button_text}
                </HBase>
              </TouchableScale>
            ))}
          </View>
        )}
        <TopRightClose {...{popup, scale, onClose}} />
      </View>
      {!top_right_close && (
        <CircleClose button={bottom_out_close} scale={scale} onPress={() => onClose(bottom_out_close)} />
      )}
    </View>
  );
}

const makeStyles = (scale: LayoutProps['scale']) =>
  StyleSheet.create({
    card: {width: scale(310), borderRadius: scale(10), alignItems: 'center', backgroundColor: colors.white},
    withoutButtons: {paddingBottom: scale(30)},
    // Overhangs the card on both sides.
    header: {width: scale(343), borderTopLeftRadius: scale(10), borderTopRightRadius: scale(10)},
    title: {
      marginTop: scale(30),
      marginHorizontal: scale(19),
      fontSize: scale(17),
      lineHeight: scale(24),
      fontWeight: 'bold',
      textAlign: 'center',
      color: colors.ink,
    },
    content: {alignSelf: 'stretch', flexGrow: 0, marginTop: scale(19), marginHorizontal: scale(29)},
    text: {fontSize: scale(15), lineHeight: scale(22), textAlign: 'left', color: 'rgb(51,51,51)'},
    paragraph: {marginVertical: scale(2)},
    buttons: {flexDirection: 'row', marginVertical: scale(30)},
    pair: {alignSelf: 'stretch', justifyContent: 'space-between', paddingHorizontal: scale(22)},
    button: {
      width: scale(240),
      height: scale(50),
      borderRadius: scale(25),
      alignItems: 'center',
      justifyContent: 'center',
    },
    smallButton: {width: scale(125), height: scale(44), borderRadius: scale(22)},
    label: {fontSize: scale(20), lineHeight: scale(28), fontWeight: 'bold'},
  });
