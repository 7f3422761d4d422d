/*
 * Collects gallery examples for messages, empty states, progress, loading placeholders, scrolling
 * to an entry and a selection bar. The page is a data object whose sections are mostly static
 * markup, with two constant lists driving the variants of alerts and progress bars. Interaction
 * exists in two places: a button that looks up a list entry by its id and scrolls to it, and a
 * selection example that keeps a count in local state.
 */
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import {
  Empty,
  EmptyContent,
  EmptyDescription,
  EmptyHeader,
  EmptyMedia,
  EmptyTitle,
} from '@veltrana/design-system/empty';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Progress, SegmentedProgress } from '@veltrana/design-system/progress';
import { scrollIntoViewWithOffset } from '@veltrana/design-system/scroll';
import { SelectionBar, SelectionBarAction } from '@veltrana/design-system/selection-bar';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { recordColor } from '@veltrana/design-system/tone';
import { FolderInput, Info, Layers, Trash2, TriangleAlert } from 'lucide-react';
import { type CSSProperties, useState } from 'react';

import type { GalleryPage } from '../page';

/**
 * The const assertion keeps the names as literals, so each one is checked against the variants
 * that Alert accepts.
 */
const ALERTS = ['neutral', 'apricot', 'clover', 'scarlet', 'slate'] as const;
/**
 * Position matters as well as name: the progress example derives each bar's value from the index,
 * so reordering the list changes the lengths shown.
 */
const TONES = [
  'primary',
  'apricot',
  'carmine',
  'clover',
  'iris',
  'lagoon',
  'mustard',
  'pine',
  'scarlet',
  'slate',
] as const;

