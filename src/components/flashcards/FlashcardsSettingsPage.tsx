import { Card, CardContent } from '@veltrana/design-system/card';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { Separator } from '@veltrana/design-system/separator';
import type { ReactNode } from 'react';

import { CardHeading } from '../page/CardHeading';
import { FlashcardsPage, FlashcardsPageHeader } from './FlashcardsPage';
import { AnkiExportSteps } from './import/AnkiExportSteps';
import { AnkiImportDialog } from './import/AnkiImportDialog';
import { AnkiImportHistory } from './import/AnkiImportHistory';

/** Where people bring over what they have learned with so far. */
export function FlashcardsSettingsPage() {
  return (
    <FlashcardsPage title="Karteikarten-Einstellungen" width="narrow">
      <FlashcardsPageHeader title="Einstellungen" />
      <Card>
        <CardHeading title="Import aus Anki">Übernimm deine Anki-Karten samt Deck-Struktur.</CardHeading>
        <CardContent className="flex flex-col gap-6">
          <AnkiExportSteps illustrated />
          <Separator />
          <div className="flex flex-col gap-3">
            <h3 className="font-medium">3. Datei hier importieren</h3>
            <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
              <AnkiImportDialog />
              <p className="type-meta">.apkg · maximal 50 MB</p>
            </div>
            <p className="type-meta">Dein Lernfortschritt aus Anki wird nicht übernommen.</p>
          </div>
          <div className="-mx-4 -mb-2 flex flex-col">
            <DetailsSection title="Welche Inhalte werden übernommen?">
              <ul className="flex list-disc flex-col gap-1 pl-5">
                <li>Karten aller Notiztypen, auch selbst angelegter, so wie Anki sie anzeigt</li>
                <li>Umgekehrte Karten als eigene Karteikarten</li>
                <li>Lückentexte mit ihren Lücken und Bildern außerhalb der Lücken</li>
                <li>Unterstützte Bilder und die Deck-Struktur als Sets im Set „Anki-Import“</li>
              </ul>
              <p>
                Tags, Audio, Formeln und Layouts aus Kartenvorlagen werden nicht übernommen. Textfarben
                bleiben erhalten.
              </p>
              <p>
                Image-Occlusion-Karten und Lückentexte mit einem Bild in einer Lücke werden übersprungen. Der
                Importbericht zeigt dir das Ergebnis.
              </p>
            </DetailsSection>
            <DetailsSection title="Weitere Importhinweise">
              <p>
                Hast du ein Deck heruntergeladen? Öffne es zuerst in Anki und exportiere es dann mit den
                Einstellungen oben.
              </p>
              <p>Pro Import sind bis zu 2.000 Notizen, 10.000 Karteikarten und 500 Bilder möglich.</p>
            </DetailsSection>
          </div>
        </CardContent>
      </Card>
      <AnkiImportHistory />
    </FlashcardsPage>
  );
}

function DetailsSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Collapsible variant="details">
      <h3>
        <CollapsibleTrigger variant="details">{title}</CollapsibleTrigger>
      </h3>
      <CollapsibleContent variant="details">{children}</CollapsibleContent>
    </Collapsible>
  );
}
