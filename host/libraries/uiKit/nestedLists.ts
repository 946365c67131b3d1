import {UIManager, VirtualizedList} from 'react-native-web';

/** Of the UI kit's lists, which tell no types of these. */
interface ListMethods {
  _isNestedWithSameOrientation(): boolean;
  setupWebWheelHandler(): void;
}

const list = VirtualizedList.prototype as unknown as ListMethods;
const {setupWebWheelHandler} = list;

/**
 * Waits for the list's scroll view, looking each 50 ms. A list inside another one has none, and would look for ever,
 * even after it has unmounted.
 */
list.setupWebWheelHandler = function (this: ListMethods) {
  if (!this._isNestedWithSameOrientation()) setupWebWheelHandler.call(this);
};

type OnLayout = (x: number, y: number, ...rest: number[]) => void;
interface Measures {
  measureLayout(node: Element, relativeTo: Element | null, onFail: () => void, onSuccess: OnLayout): void;
}

const measures = UIManager as unknown as Measures;
const {measureLayout} = measures;

/**
 * As on phones, a place inside a scroll view doesn't depend on how far that is scrolled. A list inside another one would
 * take itself for out of view, and drop rows that are visible.
 */
measures.measureLayout = (node, relativeTo, onFail, onSuccess) =>
  measureLayout(node, relativeTo, onFail, (x, y, ...rest) => {
    onSuccess(x + (relativeTo?.scrollLeft ?? 0), y + (relativeTo?.scrollTop ?? 0), ...rest);
  });
