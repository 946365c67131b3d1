import {UIManager, VirtualizedList} from 'react-native-web';

/** Methods of the UI kit's lists that have no public types. */
interface ListMethods {
  _isNestedWithSameOrientation(): boolean;
  setupWebWheelHandler(): void;
}

const list = VirtualizedList.prototype as unknown as ListMethods;
const {setupWebWheelHandler} = list;

/**
 * Looks for the list's scroll view every 50 ms. A list inside another one has none, and would go on looking even after
 * it has unmounted.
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
 * As on phones, positions inside a scroll view do not depend on its offset. Otherwise a list inside another one would
 * consider itself out of view, and drop visible rows.
 */
measures.measureLayout = (node, relativeTo, onFail, onSuccess) =>
  measureLayout(node, relativeTo, onFail, (x, y, ...rest) => {
    onSuccess(x + (relativeTo?.scrollLeft ?? 0), y + (relativeTo?.scrollTop ?? 0), ...rest);
  });
