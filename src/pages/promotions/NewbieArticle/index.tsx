import React, {useEffect} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Keyframes} from '#/component/Keyframes';
import {NavHeader} from '#/component/NavHeader';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {GameManager} from '#/managers/GameManager';
import {PageRoot} from '#/pages/PageRoot';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

type Captions = [top: number, text: string][];

const pulse = [{transform: [{scale: 1}]}, {transform: [{scale: 0.8}]}];

/** Stores the time of the first opening. The home's banner shows the article until one day later. */
function noteOpening() {
  if (LocalStorageHelper.newbieHomeBannerArticleViewUnixMillisecond !== 0) return;
  LocalStorageHelper.newbieHomeBannerArticleViewUnixMillisecond = Date.now();
}

/** The words of each panel, with its distance from the top of its picture in design units. */
const captions = {
  a: (): Captions => [
    [0, byLang('两个人，一堆西瓜', 'Two players, one heap of melons')],
    [560, byLang('轮流拿，每次拿1个、2个或3个', 'Take turns: one, two or three each time')],
  ],
  b: (): Captions => [
    [0, byLang('谁拿到最后一个，谁就赢！', 'Whoever takes the last one wins!')],
    [572, byLang('只剩4个，轮到小狮子了……', 'Four are left, and it is the lion’s turn…')],
    [1094, byLang('不管他拿几个，剩下的都归狐狸！', 'Whatever he takes, the fox gets the rest!')],
  ],
  c: (): Captions => [
    [0, byLang('赢的秘诀：给对手留下4个', 'The secret: leave four for the other player')],
    [576, byLang('对手拿完你来拿，合起来正好4个', 'The other one takes some, and you make it four')],
    [1108, byLang('西瓜很多？4个4个地数', 'Lots of melons? Count them in fours')],
    [1684, byLang('轮到你了，来试一试吧！', 'Now it is your turn!')],
  ],
};

function Piece({
  picture: {source, width, height},
  captions: texts,
}: {
  picture: typeof pictures.article_a;
  captions: Captions;
}) {
  const styles = useStyleSheet(makeStyles);
  const s = scaleSize_portrait;
  return (
    <View style={{width: s(width), height: s(height)}}>
      <Image source={source} style={styles.fill} />
      {texts.map(([top, text]) => (
        <View key={top} style={[styles.strip, {top: s(top)}]}>
          <HBase numberOfLines={2} style={styles.caption}>
            {text}
          </HBase>
        </View>
      ))}
    </View>
  );
}

/** Explains a first game to new users in one long column of pictures, and starts it. */
export function NewbieArticle() {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const navigation = useNavigation();
  useEffect(noteOpening, []);

  function start() {
    // A second tap would start it again.
    if (navigation.isFocused())
      GameManager.getInstance().startGame({gameId: 'nim.1', gameSchema: 'Nim_Watermelon', level: 1});
  }
  return (
    <PageRoot style={styles.page} titleBar={<NavHeader docFlow tintColor="black" />}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{paddingBottom: bottom}}>
        <View style={styles.column}>
          <View style={styles.head}>
            <Image source={pictures.article_biaoti.source} style={styles.fill} />
            <HBase numberOfLines={1} style={styles.title}>
              {byLang('西瓜大战', 'Melon Match')}
            </HBase>
          </View>
          <Piece picture={pictures.article_a} captions={captions.a()} />
          <Piece picture={pictures.article_b} captions={captions.b()} />
          <View>
            <Piece picture={pictures.article_c} captions={captions.c()} />
            <TouchableScale
              accessibilityLabel={byLang('开始玩', 'Play')}
              activeScale={0.95}
              style={styles.button}
              onPress={start}
            >
              <Image source={pictures.article_tu.source} style={styles.start} />
              <HBase style={styles.startWords}>{byLang('开始玩', 'Play')}</HBase>
              <Keyframes frames={pulse} duration={500} loop="alternate" style={styles.hand}>
                <Image source={pictures.article_shoushi.source} style={styles.fill} />
              </Keyframes>
            </TouchableScale>
          </View>
        </View>
      </ScrollView>
    </PageRoot>
  );
}

const makeStyles = () => {
  const s = scaleSize_portrait;
  const sizeOf = ({width, height}: {width: number; height: number}) => ({width: s(width), height: s(height)});
  const {article_biaoti, article_tu, article_shoushi} = pictures;
  return StyleSheet.create({
    page: {backgroundColor: '#00dc77'},
    column: {alignItems: 'center', overflow: 'hidden', paddingTop: s(204), paddingBottom: s(29)},
    /** Behind the pieces that follow. */
    head: {...sizeOf(article_biaoti), position: 'absolute', top: 0, alignSelf: 'center', alignItems: 'center'},
    /** On the ribbon. */
    title: {position: 'absolute', top: s(24), fontSize: s(34), lineHeight: s(42), color: colors.white},
    /** Beside the panel's number. */
    strip: {position: 'absolute', left: s(70), right: s(14), height: s(76), justifyContent: 'center'},
    caption: {fontSize: s(20), lineHeight: s(26), color: colors.ink},
    button: {position: 'absolute', bottom: s(57), alignSelf: 'center'},
    start: sizeOf(article_tu),
    startWords: {
      position: 'absolute',
      top: s(24),
      alignSelf: 'center',
      fontSize: s(32),
      lineHeight: s(40),
      color: colors.ink,
    },
    hand: {...sizeOf(article_shoushi), position: 'absolute', left: s(111), bottom: s(-28)},
    fill: {width: '100%', height: '100%'},
  });
};
