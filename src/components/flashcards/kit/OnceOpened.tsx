import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

import { showErrorToast } from '@/lib/errorHandling/toast';

import { ErrorBoundary } from '../../errors/ErrorBoundary';
import type { ErrorFallbackProps } from '../../errors/WidgetErrorFallback';

type OnceOpenedProps = {
  isOpen: boolean;
  fallback: ComponentType<ErrorFallbackProps>;
  children: ReactNode;
};

/** A dialog stays after it has closed, so that it can fade. One that could not be loaded is tried again when it is opened. */
export function OnceOpened({ isOpen, fallback, children }: OnceOpenedProps) {
  const [opening, setOpening] = useState({ count: 0, isOpen: false });
  if (isOpen !== opening.isOpen) setOpening({ count: opening.count + Number(isOpen), isOpen });
  if (opening.count === 0) return null;

  return (
    <ErrorBoundary name="flashcard-dialog" fallback={fallback} resetKey={opening.count}>
      {children}
    </ErrorBoundary>
  );
}

/** Stands in for a dialog that could not be shown: says so, and closes what nobody sees. */
export function closeInstead(
  close: () => void,
  fallbackTitle = 'Die Karteikarte konnte nicht geöffnet werden',
) {
  return function FailedDialog({ error }: ErrorFallbackProps) {
    useEffect(() => {
      showErrorToast(error, { fallbackTitle });
      close();
    }, [error]);
    return null;
  };
}
