import { useEffect } from 'react';

import { type ErrorReference, shareWithDesktop } from '@/lib/errorHandling/errorReference';

import { ErrorCodeDisplay } from './ErrorCodeDisplay';
import { ReportProblem } from './ReportProblem';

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
      action={<ReportProblem reference={reference} source={source} />}
    />
  );
}
