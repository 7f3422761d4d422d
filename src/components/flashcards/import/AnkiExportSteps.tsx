/*
 * Renders the two steps a user follows in Anki to get an .apkg file, as an ordered list. With
 * `illustrated`, each step carries a zoomable screenshot and the list turns into two columns once
 * the page container is wide enough. Without it the steps are plain text in one column, which is
 * how the import dialog shows them inside its failure alert.
 */
import exportWindow from './anki-export-window.svg';
import fileMenu from './anki-file-menu.svg';
import { ScreenshotZoomDialog } from './ScreenshotZoomDialog';

/** How a deck leaves Anki. */
export function AnkiExportSteps({ illustrated = false }: { illustrated?: boolean }) {
  // STEP_CLASSES is declared below the component, which works because it is read at render time,
  // after the module has run. Its `row-span-3` counts heading, text and picture, so a fourth child
  // in a step needs that number raised too.
  return (
    <ol className={illustrated ? '@page-sm/page:grid-cols-2 grid gap-6' : 'flex flex-col gap-3'}>
      <li className={STEP_CLASSES}>
        <h3 className="font-medium">1. Export in Anki öffnen</h3>
        <p className="text-foreground-secondary text-sm">
          Öffne Anki auf deinem Computer und wähle <strong>Datei → Exportieren</strong>.
        </p>
        {illustrated && (
          <ScreenshotZoomDialog
            src={{ src: fileMenu, width: 800, height: 374 }}
            alt="Ankis Menü Datei mit dem Eintrag Exportieren"
            title="Export in Anki öffnen"
          />
        )}
      </li>
      <li className={STEP_CLASSES}>
        <h3 className="font-medium">2. Deck als .apkg speichern</h3>
        <p className="text-foreground-secondary text-sm">
          Wähle dein Deck und das Format <strong>Anki-Stapelpaket (.apkg)</strong>. Aktiviere{' '}
          <strong>„Unterstütze ältere Anki-Versionen“</strong> und <strong>„Einschließlich Medien“</strong>.
        </p>
        {illustrated && (
          <ScreenshotZoomDialog
            src={{ src: exportWindow, width: 1774, height: 887 }}
            alt="Ankis Exportfenster mit dem Stapelpaket-Format und aktivierten Optionen für ältere Anki-Versionen und Medien"
            title="Deck als .apkg speichern"
          />
        )}
      </li>
    </ol>
  );
}

/** Side by side, the steps share their lines: pictures begin at one height, however long the texts are. */
const STEP_CLASSES =
  'row-span-3 grid content-start gap-y-2 not-first:mt-4 @page-sm/page:grid-rows-subgrid @page-sm/page:not-first:mt-0';
