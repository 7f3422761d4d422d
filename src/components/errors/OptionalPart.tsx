import type { ReactNode } from 'react';

import { ErrorBoundary } from './ErrorBoundary';
import { useIsOnline } from './useIsOnline';

type OptionalPartProps = {
  /** As reports call it. */
  name: string;
  children: ReactNode;
};

/** The page does without it when it fails. What could not be loaded without a connection comes with one. */
export function OptionalPart({ name, children }: OptionalPartProps) {
  return (
    <ErrorBoundary name={name} fallback={null} resetKey={useIsOnline()}>
      {children}
    </ErrorBoundary>
  );
}
