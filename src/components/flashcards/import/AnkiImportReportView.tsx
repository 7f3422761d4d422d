/*
 * Turns an import report into sections: the result, the created sets, skipped cards, notes and
 * images, and a notice about removed content. Apart from the result, a section is left out when it
 * has nothing to say. The lists of sets and notes start short through `useShortList`, which also
 * moves the focus when the rest is revealed. The same view serves the dialog right after an import
 * and the history, so it relies on nothing but the report.
 */
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import {
  Item,
  ItemActions,
  ItemContent,
  ItemDescription,
  ItemGroup,
  ItemTitle,
} from '@veltrana/design-system/item';
import type { AnkiImportReport, AnkiSkippedNote } from '@veltrana/shared/flashcards/ankiImport';
import { CircleCheck, Download, TriangleAlert } from 'lucide-react';
import { type ReactNode, useId, useState } from 'react';

import { Notice } from '@/components/page/Notice';
import { findSetPaths, getSkipReasonText, SKIPPED_IMAGE_REASONS } from '@/lib/flashcards/ankiImport';
import { formatCardCount, formatSetCount } from '@/lib/flashcards/countLabels';
import { buildSkippedNotesCsv, skippedNotesCsvFileName } from '@/lib/flashcards/skippedNotesCsv';
import { saveContent } from '@/lib/saveFile';

/** What became of a package. */
export function AnkiImportReportView({ report }: { report: AnkiImportReport }) {
  const { removedContent, sets, skipped, skippedImages, skippedNotes } = report;
  // A flag that is false leaves `false` in the array, and the filter takes it out. With both flags
  // set, the two sentences are joined by a space into one notice.
  const removed = [
    removedContent.audio && 'Audio-Inhalte werden nicht unterstützt und wurden entfernt.',
    removedContent.latex && 'LaTeX- bzw. Formel-Inhalte werden nicht unterstützt und wurden entfernt.',
  ].filter(Boolean);

  // The keys need distinct values: each skipped entry its own reason text, each skipped image its
  // own filename. If two reasons were ever given the same text, the key would have to change.
  return (
    <div className="flex flex-col gap-6">
      <ImportResult report={report} />
      {sets.length > 0 && <ImportedSetsList sets={sets} />}
      {skipped.length > 0 && (
        <ReportSection title="Übersprungene Karten">
          <ul className="text-foreground-secondary flex flex-col gap-1 text-sm">
            {skipped.map((entry) => (
              <li key={getSkipReasonText(entry)}>
                {entry.count} × {getSkipReasonText(entry)}
              </li>
            ))}
          </ul>
        </ReportSection>
      )}
      {skippedNotes.length > 0 && <SkippedNotesList notes={skippedNotes} />}
      {skippedImages.length > 0 && (
        <ReportSection title="Übersprungene Bilder">
          <ul className="text-foreground-secondary flex flex-col gap-1 text-sm wrap-anywhere">
            {skippedImages.map(({ filename, reason }) => (
              <li key={filename}>
                {filename} ({SKIPPED_IMAGE_REASONS[reason]})
              </li>
            ))}
          </ul>
        </ReportSection>
      )}
      {removed.length > 0 && (
        <Notice variant="slate" title="Hinweis">
          {removed.join(' ')}
        </Notice>
      )}
    </div>
  );
}

/**
 * Both kinds of cards count: 0 standard and 3 cloze cards are a success, and only a sum of zero
 * gives the warning. The pointer to the reasons below is added under the same condition that shows
 * the section of skipped cards, so it does not point to nothing.
 */
function ImportResult({ report }: { report: AnkiImportReport }) {
  const { createdSetsCount, importedClozeCount, importedStandardCount, skipped } = report;
  if (importedStandardCount + importedClozeCount === 0) {
    return (
      <Notice variant="apricot" icon={TriangleAlert} title="Keine Karten importiert">
        Das Deck enthielt keine Karten, die importiert werden konnten.
        {skipped.length > 0 && ' Die Gründe findest du unten.'}
      </Notice>
    );
  }
  return (
    <Alert variant="clover">
      <CircleCheck aria-hidden />
      <AlertTitle>Import abgeschlossen</AlertTitle>
      <AlertDescription className="gap-0">
        <p>
          {importedStandardCount} Standard-{importedStandardCount === 1 ? 'Karteikarte' : 'Karteikarten'}{' '}
          importiert
        </p>
        <p>
          {importedClozeCount} Lückentext-{importedClozeCount === 1 ? 'Karteikarte' : 'Karteikarten'}{' '}
          importiert
        </p>
        <p>{formatSetCount(createdSetsCount)} angelegt</p>
      </AlertDescription>
    </Alert>
  );
}

/**
 * A list of exactly eight is shown whole and without a button; nine show eight and the button.
 */
const SHOWN_SETS = 8;
/**
 * In rem, one per level. Deeper sets stay at this indent, so that their names keep some width on
 * narrow screens.
 */
const MAX_INDENTS = 6;

/**
 * Sets come as a flat list with parent ids, and the tree is conveyed by indent alone. Screen
 * readers get the ancestors as hidden text after the name instead.
 */
