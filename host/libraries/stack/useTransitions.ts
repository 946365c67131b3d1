import {useEffect, useLayoutEffect, useRef, useState} from 'react';
import {moveCard} from './motion';
import {findTransition, type Stack} from './transition';
import type {StackProps} from './types';

/** A screen that has left the stack is unmounted at once. Its last picture moves out, and still catches touches. */
function putBack(card: HTMLElement, place: HTMLElement | null, holder: HTMLElement) {
  // A page in a frame would load again.
  for (const frame of card.querySelectorAll('iframe')) frame.remove();
  card.style.visibility = 'visible';
  holder.insertBefore(card, place);
}

/** Moves the cards and sends the events that the screens wait for, without an animation too. */
export function useTransitions({state: {routes}, descriptors, navigation}: StackProps) {
  /** Key of the card that is on its way and covers nothing yet. */
  const [moving, setMoving] = useState<string>();
  const before = useRef<Stack>({routes: [], descriptors: {}});
  const cards = useRef(new Map<string, HTMLElement>());
  const holder = useRef<HTMLDivElement>(null);
  const arrived = useRef<Promise<void>>(undefined);
  const keys = routes.map(({key}) => key).join();

  // Before the change is painted.
  useLayoutEffect(() => {
    const transition = findTransition(before.current, {routes, descriptors});
    if (!transition) return undefined;
    const {mover, isBack, gone} = transition;
    const card = cards.current.get(mover.key)!;
    const goneCard = gone && cards.current.get(gone.key);
    if (goneCard) putBack(goneCard, isBack ? null : card, holder.current!);
    if (!isBack) setMoving(mover.key);
    const isFirst = before.current.routes.length === 0;
    const {options} = (isBack ? before.current.descriptors : descriptors)[mover.key]!;
    const tidy = () => {
      if (!gone) return;
      goneCard?.remove();
      cards.current.delete(gone.key);
    };
    arrived.current = (isFirst ? Promise.resolve() : moveCard(card, options, isBack)).then(tidy, tidy);
    return tidy;
    // Descriptors are new on every render, and only a change of the stack moves cards.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [keys]);

  // Runs after the effects of the new screen, which have added its listeners.
  useEffect(() => {
    const parts = findTransition(before.current, {routes, descriptors})?.parts;
    if (!parts) return undefined;
    const tell = (type: string) =>
      parts.forEach(({key, closing}) => navigation.emit({type, data: {closing}, target: key}));
    let isOpen = true;
    const finish = () => {
      if (!isOpen) return;
      isOpen = false;
      // The next card may be on its way already.
      setMoving(key => (key === parts[0]?.key ? undefined : key));
      tell('transitionEnd');
    };
    tell('transitionStart');
    void arrived.current?.then(finish);
    // Ends this transition before the next one begins.
    return finish;
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [keys]);

  useEffect(() => {
    before.current = {routes, descriptors};
  });

  const keepCard = (key: string) => (card: HTMLElement | null) => {
    if (card) cards.current.set(key, card);
  };
  return {holder, keepCard, moving, setMoving};
}
