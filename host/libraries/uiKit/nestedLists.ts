import {VirtualizedList} from 'react-native-web';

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
