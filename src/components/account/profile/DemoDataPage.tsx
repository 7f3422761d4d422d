import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import { CircleAlert } from 'lucide-react';
import { useState } from 'react';

import { countEntries, type DemoSeedRun, isAborted, isRunning } from '@/lib/account/demoSeed';
import { getErrorText } from '@/lib/errorHandling/clientError';

import { DemoSeedDialog, DemoSeedProgress } from './DemoSeedDialog';
import { ProfileCardHeader } from './ProfileCardHeader';
import { ProfilePageLoading } from './ProfilePageState';
import { ProfileScreen } from './ProfileScreen';
import { useDemoSeed } from './useDemoSeed';

const UNKNOWN_FAILURE = 'Bitte versuche es später erneut.';

export function DemoDataPage() {
  return (
    <ProfileScreen
      title="Demo-Daten"
      description="Bereite deinen Account mit Demo-Daten für eine Vorführung vor. Dabei werden deine Lern- und Inhaltsdaten geleert und neu gefüllt."
    >
      <DemoSeed />
    </ProfileScreen>
  );
}

function DemoSeed() {
  const { isRequested, run, status } = useDemoSeed();
  const [isAsking, setIsAsking] = useState(false);

  const lastRun = status.data?.lastRun;
  const isBusy = isRequested || isRunning(lastRun);
  const hasAborted = !isBusy && isAborted(lastRun);
  const failure = run.error
    ? getErrorText(run.error, UNKNOWN_FAILURE)
    : lastRun?.status === 'failed' && lastRun.result?.message;

  return (
    <>
      {status.isPending && <ProfilePageLoading />}
      {status.isError && (
        <Alert variant="scarlet">
          <CircleAlert />
          <AlertTitle>Status nicht geladen</AlertTitle>
          <AlertDescription>
            {getErrorText(status.error, UNKNOWN_FAILURE)}
            <Button
              type="button"
              variant="secondary"
              size="sm"
              loading={status.isFetching}
              onClick={() => void status.refetch()}
            >
              Erneut versuchen
            </Button>
          </AlertDescription>
        </Alert>
      )}
      {status.isSuccess && (
        <Card>
          <ProfileCardHeader title="Letzter Lauf">
            {lastRun ? lastRun.createdAt.toLocaleString('de-DE') : 'Noch kein Seed-Lauf'}
          </ProfileCardHeader>
          {(lastRun || isBusy) && (
            <CardContent className="flex flex-col gap-2">
              <p>{isBusy ? 'Seed läuft …' : describeEnd(lastRun)}</p>
              {hasAborted && !isAsking && failure && <p className="text-destructive text-sm">{failure}</p>}
              <DemoSeedProgress isRunning={isBusy && !isAsking} />
            </CardContent>
          )}
          <CardFooter className="justify-end">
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
    </>
  );
}

function describeEnd(run: DemoSeedRun | undefined) {
  return run?.status === 'completed'
    ? `${countEntries(run)} Demo-Einträge erstellt`
    : 'Lauf abgebrochen. Starte einen neuen Lauf.';
}
