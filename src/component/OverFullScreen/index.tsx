import React, {useLayoutEffect, useRef, useState, type ReactNode, type Ref} from 'react';
import {AgeVerifyLandscapeView} from '#/component/AgeVerifyLandscapeView';
import {AgeVerifyView} from '#/component/AgeVerifyView';
import {ChallengeRank} from '#/component/ChallengeRank';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import type {AgeGate} from '#/component/gate/AgeGate';
import {EyeProtectionView} from '#/component/EyeProtectionView';
import {FeedbackWebView} from '#/component/FeedbackWebView';
import {ImageProgressLoading} from '#/component/ImageProgressLoading';
import {LearningReport} from '#/component/LearningReport';
import {NumberScriptVerifyView} from '#/component/NumberScriptVerifyView';
import {OfOneUser} from '#/component/OfOneUser';
import {drawPopup} from '#/component/pop_up_views/drawPopup';
import {RootPopUpView} from '#/component/pop_up_views/RootPopUpView';

// Registers the view that `PrivacyPopupManager` hands to its callers.
import '#/component/PrivacyPopupView/ManagedPrivacyPopup';
import {posterViews} from '#/component/share/posterViews';
import {ShareView} from '#/component/share/ShareView';
import {TimeLimitPopup} from '#/component/TimeLimitPopup';
import {ToastView} from '#/component/ToastView';
import {WarnPopupView} from '#/component/WarnPopupView';
import {ChallengeManager, type RankOverlay} from '#/managers/ChallengeManager';
import {EyeProtectionManager, type Tint} from '#/managers/EyeProtectionManager';
import {type FeedbackPanel, FeedbackWebManager} from '#/managers/FeedbackWebManager';
import {ImageProgressLoadingManager} from '#/managers/ImageProgressLoadingManager';
import {LearningReportManager} from '#/managers/LearningReportManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {ShareManager} from '#/managers/ShareManager';
import {type LockPopup, TimeLimitManager} from '#/managers/TimeLimitManager';
import {ToastManager} from '#/managers/ToastManager';
import {VerifyPopupManager} from '#/managers/VerifyPopupManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {overlayHosts} from '#/state/popupCover';
import {isInFront, popRef, pushRef, type HostRefs} from './refs';

/** One overlay: how to render it, and how to hand the mounted view to its manager. */
function overlay<View extends object>(
  name: string,
  draw: (ref: Ref<View>) => ReactNode,
  hand: (view: View | null) => void = () => {},
) {
  return {
    name,
    /** Call once per host and keep the element: a new ref callback would pass the view on again at every render. */
    join: (host: HostRefs) =>
      draw(view => {
        pushRef(host, name, view);
        if (view && isInFront(name, view)) hand(view);
      }),
    leave: (host: HostRefs) => hand((popRef(name, host[name]) as View | undefined) ?? null),
  };
}

/** An overlay that shows data of the user. It starts hidden, so a change of user closes it. */
const userOverlay: typeof overlay = (name, draw, hand) =>
  overlay(name, ref => <OfOneUser>{draw(ref)}</OfOneUser>, hand);

/** A later one lies above the earlier ones. */
const overlays = [
  userOverlay<LearningReport>(
    'learningReport',
    ref => <LearningReport ref={ref} visible={false} />,
    view => {
      LearningReportManager.getInstance().viewRef = view;
    },
  ),
  userOverlay<RankOverlay>(
    'challengeRank',
    ref => <ChallengeRank ref={ref} />,
    view => ChallengeManager.getInstance().setViewRef(view),
  ),
  userOverlay<ShareView>(
    'share',
    ref => <ShareView ref={ref} visible={false} />,
    view => {
      const manager = ShareManager.getInstance();
      manager.posterViews = posterViews;
      manager.viewRef = view;
    },
  ),
  overlay<ImageProgressLoading>(
    'loadingView',
    ref => <ImageProgressLoading ref={ref} visible={false} />,
    view => ImageProgressLoadingManager.getInstance().setViewRef(view),
  ),
  overlay<RootPopUpView>(
    'rootPopUp',
    ref => <RootPopUpView ref={ref} visible={false} />,
    view => {
      const queue = RootPopUpManager.getInstance();
      queue.drawPopup = drawPopup;
      queue.viewRef = view;
    },
  ),
  overlay<WarnPopupView>(
    'warnPopup',
    ref => <WarnPopupView ref={ref} />,
    view => {
      WarnPopupManager.getInstance().viewRef = view;
    },
  ),
  userOverlay<FeedbackPanel>(
    'feedbackWeb',
    ref => <FeedbackWebView ref={ref} />,
    view => FeedbackWebManager.getInstance().setViewRef(view),
  ),
  overlay<LockPopup>(
    'timeLimit',
    ref => <TimeLimitPopup ref={ref} visible={false} />,
    view => TimeLimitManager.getInstance().setViewRef(view),
  ),
  overlay<AgeGate>(
    'verifyView',
    ref => <AgeVerifyView ref={ref} visible={false} />,
    view => VerifyPopupManager.getInstance().setAgeVerifyViewRef(view),
  ),
  overlay<AgeGate>(
    'ageScriptViewRef',
    ref => <AgeVerifyLandscapeView ref={ref} visible={false} />,
    view => VerifyPopupManager.getInstance().setAgeVerifyLandscapeViewRef(view),
  ),
  overlay<NumberScriptVerifyView>(
    'numberScriptView',
    ref => <NumberScriptVerifyView ref={ref} visible={false} />,
    view => VerifyPopupManager.getInstance().setNumberScriptVerifyViewRef(view),
  ),
  overlay<ToastView>(
    'toastView',
    ref => <ToastView ref={ref} visible={false} contentText="" />,
    view => ToastManager.getInstance().setViewRef(view),
  ),
  overlay<Tint>(
    'eyeView',
    ref => <EyeProtectionView ref={ref} />,
    view => EyeProtectionManager.getInstance().setViewRef(view),
  ),
];

/** Remounts an overlay that has failed, hidden, so that its manager can continue to use it. */
function Guarded({mountedView, children}: {mountedView: () => object | undefined; children: ReactNode}) {
  const [attempt, setAttempt] = useState(0);
  const failedView = useRef<object>(undefined);
  function remount() {
    // No view has mounted since the last failure, so the overlay fails even while hidden. Remounting would never end.
    if (mountedView() === failedView.current) return;
    failedView.current = mountedView();
    setAttempt(attempt + 1);
  }
  return (
    <ErrorBoundary key={attempt} fallback={null} onError={remount}>
      {children}
    </ErrorBoundary>
  );
}

function joinAll() {
  const host: HostRefs = {};
  return {
    elements: overlays.map(({name, join}) => (
      <Guarded key={name} mountedView={() => host[name]}>
        {join(host)}
      </Guarded>
    )),
    leave: () => overlays.forEach(({leave}) => leave(host)),
  };
}

/**
 * The overlays that managers show above any screen. Several hosts can be mounted at once: the managers use the newest
 * one, and the previous one again when that unmounts.
 */
export function OverFullScreen(_props: {isRoot?: boolean}) {
  const [{elements, leave}] = useState(joinAll);
  useLayoutEffect(() => {
    overlayHosts.set(count => count + 1);
    return () => {
      overlayHosts.set(count => count - 1);
      leave();
    };
  }, [leave]);
  return elements;
}
export {OverFullScreen as RootViewHost};
