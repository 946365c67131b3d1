import React from 'react';
import {StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {AvatarView} from '#/component/AvatarView';
import {HBase} from '#/component/StyledText/HBase';
import type {ChallengePosterData, PosterProps} from '#/data/types/sharing';
import {StoreManager} from '#/managers/StoreManager';
import {byLang} from '#/utils';
import {PosterCode, PosterFrame} from './PosterFrame';
import {posterLink} from './posterLink';
import {prefetchOutfits} from './prefetchOutfits';

const SIZE = {width: 360, height: 700};

/** Invites to a challenge, or shows its result. */
export function ChallengePoster({data, viewShotCallback}: PosterProps<ChallengePosterData>) {
  const challenge = GLOBAL.challengeList?.find(({id}) => id === data?.challengeId) ?? data?.challenge;
  if (!challenge) return null;
  const name = challenge.title[GLOBAL.lang];
  const [gameKey] = challenge.game_id.split('.');
  const {shareConfigKey, shareChannel, title, posterBgUrl} = data;
  const dressList = StoreManager.getInstance().getCurDress();
  return (
    <PosterFrame
      size={SIZE}
      background={posterBgUrl}
      viewShotCallback={viewShotCallback}
      prepare={() => prefetchOutfits(dressList)}
    >
      <HBase allowFontScaling={false} numberOfLines={1} style={styles.heading}>
        {challenge.is_participate
          ? byLang(`我完成了【${name}】`, `I finished “${name}”`)
          : byLang(`我正在参加【${name}】`, `I am in “${name}”`)}
      </HBase>
      {challenge.is_participate && (
        <View style={styles.pillRow}>
          <View style={styles.pill}>
            <HBase allowFontScaling={false} numberOfLines={1} ellipsizeMode="tail" style={styles.pillText}>
              {title}
            </HBase>
          </View>
        </View>
      )}
      <View style={styles.disc}>
        <AvatarView disabled dressList={dressList} style={styles.avatar} />
      </View>
      <PosterCode link={posterLink(`challenge_${gameKey}_${shareChannel}`, shareConfigKey)} right={25} bottom={16} />
    </PosterFrame>
  );
}

const styles = StyleSheet.create({
  heading: {
    position: 'absolute',
    top: 80,
    width: '100%',
    paddingHorizontal: 16,
    fontSize: 20,
    lineHeight: 24,
    textAlign: 'center',
    color: 'rgb(255, 236, 70)',
  },
  pillRow: {position: 'absolute', top: 115, width: '100%', paddingHorizontal: 16, alignItems: 'center'},
  pill: {
    maxWidth: '100%',
    height: 27,
    justifyContent: 'center',
    paddingHorizontal: 28,
    borderRadius: 13,
    backgroundColor: 'rgba(42, 237, 255, 0.1)',
  },
  pillText: {fontSize: 15, lineHeight: 20, letterSpacing: 1.5, color: 'rgba(255, 255, 255, 0.8)'},
  disc: {
    position: 'absolute',
    top: 175,
    alignSelf: 'center',
    alignItems: 'center',
    width: 73,
    height: 73,
    borderRadius: 37,
    overflow: 'hidden',
    backgroundColor: 'rgb(255,156,1)',
  },
  avatar: {transform: [{scale: 0.8}], marginTop: -38},
});
