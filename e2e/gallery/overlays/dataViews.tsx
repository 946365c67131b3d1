/*
 * Makes cases for views that are driven by data: splash screens, a remote resource and a card
 * described as JSON. The splash and the resource need files, so they are wrapped in a component
 * that downloads the pack first. The JSON card is built anew on each opening and rendered with its
 * variables.
 */
import React, {useCallback, type ReactNode} from 'react';
import {Config} from '#/common/Config';
import {appFont} from '#/common/appFont';
import {colors} from '#/common/theme';
import {AppSplashView, SplashDebugLabel} from '#/component/AppSplashView';
import {RemoteResourceView} from '#/component/RemoteView';
import {RichView} from '#/component/RichView';
import {useLoaded} from '#/hooks/useLoaded';
import {ResourceManager} from '#/managers/ResourceManager';
import {SplashManager} from '#/managers/SplashManager';
import {byLang} from '#/utils';
import type {Cases} from './Case';

/** Shows its children once the pack is on the device. */
function WithPack({id, children}: {id: number; children: ReactNode}) {
  // Keeps the same function while `id` is the same, so a rerender alone does not hand `useLoaded`
  // a new loader.
  const download = useCallback(async () => {
    await ResourceManager.getInstance().downloadResource(id, false);
    // A truthy result, because the children are rendered behind `&&`.
    return true;
  }, [id]);
  return useLoaded(download) && children;
}

/**
 * Sets the splash config while the case is being opened, before `AppSplashView` is mounted. One
 * number serves as both the config id and the resource id, so the pack that is awaited is the one
 * the config names.
 */
function splash(id: number, close: () => void, overlay?: ReactNode) {
  SplashManager.getInstance().setCurrentConfig({id, resource_id: id, min_skip_seconds: 2});
  return (
    <WithPack id={id}>
      <AppSplashView onFinish={close} />
      {overlay}
    </WithPack>
  );
}

const centred = {alignItems: 'center', justifyContent: 'center'};
/**
 * With its margins a tile takes 84 + 2 × 5 = 94. Three of them make 282, exactly what the card has
 * left: 322 less 20 of padding on both sides.
 */
const tile = {width: 84, height: 64, borderRadius: 14, marginHorizontal: 5};

/** Has every class of node. */
function richCard() {
  // An action written as data, with no function in it, so that it fits in the JSON. A picture and
  // the button share it.
  const openLevels = {module: 'navigation', function: 'navigate', args: ['LevelChoose']};
  const label = (children: string, fontSize: number, color: string) => ({
    class: 'HBase',
    style: {fontSize, color},
    children,
  });
  // Both places are derived from one name: `s_count` gives `resource_-1/images/s_count.png`
  // locally and `zubrix/images/s_count` remotely. Only the local one has an extension.
  const lesson = (name: string) => ({local: `resource_-1/images/${name}.png`, remote_url: `zubrix/images/${name}`});
  const pictures = [
    {class: 'ResourceImage', source: lesson('s_count'), style: tile},
    {class: 'Image', source: {uri: `${Config.CDN_URL}zubrix/images/s_plus`}, style: tile},
    {
      class: 'Pressable',
      id: 'shapes',
      accessibilityLabel: byLang('形状', 'Shapes'),
      onPress: openLevels,
      children: {class: 'RichView', json: {class: 'ResourceImage', source: lesson('s_shape'), style: tile}},
    },
  ];
  // The countdown ends 5,400,000 ms after the card is built, so it starts at about 01:30:00 on
  // each opening.
  const card = [
    {
      class: 'ZipLottie',
      zipSource: `${Config.CDN_URL}static/home_float/gift_bounce.zip`,
      style: {width: 130, height: 130},
    },
    label(byLang('{{name}}，礼物到啦', 'A gift for {{name}}'), 24, colors.ink),
    {
      class: 'Text',
      style: {fontFamily: appFont(), fontSize: 15, color: colors.body, marginVertical: 14},
      children: [
        byLang('还剩 ', 'Time left '),
        {class: 'CountDown', endDateUnix: Date.now() + 5_400_000, format: 'HH:mm:ss', style: {color: colors.deepRed}},
      ],
    },
    {class: 'ScrollView', horizontal: true, style: {flexGrow: 0, marginBottom: 24}, children: pictures},
    {
      class: 'ZIndexedButton',
      id: 'open',
      background: {backgroundColor: colors.yellowEdge},
      style: {width: 220, height: 48, borderRadius: 24, backgroundColor: colors.yellow, ...centred},
      onPress: openLevels,
      children: label(byLang('去选级别', 'Choose a level'), 18, colors.ink),
    },
  ];
  return {
    class: 'LinearGradient',
    id: 'gift',
    colors: [colors.night, colors.lilac, colors.pink],
    start: {x: 0, y: 0},
    end: {x: 1, y: 1},
    style: {flex: 1, ...centred},
    children: {
      class: 'View',
      style: {width: 322, padding: 20, borderRadius: 28, backgroundColor: colors.white, ...centred},
      children: card,
    },
  };
}

export const dataViews: Cases = {
  'Splash 60001': close => splash(60001, close),
  'Splash 60002, debug label': close => splash(60002, close, <SplashDebugLabel />),
  RemoteResourceView: () => (
    <WithPack id={60002}>
      <RemoteResourceView resourceId={60002} />
    </WithPack>
  ),
  // `name` is the variable for the `{{name}}` placeholder in the card's label, which is why that
  // text is not put together in `richCard`.
  RichView: () => <RichView json={richCard()} variables={{name: byLang('小兔', 'Rabbit')}} />,
};
