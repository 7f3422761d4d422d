/*
 * Requests an export of the user's data and tells how the request went. One state steers the
 * button and the success notice, while refusals appear as toasts and leave the page ready for
 * another try. The export itself arrives by e-mail, so nothing is downloaded here.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import { Download } from 'lucide-react';
import { useState } from 'react';

import { CardHeading } from '@/components/page/CardHeading';
import { Notice } from '@/components/page/Notice';
import { type DataExportAnswer, requestDataExport } from '@/lib/account/requestDataExport';
import { toast } from '@/lib/errorHandling/toast';

import { ProfileScreen } from './frame/ProfileScreen';

/**
 * Text for display only: the request takes no arguments, so editing this list doesn't change what
 * is exported. Each entry is also its own React key and has to be unique.
 */
const DATA_EXPORT_CONTENTS = [
  'Dateien aus deinen Collections',
  'Dokumente aus deinen Collections (als PDF)',
  'Profildaten',
  'Falllösungen',
  'Karteikarten-Sets mit Karteikarten',
];

/**
 * The Record type demands a text for each answer except `accepted`, so a newly added answer fails
 * to compile until it has one here.
 */
const REFUSALS: Record<Exclude<DataExportAnswer, 'accepted'>, [title: string, description: string]> = {
  'too-soon': ['Zu früh', 'Bitte warte 10 Minuten zwischen Datenexporten.'],
  // As every other change is refused there.
  'read-only': ['Nur lesen', 'In der Supportansicht sind keine Änderungen möglich.'],
  refused: [
    'Export fehlgeschlagen',
    'Der Export konnte nicht gestartet werden. Bitte versuche es später erneut.',
  ],
  unreachable: [
    'Export fehlgeschlagen',
    'Der Export konnte nicht gestartet werden. Bitte überprüfe deine Verbindung.',
  ],
};

/**
 * A refusal has no state of its own, since it goes back to `idle`.
 */
type DataExportRequestState = 'idle' | 'loading' | 'success';

export function DataExportPage() {
  const [state, setState] = useState<DataExportRequestState>('idle');

  // Runs from `idle` through `loading` to either `success` or back to `idle`.
  async function request() {
    setState('loading');
    const answer = await requestDataExport();
    // Success is final while the page stays mounted: the notice remains and the button is
    // disabled. Returning here also narrows the type, so the lookup below accepts only answers
    // that have a text.
    if (answer === 'accepted') return setState('success');
    // For `too-soon` this yields the title `Zu früh` and the hint to wait 10 minutes.
    const [title, description] = REFUSALS[answer];
    toast.error(title, { description });
    // Ends the loading state and makes the button usable again.
    setState('idle');
  }

  return (
    <ProfileScreen title="Datenexport" description="Lade eine Kopie deiner Inhalte bei Veltrana herunter.">
      {state === 'success' && (
        <Notice answer variant="clover" title="Export wird vorbereitet">
          Du erhältst in Kürze eine E-Mail mit deinem Download-Link. Der Link ist 48 Stunden gültig.
        </Notice>
      )}
      <Card>
        <CardHeading divided title="Deine Daten herunterladen">
          Wir erstellen eine ZIP-Datei mit all deinen Inhalten und senden dir einen Download-Link per E-Mail.
        </CardHeading>
        <CardContent className="text-sm">
          <p id="data-export-contents" className="font-medium">
            Enthalten sind:
          </p>
          <ul
            aria-labelledby="data-export-contents"
            className="marker:text-muted-foreground mt-2 flex list-disc flex-col gap-1 pl-5"
          >
            {DATA_EXPORT_CONTENTS.map((content) => (
              <li key={content}>{content}</li>
            ))}
          </ul>
        </CardContent>
        <CardFooter className="justify-end border-t">
          <Button
            type="button"
            loading={state === 'loading'}
            disabled={state === 'success'}
            onClick={() => void request()}
          >
            <Download />
            Export anfordern
          </Button>
        </CardFooter>
      </Card>
    </ProfileScreen>
  );
}
