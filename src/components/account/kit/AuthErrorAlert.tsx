import { memo, useMemo } from 'react';

import { Notice } from '@/components/page/Notice';
import { describeError, type ErrorType } from '@/lib/auth/describeError';

type AuthErrorAlertProps = {
  error: unknown;
  errorType?: ErrorType;
  /** Other words for some codes. */
  overwriteErrorMessages?: Readonly<Record<string, string>>;
};

/** What went wrong, in one sentence; nothing while all is well. */
export function AuthErrorAlert({ error, errorType = 'auth', overwriteErrorMessages }: AuthErrorAlertProps) {
  const described = useMemo(
    () => describeError(error, errorType, overwriteErrorMessages),
    [error, errorType, overwriteErrorMessages],
  );
  return described && <MessageAlert message={described.message} />;
}

// Built again only for another message: a screen reader reads an alert out whenever it changes.
const MessageAlert = memo(function MessageAlert({ message }: { message: string }) {
  return (
    <Notice answer variant="scarlet">
      {message}
    </Notice>
  );
});
