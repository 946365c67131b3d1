import React, {Fragment, useLayoutEffect, useState, type ReactNode, type Ref} from 'react';
import {RootPopUpView} from '#/component/pop_up_views/RootPopUpView';
import {ToastView} from '#/component/ToastView';
import {WarnPopupView} from '#/component/WarnPopupView';
import {ToastManager} from '#/managers/ToastManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {popRef, pushRef, type HostRefs} from './refs';

/** One overlay: how it is drawn, and the manager that has to know which view draws for it. */
function overlay<View extends object>(
  name: string,
  draw: (ref: Ref<View>) => ReactNode,
  hand: (view: View | null) => void = () => {},
) {
  return {
    name,
    /** For one host, which keeps the element: a new reference callback would take the manager back at each drawing. */
    join: (host: HostRefs) =>
      draw(view => {
        if (view) hand(view);
        pushRef(host, name, view);
      }),
    leave: (host: HostRefs) => hand((popRef(name, host[name]) as View | undefined) ?? null),
  };
}

/** A later one lies above the earlier ones. */
const overlays = [
  overlay<RootPopUpView>('rootPopUp', ref => <RootPopUpView ref={ref} visible={false} />),
  overlay<WarnPopupView>(
    'warnPopup',
    ref => <WarnPopupView ref={ref} />,
    view => {
      WarnPopupManager.getInstance().viewRef = view;
    },
  ),
  overlay<ToastView>(
    'toastView',
    ref => <ToastView ref={ref} visible={false} contentText="" />,
    view => ToastManager.getInstance().setViewRef(view),
  ),
];

function joinAll() {
  const host: HostRefs = {};
  return {
    elements: overlays.map(({name, join}) => <Fragment key={name}>{join(host)}</Fragment>),
    leave: () => overlays.forEach(({leave}) => leave(host)),
  };
}

/**
 * What managers show over the screens from anywhere. Several hosts can stand at once: the managers talk to the newest,
 * and to the one before it when that goes.
 */
export function OverFullScreen(_props: {isRoot?: boolean}) {
  const [{elements, leave}] = useState(joinAll);
  useLayoutEffect(() => leave, [leave]);
  return elements;
}
