import { Alert, AlertDescription } from '@veltrana/design-system/alert';
import { CircleAlert } from 'lucide-react';
import { memo, useMemo } from 'react';

import { describeError, type ErrorType } from '@/lib/auth/describeError';
import { comeIntoView } from '@/utils/comeIntoView';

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
    <Alert variant="scarlet" ref={comeIntoView}>
      <CircleAlert />
      <AlertDescription>
        <p>{message}</p>
      </AlertDescription>
    </Alert>
  );
});
