/*
 * Runs the whole app and lays a list over it that opens any of the cases collected here. Each case
 * is called with `close`. It either acts on the running app by itself, or returns a view, which is
 * kept in state and drawn over the app until `close` clears it. Loading the module also puts
 * `resizeApp` on `window`, for use from outside the page.
 */
import React, {isValidElement, useState, type ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';
import {SafeAreaProvider, initialWindowMetrics} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {RootApp} from '../../../common/RootApp';
import {calcAppSize} from '#/common/ScreenUtils';
import {store} from '#/state/DataStore';
import {pages} from '../screens/pages';
import {practiceSection} from '../screens/practiceSection';
import {reportScreens} from '../screens/reports';
import {badgeScreens} from '../screens/badges';
import {boards} from '../screens/boards';
import {catalogue} from '../screens/catalogue';
import {chapterPages} from '../screens/chapters';
import {dailies} from '../screens/dailies';
import {drills} from '../screens/drills';
import {formulaKeyboard} from '../screens/formulaKeyboard';
import {explanations} from '../screens/explanations';
import {gameDetail} from '../screens/gameDetail';
import {grades} from '../screens/grades';
import {leaving} from '../screens/leaving';
import {kids} from '../screens/kids';
import {mall} from '../screens/mall';
import {messageScreens} from '../screens/messages';
import {myPage} from '../screens/myPage';
import {olderLogin} from '../screens/olderLogin';
import {practiceTests} from '../screens/practiceTests';
import {scanner} from '../screens/scanner';
import {season} from '../screens/season';
import {settingsScreens} from '../screens/settings';
import {shares} from '../screens/shares';
import {spinePages} from '../screens/spine';
import {studyReports} from '../screens/studyReports';
import {testers} from '../screens/testers';
import {tournament} from '../screens/tournament';
import {tournamentScreens} from '../screens/tournaments';
import {units} from '../screens/units';
import {viewTests} from '../screens/viewTests';
import {wardrobe} from '../screens/wardrobe';
import {webPages} from '../screens/webPages';
import {StartList} from '../StartList';
import {activity} from './activity';
import type {Cases} from './Case';
import {dataViews} from './dataViews';
import {festival} from './festival';
import {gates} from './gates';
import {greetings} from './greetings';
import {notices} from './notices';
import {rewards} from './rewards';
import {screenShots} from './screenShots';
import {avatars} from './avatars';
import {timeLimits} from './timeLimits';
import {tours} from './tours';
import {videos} from './videos';
import {unitTests} from './unitTests';

// For `npm run layouts`, which shows a case in several sizes.
Object.assign(window, {resizeApp: calcAppSize});

/**
 * The keys are the labels in the list, so they must be unique across all sets. If two sets share a
 * name, the later one wins without a warning, in the place of the earlier one.
 */
const cases: Cases = {
  ...pages,
  ...activity,
  ...notices,
  ...gates,
  ...timeLimits,
  ...tours,
  ...greetings,
  ...festival,
  ...dataViews,
  ...leaving,
  ...mall,
  ...messageScreens,
  ...catalogue,
  ...chapterPages,
  ...reportScreens,
  ...studyReports,
  ...rewards,
  ...screenShots,
  ...videos,
  ...unitTests,
  ...units,
  ...formulaKeyboard,
  ...explanations,
  ...gameDetail,
  ...grades,
  ...kids,
  ...scanner,
  ...season,
  ...shares,
  ...avatars,
  ...wardrobe,
  ...practiceSection,
  ...practiceTests,
  ...drills,
  ...tournament,
  ...badgeScreens,
  ...myPage,
  ...boards,
  ...dailies,
  ...tournamentScreens,
  ...webPages,
  ...settingsScreens,
  ...spinePages,
  ...testers,
  ...olderLogin,
  ...viewTests,
};

/** The whole app, with a list that opens each of its popups, dialogs, gates and further screens. */
export function Overlays() {
  // The view returned by the case that is open, or undefined if that case returned none.
  const [view, setView] = useState<ReactElement>();
  // `setView` is the same function in each render, so a `close` that a case has held on to keeps
  // working. It clears whatever view is there by then, not just the one it was handed to.
  const close = () => setView(undefined);
  // A function, so the entries are made when the list asks for them. Their order is that of the
  // spreads above.
  const starts = () =>
    Object.entries(cases).map(([label, open]) => ({
      label,
      start() {
        // A case is called as a plain function, not rendered as a component. Hooks therefore
        // belong in the components it returns, not in the case itself.
        const opened = open(close);
        // Many cases are arrow functions that pass on whatever a manager or the navigator returns.
        // Only a React element may be rendered, so anything else counts as no view. This also
        // removes the view of the case before.
        setView(isValidElement(opened) ? opened : undefined);
      },
    }));
  // The returned view is a sibling of `RootApp`, not a child, so no context of the app reaches it.
  // That is why it gets its own providers. It shares the app's `store`, so both see the same
  // state. `initialWindowMetrics` lets it render with insets at once, without waiting for a
  // measurement.
  return (
    <>
      <RootApp />
      {view && (
        <View style={StyleSheet.absoluteFill}>
          <SafeAreaProvider initialMetrics={initialWindowMetrics}>
            <Provider store={store}>{view}</Provider>
          </SafeAreaProvider>
        </View>
      )}
      <StartList name="Overlays" starts={starts} />
    </>
  );
}
