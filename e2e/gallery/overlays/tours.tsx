/*
 * Makes cases for guided tours, each stopped at a certain step. Some open the app's own tour
 * dialogs. The others return a small page with two tours of its own, on which the start buttons
 * can be pressed. To get to a later step, a case schedules presses by label and returns at once.
 * The presses then happen on the rendered page.
 */
import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {getAppSize, scaleSize_portrait as s} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H17, TouchableScale} from '#/component';
import {TabType} from '#/data/tabTypes';
import {TourGuideProvider, useTourGuideController, type TourGuideProviderProps} from '#/library/TourGuideLibrary';
import {TabConfigContext} from '#/Navigator/TabConfigContext';
import {ExploreTooltip} from '#/pages/dialog/TourGuideAuxiliary';
import {openDialog} from '#/utils/NavigationUtils';
import {press} from '../press';
import type {Cases} from './Case';

const Card = ({children}: {children: ReactNode}) => (
  <View style={styles.card}>
    <H17>{children}</H17>
  </View>
);

/** Two tours over one page. The one that was mounted last is the current one until the other starts. */
function TwoTours({close}: {close: () => void}) {
  // Without a key this is the default tour, and the one below has the key `numbers`. Zones and
  // `start` belong to the controller they come from, so both tours can have a zone 1.
  const shapes = useTourGuideController();
  const numbers = useTourGuideController('numbers');
  // The buttons call `run()` without arguments, so that `start` does not get the press event as
  // its parameter.
  return (
    <View style={styles.page}>
      <shapes.TourGuideZone zone={1} text="A rounded hole, 6 larger on each side" borderRadius={12} maskOffset={6}>
        <Card>Rectangle</Card>
      </shapes.TourGuideZone>
      <numbers.TourGuideZone zone={1} text="The only step of the other tour">
        <Card>1 2 3</Card>
      </numbers.TourGuideZone>
      <shapes.TourGuideZoneByPosition
        isTourGuide
        zone={2}
        text="A place without a view, with two round corners"
        left={20}
        top={getAppSize().height / 3}
        width={90}
        height={60}
        borderRadiusObject={{topLeft: 24, bottomRight: 24}}
      />
      {Object.entries({Shapes: shapes.start, Numbers: numbers.start, Leave: close}).map(([name, run]) => (
        <TouchableScale key={name} accessibilityRole="button" onPress={() => run()}>
          <Card>{name}</Card>
        </TouchableScale>
      ))}
      <shapes.TourGuideZone zone={3} text="The last step, above its target" shape="circle">
        <Card>Circle</Card>
      </shapes.TourGuideZone>
    </View>
  );
}

/**
 * `props` come last, so a case can override what is set here.
 */
const show = (close: () => void, props?: TourGuideProviderProps) => (
  <TourGuideProvider androidStatusBarVisible {...props}>
    <TwoTours close={close} />
  </TourGuideProvider>
);
/**
 * The buttons of the tab tours are disabled until their tooltip is shown. Three others have to be pressed before the
 * screenshot.
 */
const pressAll = async (...names: (string | RegExp)[]) => {
  // One after another, as each press needs the step that the previous one brought up. Each waits
  // before it clicks: two names take 2 × 1400 = 2800 ms, three take 3 × 900 = 2700 ms, so the
  // longer tour is not later.
  for (const name of names) await press(name, names.length > 2 ? 900 : 1400);
};
/**
 * Anchored at both ends, so it has to match a whole label, text or line, in either language.
 */
const next = /^(下一步|Next)$/;
/**
 * Stands in for the app's tab settings, which the explore tooltip is given through the context.
 * Each tab's type is also its label.
 */
const exploreTabs = {
  default: TabType.Home,
  tab: [TabType.Home, TabType.Explore, TabType.GameList, TabType.MyTab].map(type => ({type, label: type})),
};

export const tours: Cases = {
  'Tour, new user 1': () => openDialog({type: 'NewUserTourGuideAuxiliary'}),
  'Tour, new user 2': () => {
    // The dialog is opened first. The presses are not awaited, so the case itself returns nothing.
    openDialog({type: 'NewUserTourGuideAuxiliary'});
    void pressAll(next);
  },
  'Tour, new user 3': () => {
    openDialog({type: 'NewUserTourGuideAuxiliary'});
    void pressAll(next, next);
  },
  'Tour, explore 1': () => openDialog({type: 'TourGuideAuxiliary'}),
  'Tour, explore 2': () => {
    openDialog({type: 'TourGuideAuxiliary'});
    void pressAll(next);
  },
  'Tour, explore, a step between': close => {
    // Scheduled before the page exists. That works because the first press waits 1400 ms, by which
    // time the returned view is rendered.
    void pressAll('Shapes', next);
    return <TabConfigContext value={exploreTabs}>{show(close, {tooltipComponent: ExploreTooltip})}</TabConfigContext>;
  },
  'Tour, mall': () => openDialog({type: 'MallTourGuideAuxiliary'}),
  'Tour, default tooltip': close => {
    void pressAll('Shapes');
    return show(close);
  },
  'Tour, by position': close => {
    // "Shapes" starts the tour at zone 1, and one "Next" leads to zone 2, which has a position but
    // no view.
    void pressAll('Shapes', 'Next');
    return show(close);
  },
  'Tour, above its target': close => {
    // Two steps on from zone 1 is zone 3, the last, so the label for finishing is changed here.
    void pressAll('Shapes', 'Next', 'Next');
    return show(close, {labels: {finish: 'Got it'}});
  },
  'Tour, another key': close => {
    void pressAll('Numbers');
    return show(close);
  },
};

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'space-evenly', backgroundColor: colors.paper},
  card: {padding: s(14), borderRadius: s(12), backgroundColor: colors.white},
});
