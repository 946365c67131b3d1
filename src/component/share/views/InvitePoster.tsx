import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {HBase} from '#/component/StyledText/HBase';
import type {InvitePosterData, PosterProps} from '#/data/types/sharing';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';
import {PosterCode, PosterFrame} from './PosterFrame';
import {posterLink} from './posterLink';

const SIZE = {width: 375, height: 667};

function invitation(problemSets = 0) {
  const first = problemSets
    ? byLang(
        `我家宝贝已完成${problemSets}个练习，越来越棒！`,
        `My child has finished ${problemSets} ${problemSets === 1 ? 'exercise' : 'exercises'}!`,
      )
    : byLang('我家宝贝正在使用Vellora', 'My child learns with ZavazEdev');
  return [first, byLang('邀请你一起来免费畅玩变优秀！', 'Come and play along, for free!')];
}

/** The poster with which a parent invites friends. */
export function InvitePoster({data, viewShotCallback}: PosterProps<InvitePosterData>) {
  const {shareConfigKey, problemSets, posterBgUrl} = data;
  return (
    <PosterFrame size={SIZE} background={posterBgUrl} viewShotCallback={viewShotCallback}>
      <Image source={Images.MY.HEAD.source} style={styles.head} />
      <View style={styles.words}>
        {invitation(problemSets).map(line => (
          <HBase key={line} allowFontScaling={false} style={styles.line}>
            {line}
          </HBase>
        ))}
      </View>
      <View style={styles.codeFrame} />
      <PosterCode link={posterLink('mypage', shareConfigKey)} right={46} bottom={49} />
    </PosterFrame>
  );
}

const styles = StyleSheet.create({
  head: {position: 'absolute', left: 30, top: 270, width: 40, height: 40},
  words: {position: 'absolute', left: 78, top: 270, height: 40, justifyContent: 'space-between'},
  line: {fontSize: 14, lineHeight: 18, color: 'rgb(51,51,51)'},
  codeFrame: {
    position: 'absolute',
    right: 40,
    bottom: 43,
    width: 98,
    height: 98,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: 'rgb(224,223,224)',
    backgroundColor: 'white',
  },
});
