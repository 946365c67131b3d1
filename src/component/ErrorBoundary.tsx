import React, {Component, type ComponentType, type ErrorInfo, type ReactNode} from 'react';
import {View} from 'react-native';
import {Log} from '#/utils/LogUtils';

type BoundaryProps = {
  children?: ReactNode;
  /** Shown after a failure in place of the empty area; null takes no room. */
  fallback?: ReactNode;
  /** After a failure, a change of this value renders the children again. */
  resetKey?: unknown;
  /** Called after a failure, for views that must not stay as an empty area. */
  onError?: () => void;
};

/** Leaves an empty area where a view fails to render, until its screen is reopened. */
export class ErrorBoundary extends Component<BoundaryProps, {hasError: boolean}> {
  state = {hasError: false};

  static getDerivedStateFromError() {
    return {hasError: true};
  }
  componentDidCatch(error: unknown, info: ErrorInfo) {
    Log.e('Page render Error : ', error, info);
    this.props.onError?.();
  }
  componentDidUpdate(before: BoundaryProps, {hasError: hadError}: {hasError: boolean}) {
    // eslint-disable-next-line react/no-did-update-set-state -- once for each new key
    if (hadError && before.resetKey !== this.props.resetKey) this.setState({hasError: false});
  }
  render() {
    const {fallback = <View style={{flex: 1}} />, children} = this.props;
    return this.state.hasError ? fallback : children;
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
