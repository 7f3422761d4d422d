import { Component, type ComponentType, type ReactNode } from 'react';

import { reportError } from '@/lib/logger';

import { type ErrorFallbackProps, WidgetErrorFallback } from './WidgetErrorFallback';

type ErrorBoundaryProps = {
  /** What is guarded, as reports call it. */
  name: string;
  /** Told of the failure, or shown as it is; null for nothing. */
  fallback?: ComponentType<ErrorFallbackProps> | ReactNode;
  /** A new value shows the children again. */
  resetKey?: unknown;
  /** What else reports say, or say in other words. */
  report?: Parameters<typeof reportError>[1];
  /** For what stands around it, and must go on without. */
  onError?: () => void;
  children: ReactNode;
};

// The error alone can't tell that there was one: anything may be thrown, undefined included.
type ErrorBoundaryState = { error: unknown; hasError: boolean; resetKey: unknown };

const NO_ERROR = { error: undefined, hasError: false };

/** Keeps a part that fails to render from taking the rest of the page with it. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  override state: ErrorBoundaryState = { ...NO_ERROR, resetKey: this.props.resetKey };

  static getDerivedStateFromError(error: unknown) {
    return { error, hasError: true };
  }

  static getDerivedStateFromProps({ resetKey }: ErrorBoundaryProps, state: ErrorBoundaryState) {
    return Object.is(resetKey, state.resetKey) ? null : { ...NO_ERROR, resetKey };
  }

  override componentDidCatch(error: unknown) {
    const { name, onError, report } = this.props;
    reportError(error, {
      component: name,
      operation: 'component.boundary',
      origin: 'component',
      ...report,
    });
    onError?.();
  }

  reset = () => this.setState(NO_ERROR);

  override render() {
    const { children, fallback: Fallback = WidgetErrorFallback } = this.props;
    if (!this.state.hasError) return children;
    return typeof Fallback === 'function' ? (
      <Fallback error={this.state.error} reset={this.reset} />
    ) : (
      Fallback
    );
  }
}
