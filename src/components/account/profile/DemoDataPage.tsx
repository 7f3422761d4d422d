/*
 * Shows how the last demo seed run ended and lets the user start another one after a confirmation.
 * useDemoSeed supplies the status query, the run mutation and a flag for a requested run; from
 * these the page derives whether a run is busy or aborted and which failure to show, and it feeds
 * the same values to the card and to the dialog. The button on the card only opens the dialog. The
 * mutation starts when the dialog is confirmed, and its success closes the dialog again.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import { countEntries, type DemoSeedRun, isAborted, isRunning } from '@veltrana/shared/account/demoSeed';
import { useState } from 'react';

import { CardHeading } from '@/components/page/CardHeading';
import { Loaded } from '@/components/page/Loaded';
import { PageError } from '@/components/page/PageError';
import { getErrorText } from '@/lib/errorHandling/clientError';

import { DemoSeedDialog, DemoSeedProgress } from './demo-data/DemoSeedDialog';
import { useDemoSeed } from './demo-data/useDemoSeed';
import { ProfileScreen } from './frame/ProfileScreen';

const UNKNOWN_FAILURE = 'Bitte versuche es später erneut.';

export function DemoDataPage() {
  const { isRequested, run, status } = useDemoSeed();
  const [isAsking, setIsAsking] = useState(false);

  const lastRun = status.data?.lastRun;
  // Either source is enough: the flag of the hook or the run that the status query reports. While
  // one of them holds, the button is disabled and failures stay hidden, so an old failure never
  // stands beside a new run.
  const isBusy = isRequested || isRunning(lastRun);
  const hasAborted = !isBusy && isAborted(lastRun);
  // An error of the request wins over the message of the stored run. The result can also be false
  // or undefined, so both places that show it test for truthiness first, and the dialog then falls
  // back to a fixed sentence.
  const failure = run.error
    ? getErrorText(run.error, UNKNOWN_FAILURE)
    : lastRun?.status === 'failed' && lastRun.result?.message;

  return (
    <ProfileScreen
      title="Demo-Daten"
      description="Bereite deinen Account mit Demo-Daten für eine Vorführung vor. Dabei werden deine Lern- und Inhaltsdaten geleert und neu gefüllt."
    >
      <Loaded
        query={status}
        failure={(retry, error) => (
          <PageError title="Status nicht geladen" {...retry}>
            {getErrorText(error, UNKNOWN_FAILURE)}
          </PageError>
        )}
      >
        {() => (
          <Card>
            <CardHeading title="Letzter Lauf">
              {lastRun ? lastRun.createdAt.toLocaleString('de-DE') : 'Noch kein Seed-Lauf'}
            </CardHeading>
            {(lastRun || isBusy) && (
              <CardContent className="flex flex-col gap-2">
                <p>{isBusy ? 'Seed läuft …' : describeEnd(lastRun)}</p>
                {hasAborted && !isAsking && failure && <p className="text-destructive text-sm">{failure}</p>}
                <DemoSeedProgress isRunning={isBusy && !isAsking} />
              </CardContent>
            )}
            <CardFooter className="justify-end border-t">
              <Button
                type="button"
                className="@page-sm/page:w-auto w-full"
                disabled={isBusy}
                onClick={() => setIsAsking(true)}
              >
                {hasAborted ? 'Erneut versuchen' : 'Account seeden'}
              </Button>
            </CardFooter>
          </Card>
        )}
      </Loaded>
      <DemoSeedDialog
        open={isAsking}
        onOpenChange={setIsAsking}
        isReady={status.isSuccess}
        isRunning={isBusy}
        failure={
          !isBusy && (run.isError || hasAborted)
            ? failure || 'Der Lauf wurde abgebrochen. Starte ihn neu.'
            : undefined
        }
        onConfirm={() => run.mutate(undefined, { onSuccess: () => setIsAsking(false) })}
      />
    </ProfileScreen>
  );
}

/**
 * Called only when no run is busy, so every status other than 'completed' can be told as an
 * aborted run.
 */
function describeEnd(run: DemoSeedRun | undefined) {
  return run?.status === 'completed'
    ? `${countEntries(run)} Demo-Einträge erstellt`
    : 'Lauf abgebrochen. Starte einen neuen Lauf.';
}
