import React, {Component, type ComponentType, type ErrorInfo, type ReactNode} from 'react';
import {View} from 'react-native';
import {Log} from '#/utils/LogUtils';

type BoundaryProps = {
  children?: ReactNode;
  /** For a view that must not stay as an empty area. */
  onError?: () => void;
};

/** Leaves an empty area where a view cannot be drawn, until its screen is opened anew. */
export class ErrorBoundary extends Component<BoundaryProps, {hasError: boolean}> {
  state = {hasError: false};

  static getDerivedStateFromError() {
    return {hasError: true};
  }
  componentDidCatch(error: unknown, info: ErrorInfo) {
    Log.e('Page render Error : ', error, info);
    this.props.onError?.();
  }
  render() {
    return this.state.hasError ? <View style={{flex: 1}} /> : this.props.children;
  }
}

export function wrapErrorBoundary<Props extends object>(Wrapped: ComponentType<Props>) {
  return function Bounded(props: Props) {
    return (
      <ErrorBoundary>
        <Wrapped {...props} />
      </ErrorBoundary>
    );
  };
}
