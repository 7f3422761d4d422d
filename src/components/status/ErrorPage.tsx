/*
 * Shows an error as a whole page or, through ErrorPanel, inside a page that has its own head. The
 * error itself decides the wording, whether signing out is offered and whether a reference is
 * shown below. ErrorPage adds only the page title and the frame around the panel.
 */
import { Button } from '@veltrana/design-system/button';
import { CircleAlert } from 'lucide-react';
import type { ComponentProps } from 'react';

import { StatusPanel } from '@/components/app-shell/standalone/StatusPanel';
import { ErrorReferenceNotice } from '@/components/errors/ErrorReferenceNotice';
import { useErrorReference } from '@/components/errors/useErrorReference';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { useSignout } from '@/hooks/useSignout';
import { getErrorContent } from '@/lib/errorHandling/clientError';
import { connectionHelp } from '@/lib/errorHandling/connectionHelp';

import { StatusFrame } from './StatusFrame';

export type ErrorPageProps = {
  error: unknown;
  /** Where no frame of the app stands around it. */
  isStandalone?: boolean;
  /**
   * Has an effect only together with onRetry, since the reload button shows no loading state.
   */
  isRetrying?: boolean;
  /**
   * Without it the button reloads the whole page instead.
   */
  onRetry?: () => void;
};

export function ErrorPage({ isStandalone = false, ...props }: ErrorPageProps) {
  usePageTitleUpdate('Fehler');
  return (
    <StatusFrame isStandalone={isStandalone}>
      <ErrorPanel {...props} />
    </StatusFrame>
  );
}

type ErrorPanelProps = Omit<ErrorPageProps, 'isStandalone'> & {
  /**
   * Lets the embedding page choose the element of the panel's title, so that it suits the headings
   * around it.
   */
  titleAs?: ComponentProps<typeof StatusPanel>['titleAs'];
};

/** The same inside a page whose head is there. */
export function ErrorPanel({ error, isRetrying, onRetry, titleAs }: ErrorPanelProps) {
  // This loading state belongs to signing out alone; the retry button has its own in isRetrying.
  const { handleSignOut, isLoading } = useSignout();
  const reference = useErrorReference(error);
  // Used twice: as the text handed to getErrorContent, and to leave out the sign-out button, which
  // is offered only when there is no connection advice.
  const help = connectionHelp(error);
  // The object supplies the general wording; what appears is whatever getErrorContent returns for
  // this error.
  const { title, text } = getErrorContent(error, {
    title: 'Da ist leider etwas schief gelaufen',
    text: help ?? 'Bitte versuche es später erneut oder wende dich an den Support.',
  });

  return (
    <>
      <StatusPanel
        icon={<CircleAlert aria-hidden />}
        title={title}
        titleAs={titleAs}
        description={text}
        actions={
          <>
            {!help && (
              // A failed sign-out has shown its own toast.
              <Button
                variant="secondary"
                loading={isLoading}
                onClick={() => void handleSignOut().catch(() => {})}
              >
                Abmelden
              </Button>
            )}
            {onRetry ? (
              <Button loading={isRetrying} onClick={onRetry}>
                Erneut versuchen
              </Button>
            ) : (
              <Button onClick={() => location.reload()}>Seite neu laden</Button>
            )}
          </>
        }
      />
      {reference && <ErrorReferenceNotice reference={reference} source="error-page" align="center" />}
    </>
  );
}
