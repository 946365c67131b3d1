import React, {memo, useEffect, useMemo, useState} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {scaleSize_landscape_2x, scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H13, H16, TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {HtmlText} from '#/component/server/HtmlText';
import type {PushMessage} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {byLang} from '#/utils';
import {readMessage} from '../readMessage';

export type OnImagePreview = (previewImg: string) => void;

interface Props {
  message: PushMessage;
  /** True in the HD pane, whose cards have a design of their own. */
  isLandscape?: boolean;
  onImagePreview: OnImagePreview;
}

/** Until the picture's own size is known. */
const USUAL_RATIO = 343 / 143;

function usePictureRatio(address: string) {
  const [ratio, setRatio] = useState(USUAL_RATIO);
  useEffect(() => {
    if (!address) return;
    Image.getSize(
      address,
      (width, height) => width > 0 && height > 0 && setRatio(width / height),
      () => console.log('No size of the picture : ', address),
    );
  }, [address]);
  return ratio;
}

const openLink = (address: string) => void UrlNavigationService.getInstance().handleUrl(address);

function ActivityMark({isActive}: {isActive: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const {ACTIVITY_RUN, ACTIVITY_RUN_EN, ACTIVITY_OVER, ACTIVITY_OVER_EN} = Images.MY_MESSAGE;
  const picture = isActive ? byLang(ACTIVITY_RUN, ACTIVITY_RUN_EN) : byLang(ACTIVITY_OVER, ACTIVITY_OVER_EN);
  const label = isActive ? byLang('进行中', 'Still on') : byLang('已结束', 'Over');
  return <Image accessibilityLabel={label} source={picture.source} style={styles.mark} />;
}

/** One message: its time, picture and text, and the row that opens its link. */
export const MessageCard = memo(function MessageCard({message, isLandscape = false, onImagePreview}: Props) {
  const styles = useStyleSheet(makeStyles);
  const shape = useStyleSheet(isLandscape ? makeWideShape : makeShape);
  const {time, headerImg, title, content, urlScheme, isActive, btnText, btnColor} = useMemo(
    () => readMessage(message),
    [message],
  );
  const ratio = usePictureRatio(headerImg);
  const hasText = Boolean(title || content);
  const hasLink = Boolean(urlScheme) && isActive !== false;

  function onPress() {
    const name = `Message_${title}`;
    AnalyticsModule.clickEvent({eventName: name, eventDetail: name});
    openLink(urlScheme);
  }
  const picture = headerImg !== '' && (
    <Image
      source={{uri: headerImg}}
      resizeMode="cover"
      style={[styles.picture, !hasText && !hasLink && styles.alone, {aspectRatio: ratio}]}
    />
  );
  const body = (
    <>
      {picture && !hasText && !btnText ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={byLang('查看图片', 'Look at the picture')}
          onPress={() => onImagePreview(headerImg)}
        >
          {picture}
        </Pressable>
      ) : (
        picture
      )}
      {hasText && (
        <View style={styles.text}>
          {title !== '' && (
            <HtmlText html={title} numberOfLines={2} style={styles.title} scale={scale} onPressLink={openLink} />
          )}
          {content !== '' && (
            <View>
              <HtmlText html={content} style={styles.paragraph} scale={scale} onPressLink={openLink} />
            </View>
          )}
        </View>
      )}
      {hasLink && (
        <View style={styles.action}>
          <View style={styles.line} />
          <View style={styles.row}>
            <H16 numberOfLines={1} style={[styles.label, btnColor !== '' && {color: btnColor}]}>
              {btnText || Strings.join_now}
            </H16>
            <Glyph name="right" size={scale(18)} color={colors.mute} />
          </View>
        </View>
      )}
      {isActive !== undefined && <ActivityMark isActive={isActive} />}
    </>
  );
  const look = [styles.card, shape.card];
  return (
    <View style={styles.message}>
      {time !== '' && <H13 style={shape.time}>{time}</H13>}
      {hasLink ? (
        <TouchableScale style={look} onPress={onPress}>
          {body}
        </TouchableScale>
      ) : (
        // Not a disabled button, because screen readers would treat the picture's button as disabled too.
        <View style={look}>{body}</View>
      )}
    </View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    message: {alignItems: 'center'},
    card: {backgroundColor: colors.white},
    picture: {width: '100%', borderTopLeftRadius: scale(8), borderTopRightRadius: scale(8)},
    alone: {borderRadius: scale(8)},
    text: {gap: scale(12), paddingHorizontal: scale(18), paddingVertical: scale(16)},
    title: {
      marginVertical: scale(1),
      fontSize: scale(17),
      lineHeight: scale(24),
      fontWeight: '700',
      color: colors.ink,
    },
    paragraph: {marginVertical: scale(1), fontSize: scale(13), lineHeight: scale(20), color: colors.body},
    action: {paddingHorizontal: scale(18)},
    line: {height: 1.5, backgroundColor: colors.cloud},
    row: {height: scale(44), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
    label: {flexShrink: 1, fontWeight: 'bold', color: 'rgb(255,80,0)'},
    mark: {position: 'absolute', top: scale(8), right: scale(8), width: scale(48), height: scale(20)},
  });

const shapeOf = (size: typeof scale, width: number, blur: number) =>
  StyleSheet.create({
    time: {marginBottom: size(12), color: colors.mute},
    card: {width: size(width), borderRadius: size(8), boxShadow: `0 0 ${size(blur)}px rgba(31, 39, 62, 0.08)`},
  });
const makeShape = () => shapeOf(scale, 343, 8);
const makeWideShape = () => shapeOf(scaleSize_landscape_2x, 240.1, 4);
