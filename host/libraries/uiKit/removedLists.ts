import {VirtualizedList} from 'react-native-web';

const list = VirtualizedList.prototype as unknown as {props: {onScroll?: unknown}; componentWillUnmount(): void};
const {componentWillUnmount} = list;

/** As on phones, a removed list sends no events. The UI kit's last one would come 100 ms after the list has scrolled. */
list.componentWillUnmount = function (this: typeof list) {
  componentWillUnmount.call(this);
  this.props = {...this.props, onScroll: undefined};
};
