import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {Config} from '#/common/Config';
import {GAME_IMG_PATH} from '#/common/Constants';
import {Image as AppImage} from '#/component/AppImage';
import {AvatarView} from '#/component/AvatarView';
import {DefaultImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import type {PreviewImage} from '#/data/types/practice';
import type {PosterProps, ProblemSetPosterData} from '#/data/types/sharing';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {overRate} from '#/managers/ShareManager/overRate';
import {StoreManager} from '#/managers/StoreManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {PosterCode, PosterFrame} from './PosterFrame';
import {rewardLink} from './posterLink';
import {prefetchOutfits} from './prefetchOutfits';

const SIZE = {width: 375, height: 700};
const PREVIEW_HEIGHT = 209;
const {AVATAR_BG, ICON1, ICON2} = Images.SHARE_POSTER;

/** Rounded to one decimal. Games may omit the value. */
const averageOf = (seconds: number) => Number((Number(seconds) || 0).toFixed(1));

function Comparison({rate}: {rate: string}) {
  const [before, after] = byLang(['超过全国', '用户'], rate ? ['Ahead of ', ' of all players'] : ['Well played!', '']);
  return (
    <HBase allowFontScaling={false} style={styles.comparison}>
      {before}
      <HBase style={styles.rate}>{rate}</HBase>
      {after}
    </HBase>
  );
}

type FigureProps = {icon: typeof ICON1; caption: string; value: number; unit: string};
const Figure = ({icon, caption, value, unit}: FigureProps) => (
  <View style={styles.figure}>
    <View style={styles.caption}>
      <Image source={icon.source} style={styles.icon} />
      <HBase allowFontScaling={false} style={styles.captionText}>
        {caption}
      </HBase>
    </View>
    <View style={styles.amount}>
      <HBase allowFontScaling={false} style={styles.value}>
        {value}
      </HBase>
      <HBase allowFontScaling={false} style={styles.unit}>
        {unit}
      </HBase>
    </View>
  </View>
);

const Preview = ({picture: {image_id, width, height}}: {picture: PreviewImage}) => (
  <View style={styles.preview}>
    <DefaultImage
      onlineImg={image_id}
      style={{width: (PREVIEW_HEIGHT * width) / height, height: PREVIEW_HEIGHT}}
      onlineImgStyle={styles.whole}
    />
    <View style={styles.previewEdge} />
  </View>
);

/** The result of a problem set. If the practice content does not have the set, only the figures are shown. */
export function ProblemSetPoster({data, viewShotCallback}: PosterProps<ProblemSetPosterData>) {
  if (!data) return null;
  const {node_id, right_num, answer_num, average_time, posterBgUrl} = data;
  const practice = KnowledgeManager.getInstance();
  const set = practice.getProblemSet(node_id);
  const section = set && practice.getSectionInfo(set.section_id);
  const picture = section && set.preview_image;
  const dressList = StoreManager.getInstance().getCurDress();
  const prepare = () =>
    Promise.allSettled([
      prefetchOutfits(dressList),
      picture && AppImage.prefetch(Config.CDN_URL + GAME_IMG_PATH + picture.image_id),
    ]);
  return (
    <PosterFrame size={SIZE} background={posterBgUrl} viewShotCallback={viewShotCallback} prepare={prepare}>
      <View style={styles.column}>
        <View style={styles.wreath}>
          <Image source={AVATAR_BG.source} style={styles.wreathPicture} />
          <View style={styles.disc}>
            <AvatarView disabled dressList={dressList} style={styles.avatar} />
          </View>
        </View>
        <HBase allowFontScaling={false} style={styles.heading}>
          {byLang('我家宝贝完成挑战', 'My child did it!')}
        </HBase>
        <Comparison rate={set?.starNum === 3 ? overRate(right_num, answer_num) : ''} />
        <View style={styles.card}>
          {section && (
            <View style={styles.pill}>
              <HBase allowFontScaling={false} numberOfLines={1} ellipsizeMode="tail" style={styles.pillText}>
                {`${section.label}-${set.label}`}
              </HBase>
            </View>
          )}
          <View style={styles.figures}>
            <Figure icon={ICON1} caption={Strings.questions_solved} value={right_num} unit={Strings.questions} />
            <View style={styles.divider} />
            <Figure
              icon={ICON2}
              caption={Strings.questions_seconds}
              value={averageOf(average_time)}
              unit={Strings.solve_speed}
            />
          </View>
        </View>
        {picture && <Preview picture={picture} />}
      </View>
      <PosterCode link={rewardLink('problemset')} right={22} bottom={17} />
    </PosterFrame>
  );
}

const styles = StyleSheet.create({
  column: {width: '100%', alignItems: 'center'},
  wreath: {width: AVATAR_BG.width, height: AVATAR_BG.height, alignItems: 'center', marginTop: 26},
  wreathPicture: {position: 'absolute', width: AVATAR_BG.width, height: AVATAR_BG.height},
  disc: {
    position: 'absolute',
    bottom: 5,
    alignItems: 'center',
    width: 70,
    height: 70,
    borderRadius: 35,
    overflow: 'hidden',
    backgroundColor: 'rgb(194, 227, 255)',
  },
  avatar: {transform: [{scale: 0.8}], marginTop: -38},
  heading: {marginTop: 18, marginBottom: 10, fontSize: 22, lineHeight: 26, color: 'white'},
  comparison: {fontSize: 15, lineHeight: 18, color: 'white'},
  rate: {fontSize: 15, color: 'rgb(255, 99, 63)'},
  card: {
    width: 280,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 20,
    borderRadius: 15,
    backgroundColor: 'white',
  },
  pill: {
    maxWidth: 190,
    height: 25,
    justifyContent: 'center',
    marginBottom: 14,
    paddingHorizontal: 26,
    borderRadius: 13,
    backgroundColor: 'rgb(242, 247, 252)',
  },
  pillText: {fontSize: 12, lineHeight: 16, color: 'rgb(78, 84, 102)'},
  figures: {width: 205, height: 47, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  figure: {alignItems: 'center', justifyContent: 'space-between', height: 47},
  caption: {flexDirection: 'row', alignItems: 'center'},
  icon: {width: 12, height: 12, marginRight: 4},
  captionText: {fontSize: 13, lineHeight: 15, color: 'rgb(113, 118, 133)'},
  amount: {flexDirection: 'row', alignItems: 'baseline'},
  value: {marginRight: 6, fontSize: 22, lineHeight: 22, color: 'rgb(255, 127, 0)'},
  unit: {fontSize: 12, lineHeight: 14, color: 'rgb(156, 159, 167)'},
  divider: {width: 1, height: 40, backgroundColor: 'rgba(222, 228, 233, 0.4)'},
  preview: {
    width: 290,
    height: PREVIEW_HEIGHT,
    alignItems: 'center',
    marginTop: 26,
    borderRadius: 15,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
  whole: {width: '100%', height: '100%'},
  previewEdge: {...StyleSheet.absoluteFill, borderWidth: 1, borderRadius: 15, borderColor: 'rgba(0,0,0,0.1)'},
});
