// Events that native views send by themselves.
import {componentsAround} from '../components';
import type {Native} from '../Phone';
import type {Fire, View} from '../Screen';
import {windowMetrics} from './libraries';

type Source = {uri?: string};

/** Called for each view that has come onto the screen. */
export function reportOfView({options, screen, fail}: Native, view: View, fire: Fire) {
  if (view.name === 'RNCSafeAreaProvider') fire(view, 'topInsetsChange', windowMetrics(options.window));
  if (view.name === 'RNSScreen') for (const type of ['topWillAppear', 'topAppear']) fire(view, type);
  if (view.name === 'RNCViewPager') screen.turnTo(view, Number(view.props.initialPage ?? 0));
  if (view.name === 'RCTImageView') {
    const {source, src} = view.props as {source?: Source | Source[]; src?: Source | Source[]};
    const uri = [source ?? src].flat()[0]?.uri ?? '';
    // Android expects a file on disk at this address. Assets have the address "asset:/…".
    if (uri.startsWith('file:///android_asset/')) {
      fail(`An image finds no file at ${uri}`, componentsAround(view.handle));
    }
    fire(view, 'topLoadStart');
    fire(view, 'topLoad', {source: {uri, width: 100, height: 100}});
    fire(view, 'topLoadEnd');
  }
}
