import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15} from '#/component';
import {Keyframes} from '#/component/Keyframes';
import {PracticePicture} from '#/component/PracticePicture';
import {TouchableScale} from '#/component/TouchableScale';
import {useProblemSetInfo} from '#/managers/KnowledgeManager/hooks';
import {toast} from '#/managers/ToastManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {makeCardStyles} from './styles';

const MAX_STARS = 3;

interface Props {
  /** Id of the problem set. */
  node_id: number;
  dataIndex: number;
  dataLength: number;
  isRecent: boolean;
  /** Index of the first problem set without a star, -1 if all have one. */
  recentIdx: number;
  jump2Exercise(nodeId: number): void;
}

const looks = {
  earned: {bead: pictures.skill_full, sign: pictures.skill_check, ground: '#fff5cf'},
  current: {bead: pictures.skill_half, sign: pictures.skill_play, ground: '#ffe27a'},
  later: {bead: pictures.skill_empty, sign: pictures.skill_lock, ground: '#e9edf6'},
};
const stateName = {
  earned: () => byLang('已完成', 'done'),
  current: () => byLang('可以练习', 'ready to play'),
  later: () => byLang('未解锁', 'locked'),
};

const PULSE = [1, 1.12].map(scaling => ({transform: [{scale: scaling}]}));
const sizeOf = ({width, height}: {width: number; height: number}) => ({width: scale(width), height: scale(height)});

/** The path is gold up to the kid's current skill. */
function PathPiece({
  dataIndex,
  dataLength,
  recentIdx,
  bead,
}: Omit<Props, 'jump2Exercise'> & {bead: typeof pictures.skill_full}) {
  const card = useStyleSheet(makeCardStyles);
  const styles = useStyleSheet(makeStyles);
  const end = recentIdx < 0 ? dataLength : recentIdx;
  const bar = (isShown: boolean, isGold: boolean) => (
    <View style={[styles.bar, isShown && (isGold ? styles.gold : styles.grey)]} />
  );
  return (
    <View style={card.line}>
      {bar(dataIndex > 0, dataIndex <= end)}
      <Image source={bead.source} style={sizeOf(bead)} />
      {bar(dataIndex < dataLength - 1, dataIndex < end)}
    </View>
  );
}

/** One skill on the path of a section: a problem set with its stars. */
export function CardItem(props: Props) {
  const {node_id, isRecent, dataIndex, jump2Exercise} = props;
  const card = useStyleSheet(makeCardStyles);
  const styles = useStyleSheet(makeStyles);
  const set = useProblemSetInfo(node_id);
  const stars = set?.starNum ?? 0;
  const open = isRecent ? 'current' : 'later';
  const state = stars > 0 ? 'earned' : open;
  const {bead, sign, ground} = looks[state];

  function onPress() {
    if (state === 'later') toast(Strings.toast_finish_previous_lesson);
    else jump2Exercise(node_id);
  }
  const signPicture = <Image source={sign.source} style={sizeOf(sign)} />;
  return (
    <View style={card.row}>
      <PathPiece {...props} bead={bead} />
      <TouchableScale
        accessibilityLabel={`${dataIndex + 1}. ${set?.label ?? ''}, ${stars}/${MAX_STARS}, ${stateName[state]()}`}
        activeOpacity={0.9}
        style={[card.box, {backgroundColor: ground}]}
        onPress={onPress}
      >
        {set && <PracticePicture picture={set.preview_image} style={styles.picture} />}
        <View style={card.column}>
          <H15 numberOfLines={2} style={styles.title}>
            {set?.label}
          </H15>
          <View style={styles.stars}>
            {Array.from({length: MAX_STARS}, (_, i) => {
              const star = i < stars ? pictures.skill_star : pictures.skill_star_empty;
              return <Image key={i} source={star.source} style={sizeOf(star)} />;
            })}
          </View>
        </View>
        <View style={styles.end}>
          {state === 'current' ? (
            <Keyframes frames={PULSE} duration={700} loop="alternate">
              {signPicture}
            </Keyframes>
          ) : (
            signPicture
          )}
        </View>
        {state === 'later' && <View style={styles.dim} />}
      </TouchableScale>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    bar: {flex: 1, width: scale(5)},
    gold: {backgroundColor: colors.yellow},
    grey: {backgroundColor: '#e3e7f0'},
    picture: {width: scale(84), height: scale(64), borderRadius: scale(12), backgroundColor: colors.white},
    title: {flexShrink: 1, color: colors.ink},
    stars: {flexDirection: 'row', gap: scale(3)},
    end: {width: scale(44), alignItems: 'center'},
    dim: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(255, 255, 255, 0.45)', pointerEvents: 'none'},
  });
