import React from 'react';
import {Image} from 'react-native';
import {omitBy, pickBy} from 'es-toolkit';
import {platform} from '../../../../../common/platform';
import {CountDown} from '#/component/server/CountDown';
import {serverStyle} from '#/component/server/serverStyle';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {MessageButtonType} from '#/data/DataType';
import type {StyleMap} from '#/data/types/popup';
import {byLang} from '#/utils';
import {serverPicture} from '#/utils/serverPicture';
import type {Node} from '../serverPopup/readPopup';
import type {LayoutProps} from './layoutProps';

const COUNTDOWN = 'TEXT-COUNTDOWN-';

const isPlacement = (_value: unknown, key: string) =>
  /^(position|left|top|right|bottom|zIndex|alignSelf|margin\w*|width|height)$/.test(key);

/** The touchable gets the node's position and size, so that a linked node has the same place as one without a link. */
function splitStyle(style: StyleMap) {
  const fill = {...('width' in style && {width: '100%'}), ...('height' in style && {height: '100%'})};
  return {outer: pickBy(style, isPlacement), inner: {...omitBy(style, isPlacement), ...fill}};
}

type Props = Pick<LayoutProps, 'scale' | 'onPressBtn'> & {node: Node};

/** A picture, a text or a countdown on the popup's picture; nothing for any other type. */
export function ActivityNode({node: {type, style, text, url, uri}, scale, onPressBtn}: Props) {
  const press = () => onPressBtn({button_type: MessageButtonType.custom, button_text: text, url_scheme: url});

  function draw(look: StyleMap) {
    const scaled = serverStyle(look, {scale});
    if (type === 'IMAGE') return uri ? <Image source={{uri: serverPicture(uri)}} style={scaled} /> : null;
    if (type.startsWith(COUNTDOWN)) {
      const end = parseInt(type.slice(COUNTDOWN.length), 10);
      return <CountDown endDateUnix={end} format={text || byLang('DD天HH:mm:ss', 'DD[d] HH:mm:ss')} style={scaled} />;
    }
    if (!type.startsWith('TEXT')) return null;
    // On Android every text reacts to taps. For a linked one, the touchable around it does.
    return (
      <HBase style={[scaled]} onPress={platform.name === 'android' && !url ? press : undefined}>
        {text}
      </HBase>
    );
  }

  if (!url) return draw(style);
  const {outer, inner} = splitStyle(style);
  const content = draw(inner);
  return (
    content && (
      <TouchableScale
        accessibilityLabel={type === 'IMAGE' ? text || byLang('查看', 'Open') : undefined}
        style={serverStyle(outer, {scale})}
        onPress={press}
      >
        {content}
      </TouchableScale>
    )
  );
}