const page: GalleryPage = {
  title: 'Rückmeldung',
  sections: [
    {
      title: 'Hinweis',
      // Renders one alert per variant, with the triangle for 'scarlet' and the info icon
      // otherwise, then one without an icon to show the text starting at the left edge. The role
      // is set to note because these are static samples; an alert role would mark them as live
      // regions to be announced.
      Example: () => (
        <div className="grid gap-3 lg:grid-cols-2">
          {ALERTS.map((variant) => (
            <Alert key={variant} variant={variant} role="note">
              {variant === 'scarlet' ? <TriangleAlert /> : <Info />}
              <AlertTitle>Dein Gutachten ist noch nicht abgegeben</AlertTitle>
              <AlertDescription>Wir haben den letzten Stand vor zwei Minuten gesichert.</AlertDescription>
            </Alert>
          ))}
          <Alert role="note">
            <AlertTitle>Ohne Symbol</AlertTitle>
            <AlertDescription>
              Der Text beginnt am linken Rand.
              <Button variant="subtle" size="sm">
                Verstanden
              </Button>
            </AlertDescription>
          </Alert>
        </div>
      ),
    },
    {
      title: 'Nichts zu zeigen',
      // Contrasts the full empty state, with icon, text and actions, with the compact one that has
      // just a title and a description. The first title uses asChild to render a real h3, so it
      // takes part in the heading structure of the page.
      Example: () => (
        <div className="grid items-start gap-4 lg:grid-cols-2">
          <Empty className="rounded-xl border border-dashed">
            <EmptyHeader>
              <EmptyMedia>
                <IconChip size="lg" tone="iris">
                  <Layers />
                </IconChip>
              </EmptyMedia>
              <EmptyTitle asChild>
                <h3>Noch keine Karteikarten</h3>
              </EmptyTitle>
              <EmptyDescription>
                Lege deine erste Karte an oder übernimm einen Stapel aus Anki. Wiederholt wird dann, wenn du
                kurz davor bist, den Stoff zu vergessen.
              </EmptyDescription>
            </EmptyHeader>
            <EmptyContent>
              <Button>Karteikarte erstellen</Button>
              <Button variant="subtle">Aus Anki übernehmen</Button>
            </EmptyContent>
          </Empty>
          <Empty size="compact" className="rounded-xl border border-dashed">
            <EmptyHeader>
              <EmptyTitle>Keine Treffer</EmptyTitle>
              <EmptyDescription>Für „Drittwiderspruchsklage“ gibt es keine Einträge.</EmptyDescription>
            </EmptyHeader>
          </Empty>
        </div>
      ),
    },
    {
      title: 'Fortschritt',
      // Values rise by 7 per tone, from 20 for 'primary' (index 0) to 83 for 'slate' (index 9), so
      // the bars differ in length as well as colour. The remaining bars cover a custom maximum (1
      // of 3), no value at all, and a fill colour derived from a hex value. That style needs the
      // cast because CSSProperties has no entry for custom properties such as --progress-fill. In
      // the segmented bar, 0.5 stands for a half-finished part between full and empty ones.
      Example: () => (
        <div className="max-w-page-md grid gap-4 sm:grid-cols-2">
          {TONES.map((tone, index) => (
            <Progress key={tone} tone={tone} value={20 + index * 7} aria-label="Fortschritt" />
          ))}
          <Progress size="sm" value={1} max={3} aria-label="Heute gelernt" />
          <Progress aria-label="Fortschritt im Test" />
          <Progress
            value={60}
            aria-label="Fortschritt zum Lernziel"
            style={{ '--progress-fill': recordColor('#8E0D25') } as CSSProperties}
          />
          <SegmentedProgress segments={[1, 1, 0.5, 0]} tone="carmine" aria-label="Abgeschlossene Lektionen" />
          <SegmentedProgress
            segments={[1, 1, 1]}
            tone="clover"
            size="sm"
            aria-label="Abgeschlossene Lektionen"
          />
        </div>
      ),
    },
    {
      title: 'Platzhalter',
      // The status role, busy flag and label sit on the wrapper, so the loading state is described
      // once for the group and not per grey block. Each of the three rows imitates an avatar with
      // two lines of text.
      Example: () => (
        <div
          role="status"
          aria-busy="true"
          aria-label="Lösungen werden geladen"
          className="flex flex-col gap-4"
        >
          {skeletonKeys(3).map((key) => (
            <div key={key} className="flex items-center gap-3">
              <Skeleton className="size-10 rounded-full" />
              <div className="flex flex-1 flex-col gap-2">
                <Skeleton className="h-4 w-1/3" />
                <Skeleton className="h-4 w-2/3" />
              </div>
            </div>
          ))}
        </div>
      ),
    },
    {
      title: 'Ins Bild holen',
      // The list is a fixed-height scroll area, so the twelfth of thirty entries starts out of
      // view. tabIndex makes the area focusable, which lets keyboard users scroll it. Ids count
      // from 1 while the index counts from 0, so the target 'eintrag-12' is the item with index
      // 11.
      Example: () => (
        <div className="max-w-page-sm">
          <Button
            variant="subtle"
            size="sm"
            onClick={() => {
              // Looked up on click, when the list is already mounted. The id must be unique in the
              // whole document, because getElementById returns the first match and would otherwise
              // scroll to a different element.
              const entry = document.getElementById('eintrag-12');
              // getElementById gives null if the entry is not in the document, and the click then
              // does nothing.
              if (entry) scrollIntoViewWithOffset(entry, { behavior: 'instant', offset: 20 });
            }}
          >
            Zum zwölften Eintrag
          </Button>
          <ol aria-label="Einträge" tabIndex={0} className="mt-3 h-40 overflow-y-auto rounded-lg border p-3">
            {Array.from({ length: 30 }, (_, index) => (
              <li key={index} id={`eintrag-${index + 1}`}>
                Eintrag {index + 1}
              </li>
            ))}
          </ol>
        </div>
      ),
    },
    {
      title: 'Auswahlleiste',
      // A single number stands in for a real selection. It starts at 0, the button sets it to 12
      // and onClear returns it to 0, so the example can be run again. The bar stays mounted
      // throughout and receives the count as a prop, so it is up to SelectionBar how an empty
      // selection looks.
      Example: function SelectionExample() {
        const [count, setCount] = useState(0);
        return (
          <>
            <Button data-shoot variant="subtle" className="w-fit" onClick={() => setCount(12)}>
              Zwölf Karten auswählen
            </Button>
            <SelectionBar count={count} onClear={() => setCount(0)}>
              <SelectionBarAction icon={<FolderInput />}>Verschieben</SelectionBarAction>
              <SelectionBarAction icon={<Layers />}>Zu Sets hinzufügen</SelectionBarAction>
              <SelectionBarAction icon={<Trash2 />}>Endgültig löschen</SelectionBarAction>
            </SelectionBar>
          </>
        );
      },
    },
  ],
};

export default page;