function ImportedSetsList({ sets }: { sets: AnkiImportReport['sets'] }) {
  const { focusFirstHidden, isCut, showAll, shown } = useShortList(sets, SHOWN_SETS);
  // Taken from the full list, not from the shown part, so both lookups stay right while the list
  // is cut: a visible set may have its child further down.
  const paths = findSetPaths(sets);
  // Top-level sets add `null` here, which does no harm because it never equals an id.
  const parents = new Set(sets.map(({ parentId }) => parentId));

  return (
    <ReportSection title="Importierte Sets">
      <ItemGroup variant="flush">
        {shown.map(({ cardCount, id, name }, index) => {
          // A path ends with the set itself, so the last part is cut off. For a path of three
          // names two ancestors remain and the indent is 2rem; with nine ancestors it would stop
          // at 6rem. The `!` relies on `findSetPaths` having an entry for each set it was given.
          const ancestors = paths.get(id)!.slice(0, -1);
          // `tabIndex={-1}` lets the entry take the focus from code without becoming a tab stop.
          // The count is hidden for a set that has no cards but contains other sets, since "0"
          // would look like a failed import there. An empty set without children does show its
          // zero.
          return (
            <Item key={id} ref={focusFirstHidden(index)} tabIndex={-1} className="py-2">
              <ItemContent style={{ paddingInlineStart: `${Math.min(ancestors.length, MAX_INDENTS)}rem` }}>
                <ItemTitle className="wrap-anywhere">
                  <span>
                    {name}
                    {ancestors.length > 0 && <span className="sr-only">, in {ancestors.join(' › ')}</span>}
                  </span>
                </ItemTitle>
              </ItemContent>
              {(cardCount > 0 || !parents.has(id)) && (
                <ItemActions
                  className={`text-xs tabular-nums ${cardCount === 0 ? 'text-muted-foreground' : 'text-foreground-secondary'}`}
                >
                  {formatCardCount(cardCount)}
                </ItemActions>
              )}
            </Item>
          );
        })}
      </ItemGroup>
      {isCut && <ShowAllButton onClick={showAll}>Alle {sets.length} Sets anzeigen</ShowAllButton>}
    </ReportSection>
  );
}

const SHOWN_NOTES = 5;

/**
 * The download is built from `notes`, so it holds the complete list even while five are shown. A
 * note without a preview gets a substitute text, and a missing deck name drops out together with
 * its separator.
 */
function SkippedNotesList({ notes }: { notes: readonly AnkiSkippedNote[] }) {
  const { focusFirstHidden, isCut, showAll, shown } = useShortList(notes, SHOWN_NOTES);

  return (
    <ReportSection
      title="Nicht importierte Karten"
      action={
        <Button
          type="button"
          variant="ghost"
          size="sm"
          className="-mx-3"
          onClick={() => saveContent(buildSkippedNotesCsv(notes), skippedNotesCsvFileName(new Date()))}
        >
          <Download aria-hidden />
          Liste herunterladen
        </Button>
      }
    >
      <ItemGroup variant="flush">
        {shown.map((note, index) => (
          <Item
            key={note.noteId}
            ref={focusFirstHidden(index)}
            tabIndex={-1}
            className="flex-wrap gap-y-0.5 py-2"
          >
            <ItemContent className="basis-64">
              <ItemTitle className="wrap-anywhere">{note.preview || 'Ohne Text'}</ItemTitle>
              <ItemDescription className="line-clamp-none">
                {[note.deckName, getSkipReasonText(note)].filter(Boolean).join(' · ')}
              </ItemDescription>
            </ItemContent>
            <ItemActions className="text-muted-foreground text-xs tabular-nums">
              nid:{note.noteId}
            </ItemActions>
          </Item>
        ))}
      </ItemGroup>
      {isCut && <ShowAllButton onClick={showAll}>Alle {notes.length} anzeigen</ShowAllButton>}
    </ReportSection>
  );
}

/** The beginning of a long list. Its button is gone once all is shown, so the first entry that was hidden takes the focus. */
function useShortList<Entry>(entries: readonly Entry[], limit: number) {
  // Expanding is one-way: nothing sets this back, so the list stays open until the component
  // unmounts.
  const [isExpanded, setIsExpanded] = useState(false);
  return {
    shown: isExpanded ? entries : entries.slice(0, limit),
    isCut: !isExpanded && entries.length > limit,
    showAll: () => setIsExpanded(true),
    // While the list is cut, its indexes end at `limit - 1` and no entry matches. With a limit of
    // 8, expanding mounts index 8, React calls its ref and the focus lands there. Without this,
    // the focus would be lost with the button that was just pressed.
    focusFirstHidden: (index: number) => (index === limit ? focus : undefined),
  };
}

/**
 * Lives outside the hook so that the ref stays the same function between renders. A new function
 * each time would be called again by React and pull the focus back on every render. React may pass
 * null when the element goes away, hence the `?.`.
 */
function focus(element: HTMLElement | null) {
  element?.focus();
}

function ShowAllButton({ onClick, children }: { onClick: () => void; children: ReactNode }) {
  return (
    <Button type="button" variant="secondary" size="sm" className="self-start" onClick={onClick}>
      {children}
    </Button>
  );
}

type ReportSectionProps = { title: string; action?: ReactNode; children: ReactNode };

/**
 * The generated id names the section after its heading and keeps several sections on a page apart.
 */
function ReportSection({ title, action, children }: ReportSectionProps) {
  const id = useId();
  return (
    <section aria-labelledby={id} className="flex flex-col gap-3">
      <div className="flex flex-wrap items-baseline justify-between gap-x-3">
        <h3 id={id} className="font-medium">
          {title}
        </h3>
        {action}
      </div>
      {children}
    </section>
  );
}
