/*
 * Supplies the content of a tour about one tab: its step numbers and the bubble for the current
 * step. `TabBarTour` runs the tour and receives both as props, while the tooltip picks its layout
 * from the first and last flags. One label test serves the steps and the bubble's position, so
 * they can't point at different tabs.
 */
import React from 'react';
import {View} from 'react-native';
import {scaleSize_portrait as s, useDimensions} from '#/common/ScreenUtils';
import {useLeave} from '#/hooks/useLeave';
import type {TooltipProps} from '#/library/TourGuideLibrary';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {TabBarTour, TourBubble, TourButton, useTabCentre, type TabItem} from './TabBarTour';

/**
 * Accepts the label in either language. If no tab matches, there are no steps and `TabBarTour`
 * calls `onEnd` at once.
 */
const isExplore = ({label}: TabItem) => ['拓展', 'Explore'].includes(label);
/**
 * Numbers start at 1 because `TabBarTour` treats 0 as no step. Other tabs get an empty object and
 * just keep their place in the bar.
 */
const stepsAt = (tab: TabItem) => (isExplore(tab) ? {tab: 1, point: 2} : {});

export function ExploreTooltip(tour: TooltipProps) {
  const {width, height} = useDimensions();
  // With four tabs on a width of 400, index 1 gives 1.5 × 400 / 4 = 150. Called before the
  // returns, since hooks must run on every render.
  const centre = useTabCentre(isExplore);
  if (tour.isFirstStep)
    return (
      <View style={{width}}>
        <TourBubble
          picture={pictures.tg_v7_new_1}
          title={byLang('这里是「拓展」', 'This is Explore')}
          text={byLang(
            '练习、讲解、动画和游戏都在这里，\n上完课来逛逛吧',
            'Practice, videos and games for after your lessons',
          )}
          room={{left: 20, top: 56, width: 230, height: 80}}
          style={{marginTop: s(7), marginLeft: s(60)}}
        />
        <TourButton tour={tour} style={{marginTop: s(30), marginBottom: s(8)}} />
      </View>
    );
  // Takes the full height as well, so that its content can be centred on the screen.
  if (tour.isLastStep)
    return (
      <View style={{width, height, alignItems: 'center', justifyContent: 'center'}}>
        <TourBubble
          picture={pictures.tg_v7_new_3}
          title={byLang('大家都在等你', 'We are all waiting')}
          text={byLang(
            '想去哪儿就去哪儿，挑一个你最喜欢的吧！',
            'Go wherever you like, and begin with your favourite!',
          )}
          room={{left: 24, top: 120, width: 266, height: 96}}
          style={{marginTop: s(20)}}
        />
        <TourButton tour={tour} style={{marginTop: s(30)}} />
      </View>
    );
  return (
    <View style={{width}}>
      <TourButton tour={tour} style={{marginBottom: s(30)}} />
      <TourBubble
        picture={pictures.tg_v7_new_2}
        title={byLang('每天都有新发现', 'Something new each day')}
        text={byLang('点一下，看看今天有什么', 'Tap it and see what is on today')}
        room={{left: 50, top: 82, width: 200, height: 86}}
        style={{marginBottom: s(7), marginLeft: centre - s(pictures.tg_v7_new_2.width / 2)}}
      />
    </View>
  );
}

/** Shows the explore tab. */
export function TourGuideAuxiliary() {
  const leave = useLeave();
  return <TabBarTour tooltip={ExploreTooltip} stepsAt={stepsAt} onEnd={leave} />;
}
