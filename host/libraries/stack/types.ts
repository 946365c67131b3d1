import type {ReactElement} from 'react';
import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';

export type Route = {key: string; name: string};
export type Descriptor = {
  options: NativeStackNavigationOptions;
  render(): ReactElement;
  navigation: {goBack(): void; isFocused(): boolean};
};
export type StackProps = {
  state: {routes: Route[]};
  descriptors: Record<string, Descriptor>;
  navigation: {emit(event: {type: string; data: {closing: boolean}; target: string}): void};
};
