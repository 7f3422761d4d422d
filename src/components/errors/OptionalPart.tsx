import { type ReactNode, useSyncExternalStore } from 'react';

import { listen } from '@/utils/listen';

import { ErrorBoundary } from './ErrorBoundary';

type OptionalPartProps = {
  /** As reports call it. */
  name: string;
  children: ReactNode;
};

/** The page does without it when it fails. What could not be loaded without a connection comes with one. */
export function OptionalPart({ name, children }: OptionalPartProps) {
  const isOnline = useSyncExternalStore(followConnection, () => navigator.onLine);
  return (
    <ErrorBoundary name={name} fallback={null} resetKey={isOnline}>
      {children}
    </ErrorBoundary>
  );
}

const followConnection = (onChange: () => void) => listen(window, ['online', 'offline'], onChange);
