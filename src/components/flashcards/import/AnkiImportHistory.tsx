/*
 * Lists the user's earlier imports page by page and opens the stored report of one in a dialog.
 * `ImportEntries` fetches the list and hands each entry to a row, and the row's dialog loads the
 * full report by id through `ImportReportDetail`. Both queries share the same placeholders and the
 * same retry alert. Data that has already arrived stays visible when a later request fails.
 */
import { useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import {
  Dialog,
  DialogBody,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogIntro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { Item, ItemActions, ItemContent, ItemGroup, ItemTitle } from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import type { AnkiImportHistoryEntry } from '@veltrana/shared/flashcards/ankiImport';
import { ArrowRight, FileX2, History } from 'lucide-react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { CardHeading } from '@/components/page/CardHeading';
import { PageError } from '@/components/page/PageError';
import { getClientError } from '@/lib/errorHandling/clientError';
import { formatSetCount } from '@/lib/flashcards/countLabels';
import { flashcardQueries } from '@/lib/flashcards/queries';

import { FlashcardsEmpty } from '../lists/FlashcardsEmpty';
import { AnkiImportReportView } from './AnkiImportReportView';

/** Earlier imports with what became of them. */
export function AnkiImportHistory() {
  return (
    <Card>
      <CardHeading divided title="Importverlauf">
        Öffne die gespeicherten Übersichten deiner Anki-Imports erneut.
      </CardHeading>
      <CardContent className="flex flex-col gap-4">
        <ImportEntries />
      </CardContent>
    </Card>
  );
}

/**
 * The list has four faces: placeholders, an error without entries, an empty history, and entries
 * that may have an error below them. The order of the checks matters, because `entries` is also
 * empty while the first page is pending and the user would be told that there are no imports.
 */
function ImportEntries() {
  // `refetchOnMount: 'always'` asks the server again even if the cached list still counts as
  // fresh, so an import made since the last visit appears. The cached entries are shown in the
  // meantime.
  const { data, error, fetchNextPage, isFetchNextPageError, refetch, ...list } = useInfiniteQuery({
    ...flashcardQueries.imports(),
    refetchOnMount: 'always',
  });
  const entries = data?.pages.flatMap(({ items }) => items) ?? [];

  if (list.isPending) return <Placeholders label="Importverlauf wird geladen" />;
  if (entries.length === 0) {
    return error ? (
      <RetryAlert
        error={error}
        title="Importverlauf konnte nicht geladen werden"
        loading={list.isFetching}
        onRetry={() => void refetch()}
      />
    ) : (
      <FlashcardsEmpty
        icon={<History aria-hidden />}
        title="Noch keine gespeicherten Imports"
        description="Nach deinem nächsten Anki-Import findest du die Übersicht hier."
      />
    );
  }
  // With entries present, an error is added below them instead of replacing them. The retry
  // repeats what failed: the next page if that was the request, otherwise the whole list. After a
  // failed next page the load button is hidden, so the alert's retry is the one way on; after a
  // failed refetch both can stand together.
  return (
    <>
      <ItemGroup variant="flush">
        {entries.map((entry) => (
          <ImportHistoryEntryRow key={entry.id} entry={entry} />
        ))}
      </ItemGroup>
      {error && (
        <RetryAlert
          error={error}
          title="Importverlauf konnte nicht vollständig geladen werden"
          loading={list.isFetching}
          onRetry={() => void (isFetchNextPageError ? fetchNextPage() : refetch())}
        />
      )}
      {list.hasNextPage && !isFetchNextPageError && (
        <Button
          type="button"
          variant="secondary"
          size="sm"
          className="self-center"
          loading={list.isFetchingNextPage}
          onClick={() => void fetchNextPage()}
        >
          Weitere Imports laden
        </Button>
      )}
    </>
  );
}

/**
 * Built once for the module, since creating a formatter costs far more than using it.
 */
const shortTime = new Intl.DateTimeFormat('de-DE', { dateStyle: 'medium', timeStyle: 'short' });

/**
 * `createdAt` must be a valid Date by now, not the string from the JSON: `toISOString` is a Date
 * method and throws on an invalid one. The singular is used for exactly 1, so zero gives "0
 * Standard-Karten".
 */
function ImportHistoryEntryRow({ entry }: { entry: AnkiImportHistoryEntry }) {
  const { createdAt, createdSetsCount, importedClozeCount, importedStandardCount, skippedNotesCount } = entry;
  // `??` replaces a missing name but would keep an empty one.
  const name = entry.fileName ?? 'Anki-Import';
  // Used in the row and again in the dialog's intro, so both name the import alike.
  const time = shortTime.format(createdAt);

  return (
    <Item>
      <ItemContent>
        <ItemTitle className="wrap-anywhere">{name}</ItemTitle>
        <time dateTime={createdAt.toISOString()} className="type-meta">
          {time}
        </time>
        <Meta>
          {`${importedStandardCount} Standard-${importedStandardCount === 1 ? 'Karte' : 'Karten'}`}
          {`${importedClozeCount} Lückentext-${importedClozeCount === 1 ? 'Karte' : 'Karten'}`}
          {formatSetCount(createdSetsCount)}
          {`${skippedNotesCount} übersprungen`}
        </Meta>
      </ItemContent>
      <ItemActions>
        <Dialog>
          <DialogTrigger asChild>
            <TooltipIconButton
              icon={<ArrowRight />}
              label={`Importübersicht für ${name} öffnen`}
              tooltip="Importübersicht öffnen"
            />
          </DialogTrigger>
          <DialogContent>
            <DialogIntro title="Importübersicht">
              {name} · {time}
            </DialogIntro>
            <DialogBody>
              <ImportReportDetail id={entry.id} />
            </DialogBody>
            <DialogFooter>
              <DialogClose asChild>
                <Button type="button" variant="secondary">
                  Schließen
                </Button>
              </DialogClose>
            </DialogFooter>
          </DialogContent>
        </Dialog>
      </ItemActions>
    </Item>
  );
}

/**
 * Data is checked before the error, so a report already in the cache stays when a refetch fails.
 * No data and no error means the query succeeded with an empty answer, which is told as a report
 * that was not found, without a retry.
 */
function ImportReportDetail({ id }: { id: string }) {
  const { data, error, isFetching, isPending, refetch } = useQuery(flashcardQueries.importReport(id));
  if (isPending) return <Placeholders label="Importübersicht wird geladen" />;
  if (data) return <AnkiImportReportView report={data.report} />;
  return error ? (
    <RetryAlert
      error={error}
      title="Importübersicht konnte nicht geladen werden"
      loading={isFetching}
      onRetry={() => void refetch()}
    />
  ) : (
    <FlashcardsEmpty
      icon={<FileX2 aria-hidden />}
      title="Importübersicht nicht gefunden"
      description="Für diesen Import ist keine gespeicherte Übersicht verfügbar."
    />
  );
}

/**
 * `loadingRegion` puts the label on the wrapper, so one text stands for the three grey bars.
 */
function Placeholders({ label }: { label: string }) {
  return (
    <div {...loadingRegion(label)} className="flex flex-col gap-4">
      {skeletonKeys(3).map((key) => (
        <Skeleton key={key} className="h-14" />
      ))}
    </div>
  );
}

/**
 * `title` is the fallback for errors without words of their own. `loading` marks the running retry
 * on the alert.
 */
type RetryAlertProps = { error: unknown; title: string; loading: boolean; onRetry: () => void };

/** Says what failed in the backend's own words, where it has some. */
function RetryAlert({ error, loading, onRetry, title }: RetryAlertProps) {
  // Title and text fall back separately: an error with a text but no title keeps its text under
  // the caller's title.
  const words = getClientError(error)?.message;
  return (
    <PageError title={words?.title ?? title} isRetrying={loading} onRetry={onRetry}>
      {words?.text ?? 'Bitte versuche es erneut.'}
    </PageError>
  );
}
