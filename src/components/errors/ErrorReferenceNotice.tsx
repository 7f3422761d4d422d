import { useEffect } from 'react';

import { type ErrorReference, shareWithDesktop } from '@/lib/errorHandling/errorReference';
import { lazyPart } from '@/utils/lazyPart';

import { ErrorCodeDisplay } from './ErrorCodeDisplay';

// Error screens are part of the first bundle, a form to write to us need not be. Offline the code has to do.
const ReportProblemDialog = lazyPart(() =>
  import('./ReportProblemDialog').then(
    ({ ReportProblemDialog: part }) => part,
    () => () => null,
  ),
);

type ErrorReferenceNoticeProps = {
  reference: ErrorReference;
  /** Where the notice stands: `error-page`, or `widget-fallback` in fallbacks and inline errors. */
  source: string;
  align?: 'center' | 'start';
};

/** The code of a failure, to quote to support, and the way to tell us what happened. */
export function ErrorReferenceNotice({ reference, source, align }: ErrorReferenceNoticeProps) {
  const { code, errorId, eventId } = reference;
  useEffect(() => shareWithDesktop({ code, errorId, eventId }), [code, errorId, eventId]);

  return (
    <ErrorCodeDisplay
      code={code}
      align={align}
      action={<ReportProblemDialog reference={reference} source={source} />}
    />
  );
}
