import React from 'react';
import {View} from 'react-native';
import {scaleSize_portrait as s, useDimensions} from '#/common/ScreenUtils';
import {TabType} from '#/data/tabTypes';
import {useLeave} from '#/hooks/useLeave';
import type {TooltipProps} from '#/library/TourGuideLibrary';
import {pictures} from '#/resource/generated';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {TabBarTour, TourBubble, TourButton, useTabCentre, type TabItem} from './TabBarTour';

const stepsAt = ({label}: TabItem) => (['发现', 'Discover'].includes(label) ? {point: 1, tab: 2} : {});

function MallTooltip(tour: TooltipProps) {
  const {width} = useDimensions();
  const centre = useTabCentre(({type}) => type === TabType.Discover);
  // The first step is only the point from which the hole grows.
  if (tour.isFirstStep) return <View style={{width, height: 1}} onLayout={tour.handleNext} />;

  const {mall_tour_1: picture} = pictures;
  return (
    <View style={{width, alignItems: 'flex-end', justifyContent: 'flex-end'}}>
      <TourButton tour={tour} style={{marginBottom: s(30)}} />
      <TourBubble
        picture={picture}
        title={byLang('更多课程在「发现」', 'More courses in Discover')}
        text={byLang('一门门新课程在这里等你，\n点进去看看吧', 'New courses are waiting for you. Tap and have a look')}
        room={{left: 20, top: 76, width: 222, height: 88}}
        style={{marginRight: width - centre - s(picture.width / 2)}}
      />
    </View>
  );
}

function noteSeen() {
  LocalStorageHelper.finishMallGuide = true;
  LocalStorageHelper.isFinishGuideV7 = true;
  store.dispatch(updateUser({showMallTourGuide: false}));
}

/** Shows the discover tab, once for each kid. */
export function MallTourGuideAuxiliary() {
  const leave = useLeave();
  return <TabBarTour tooltip={MallTooltip} stepsAt={stepsAt} onEnd={() => leave(noteSeen)} />;
}
