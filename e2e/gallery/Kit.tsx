/*
 * Builds the gallery's pages of shared components: text styles, buttons, animations, pictures and
 * headers. Four of the pages hand Sheet a record whose keys become the captions and whose order is
 * the order on screen, while Page puts its headers inside a real PageRoot. State stays within a
 * page: Buttons counts presses in one number and Moves keeps one on/off switch. The gallery's
 * index spreads this module's exports into its table of views, so whatever is exported here can be
 * asked for by name; helpers such as Card and headers therefore stay unexported.
 */
import React, {useState, type ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {colors} from '#/common/theme';
import {scaleSize, scaleSize_portrait} from '#/common/ScreenUtils';
import {ScaleAnimationContainer} from '#/component/AnimationContainer';
import {Backdrop} from '#/component/Backdrop';
import {BlurView} from '#/component/BlurView';
import {ButtonLineAnimation} from '#/component/ButtonLineAnimation';
import {CircularProgress} from '#/component/CircularProgress';
import {CloseButton} from '#/component/CloseButton';
import {CrazyClickButton} from '#/component/CrazyClickButton';
import {CenterResourceImage, DefaultImage} from '#/component/DefaultImage';
import {Glyph} from '#/component/Glyph';
import {AnimatedNavHeader, NavHeader} from '#/component/NavHeader';
import {OnlineImage} from '#/component/OnlineImage';
import {RedDot} from '#/component/RedDot';
import {ShakingIcon} from '#/component/ShakingIcon';
import {SimpleAnimations} from '#/component/SimpleAnimations';
import {SolidButton} from '#/component/SolidButton';
import * as StyledText from '#/component/StyledText';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import {ZIndexedButton} from '#/component/ZIndexedButton';
import {PageRoot} from '#/pages/PageRoot';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {getAssetsImagePath} from '#/utils/FileUtils';
import {Sheet} from './Sheet';

/**
 * Taken out of the namespace for captions, an icon and the tap counter. Texts still walks the
 * whole namespace, so a style exported there shows up on its own.
 */
const {H12, H15} = StyledText;
const rabbit = Images.GENERAL.RABBIT;
const Rabbit = () => <Image source={rabbit.source} style={{width: rabbit.width, height: rabbit.height}} />;
/**
 * `??` falls back to the rabbit just for null or undefined children, so `<Card />` is a ready-made
 * sample and a card with content shows that content alone.
 */
const Card = ({children}: {children?: ReactNode}) => <View style={styles.card}>{children ?? <Rabbit />}</View>;

/**
 * Turns a style's name into a number for sorting: 'H12' loses its first letter and gives 12.
 * Compared as text, 'H12' would come before 'H9'; as numbers, 9 comes first. A name without digits
 * after its first letter would give NaN, which has no place in that order.
 */
const sizeOf = ([name]: [string, unknown]) => Number(name.slice(1));

/** Every text style, with a mix of letters and digits. */
export const Texts = () => (
  <Sheet
    ground={colors.paper}
    views={{
      ...Object.fromEntries(
        Object.entries(StyledText)
          .toSorted((one, other) => sizeOf(one) - sizeOf(other))
          .map(([name, Text]) => [name, <Text key={name}>{Strings.warn_back} 123</Text>]),
      ),
      HBase: <HBase style={{fontSize: scaleSize(20)}}>{Strings.warn_back} 123</HBase>,
      'HBase with classes': <HBase className="text-[#6e48f5] text-[28px]">{Strings.warn_back} 123</HBase>,
    }}
  />
);

/**
 * Spread into the first SolidButton alone; the next one leaves both colours out, to show what the
 * component does without them.
 */
const yellow = {foregroundColor: 'rgb(255, 211, 37)', backgroundColor: 'rgb(255, 198, 0)'};

/** Buttons to try out, and disabled ones. */
export function Buttons() {
  // One count for all the buttons that get `tap`, shown in the 'pressed' cell at the end. A press
  // that arrives raises it by 1, so a dead handler is seen at once. The five-tap button passes
  // `tap` as well, and its count of 5 is handled inside that component.
  const [taps, setTaps] = useState(0);
  // The updater form counts from the latest value, so two taps before the next render add 2, where
  // `taps + 1` would add 1.
  const tap = () => setTaps(count => count + 1);
  const size = {width: scaleSize(200), height: scaleSize(55), offetY: scaleSize(5)};
  const label = {color: colors.ink, fontSize: scaleSize(20)};
  const round = {width: scaleSize(60), height: scaleSize(60), borderRadius: scaleSize(20)};
  // React Native flattens nested style arrays and lets the later entry win. That is why the button
  // without a handler can append its own backgroundColor and replace the blue of styles.face,
  // while it keeps the size and the centring.
  const face = [round, styles.face];
  const click = {$element_id: 'gallery'};
  return (
    <Sheet
      ground={colors.mist}
      views={{
        SolidButton: <SolidButton {...size} {...yellow} text={Strings.login_done} textStyle={label} onPress={tap} />,
        'without colours': <SolidButton {...size} text={Strings.confirm} textStyle={{fontSize: 20}} onPress={tap} />,
        disabled: <SolidButton {...size} disabled text={Strings.confirm} textStyle={label} />,
        ZIndexedButton: (
          <ZIndexedButton
            style={[face, {margin: 8, padding: 8}]}
            background={{backgroundColor: 'rgb(64, 136, 254)', translateY: scaleSize(4)}}
            onPress={tap}
          >
            <Glyph name="play" size={scaleSize(28)} color="white" />
          </ZIndexedButton>
        ),
        'without a handler': (
          <ZIndexedButton style={[face, {backgroundColor: colors.line}]} background={{backgroundColor: colors.mute}}>
            <Glyph name="lock" size={scaleSize(28)} color="white" />
          </ZIndexedButton>
        ),
        CloseButton: <CloseButton onPress={tap} />,
        TouchableScale: (
          <TouchableScale activeScale={0.9} sensorsdataparams={click} onPress={tap}>
            <Card />
          </TouchableScale>
        ),
        TouchableScaleGesture: (
          <TouchableScaleGesture sensorsdataparams={click} onPress={tap}>
            <Card />
          </TouchableScaleGesture>
        ),
        'five quick taps': (
          <CrazyClickButton crazyClickCount={5} onPress={tap}>
            <Card />
          </CrazyClickButton>
        ),
        pressed: <H15>{taps}</H15>,
      }}
    />
  );
}

/** Animations, which can be switched off. */
export function Moves() {
  // Drives the scaling card, the shaking gift and SimpleAnimations together, each through its own
  // prop. The line animation and the rings don't receive it, so they stay as they are when it is
  // off.
  const [isOn, setOn] = useState(true);
  // `as const` keeps fillLineCap as the literal 'round' instead of a plain string when the object
  // is spread. The three rings differ in fill alone: 3 tests the rounded ends on a very short arc,
  // 40 an open arc and 100 a closed ring. Taking size as the diameter, 3 % is at most 0.03 × 188,
  // about 5.7 units, which is less than the stroke of 6.
  const ring = {size: 60, width: 6, backgroundColor: '#aaecea', tintColor: '#00c594', fillLineCap: 'round'} as const;
  return (
    <Sheet
      ground={colors.paper}
      views={{
        'on and off': (
          <TouchableScale onPress={() => setOn(!isOn)}>
            <Card>
              <Glyph name={isOn ? 'pause' : 'play'} size={40} color={colors.violet} />
            </Card>
          </TouchableScale>
        ),
        ScaleAnimationContainer: (
          <ScaleAnimationContainer animating={isOn}>
            <Card />
          </ScaleAnimationContainer>
        ),
        ShakingIcon: (
          <ShakingIcon isActive={isOn}>
            <Glyph name="gift" size={60} color={colors.red} />
          </ShakingIcon>
        ),
        SimpleAnimations: (
          <SimpleAnimations isVisible={isOn}>
            <Card />
          </SimpleAnimations>
        ),
        ButtonLineAnimation: (
          <View style={{width: scaleSize(305), height: scaleSize(142), backgroundColor: colors.sky}}>
            <ButtonLineAnimation />
          </View>
        ),
        '3 %': <CircularProgress {...ring} fill={3} />,
        '40 %': <CircularProgress {...ring} fill={40} />,
        '100 %': <CircularProgress {...ring} fill={100} />,
      }}
    />
  );
}

/** Pictures of the app, of the phone and of the network, and what blurs them. */
export function Pictures() {
  const size = {width: 84, height: 104};
  // One shipped picture serves two cells: as the local path of the first DefaultImage, and as the
  // plain uri of OnlineImage, which gets a width from its parent but no height.
  const head = getAssetsImagePath('local_assets/head/0000.png');
  // The same size goes to the outer style and to the online image's style, so the shipped picture
  // and the one from the network can be compared at equal measure.
  const picture = {style: size, onlineImgStyle: size};
  // Half the side of the box around the centred image, and also that image's left and top, so its
  // anchor is the middle of the box. With a value of 80 the box is 160 by 160 and the anchor is at
  // 80, 80.
  const middle = scaleSize_portrait(80);
  return (
    <Sheet
      ground={colors.mist}
      views={{
        'DefaultImage, shipped': <DefaultImage {...picture} onlineImg="0000" localImgPath={head} />,
        'from the CDN': <DefaultImage {...picture} onlineImg="level_1" />,
        'centred, from the CDN': (
          <View style={{width: 2 * middle, height: 2 * middle}}>
            <CenterResourceImage
              source={{local: 'nothing', remote_url: 'zubrix/images/level_1'}}
              style={{position: 'absolute', left: middle, top: middle}}
            />
          </View>
        ),
        OnlineImage: (
          <View style={{width: 84}}>
            <OnlineImage source={{uri: head}} />
          </View>
        ),
        'RedDot, two offsets': (
          <View style={{flexDirection: 'row', gap: 12}}>
            <Card>
              <RedDot />
            </Card>
            <Card>
              <RedDot size={16} offset={[4, 20]} />
            </Card>
          </View>
        ),
        Backdrop: (
          <Card>
            <Rabbit />
            <Backdrop blurAmount={8} style={styles.half} />
          </Card>
        ),
        BlurView: (
          <Card>
            <Rabbit />
            <View style={styles.half}>
              <BlurView />
            </View>
          </Card>
        ),
      }}
    />
  );
}

/**
 * Header variants by caption, all built from one title. The gradient one repeats the title six
 * times to force a line too long for the header, next to a child icon that must keep its room. The
 * headers laid out in the page pass docFlow; the animated one doesn't, and gets a box 70 high with
 * a rabbit in it, so that there is something to see beneath it.
 */
const headers = (title: string): Record<string, ReactNode> => ({
  plain: <NavHeader docFlow tintColor="black" title={title} bgColor="white" />,
  small: <NavHeader docFlow tintColor={colors.violet} title={title} titleSize={14} />,
  gradient: (
    <NavHeader
      docFlow
      tintColor="white"
      title={`${title} `.repeat(6)}
      linearProps={{colors: [colors.violet, colors.lilac]}}
    >
      <Glyph name="gear" size={24} color="white" style={{marginRight: 16}} />
    </NavHeader>
  ),
  'over a page': (
    <View style={{height: 70}}>
      <Rabbit />
      <AnimatedNavHeader title={title} blurContainerAnimatedStyle={{opacity: 0.9}} />
    </View>
  ),
  'own left icon': <NavHeader docFlow tintColor="black" leftIcon={() => <H12>{Strings.warn_back}</H12>} />,
});

/** A page with its header, and other headers on it. */
export const Page = () => (
  <PageRoot
    style={{backgroundColor: colors.paper}}
    titleBar={<NavHeader docFlow tintColor="black" title={Strings.feedbackWithHelp} />}
  >
    <ScrollView>
      {Object.entries(headers(Strings.feedbackWithHelp)).map(([name, header]) => (
        <View key={name} style={{marginBottom: 24}}>
          <H12 style={{textAlign: 'center'}}>{name}</H12>
          {header}
        </View>
      ))}
    </ScrollView>
  </PageRoot>
);

/**
 * `half` covers the right half of a card: absoluteFill pins all four edges, then left: 48 replaces
 * its zero, which leaves 96 - 48 = 48. The left must stay after the spread or it would be
 * overwritten. Its right corners repeat the card's radius of 20, and overflow: 'hidden' cuts a
 * BlurView placed inside to that shape.
 */
const styles = StyleSheet.create({
  card: {
    width: 96,
    height: 96,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: colors.sky,
  },
  face: {alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgb(87, 163, 255)'},
  half: {
    ...StyleSheet.absoluteFill,
    left: 48,
    overflow: 'hidden',
    borderTopRightRadius: 20,
    borderBottomRightRadius: 20,
  },
});
