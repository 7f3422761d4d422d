/*
 * Puts a heading, a toolbar and a table of questions together and decides what stands in place of
 * the table when there is nothing to list. The search state comes from the parent and goes back
 * through onSearchChange, so the section keeps no copy of it. useForumQuestions turns that state
 * into pages of questions and also reports how the text search went. The pages are merged into one
 * list before the table gets them.
 */
import { Button } from '@veltrana/design-system/button';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';
import {
  type ForumListView,
  type ForumQuestionsResult,
  FORUM_SEARCH_HIT_LIMIT,
} from '@veltrana/shared/forum/inputs';
import { type MouseEvent, type ReactNode, useId, useMemo } from 'react';

import { NextPageError } from '@/components/page/ListEnd';
import { Notice } from '@/components/page/Notice';
import { isMissing, retryOf } from '@/lib/api/loadable';
import { connectionHelp } from '@/lib/errorHandling/connectionHelp';
import { type ForumListSearch, hasActiveForumFilters, searchTermOf } from '@/lib/forum/listSearch';
import type { ForumListColumn } from '@/lib/forum/texts';
import { useForumQuestions } from '@/lib/forum/useForumQuestions';

import { ForumLoadError, ForumNoMatches } from '../kit/ForumStates';
import { ForumQuestionsTable } from './ForumQuestionsTable';
import { type ForumFilterKey, ForumQuestionsToolbar, NO_FILTERS } from './ForumQuestionsToolbar';

type ForumQuestionsSectionProps = {
  title: string;
  view: ForumListView;
  /** What the second column tells. */
  column: ForumListColumn;
  /** The facets, in their order. */
  filters: readonly ForumFilterKey[];
  /**
   * Holds the term as well as the filters and the sorting, and is the only source for what the
   * toolbar shows.
   */
  search: ForumListSearch;
  onSearchChange: (change: ForumListSearch) => void;
  /** Instead of a list that is empty without any filter. */
  emptyState: ReactNode;
  /** Beside the title. */
  count?: number;
  /** Until it is, the list waits and asks nothing. */
  enabled?: boolean;
  /** What to know about a search here. */
  searchNotice?: string;
};

/** A list of questions that can be searched, filtered and sorted. The address keeps how. */
export function ForumQuestionsSection({
  title,
  view,
  column,
  filters,
  search,
  onSearchChange,
  emptyState,
  count,
  enabled = true,
  searchNotice,
}: ForumQuestionsSectionProps) {
  const headingId = useId();
  // list is the paged query of questions; hits gathers the flags of the text search that narrows
  // it down.
  const { list, ...hits } = useForumQuestions({ enabled, search, view });
  // A query that is switched off can still hold cached pages. They are ignored, so the table gets
  // undefined, as it does before the first answer.
  const pages = enabled ? list.data?.pages : undefined;
  // Keeps the same array until the pages change, so that other renders do not hand the table a new
  // list.
  const questions = useMemo(() => pages && questionsOf(pages), [pages]);
  const term = searchTermOf(search);

  // Moves the focus to the first input of the section, or it would be lost with the button. On
  // touch devices without a keyboard this is skipped, because a focused input would bring up the
  // one on the screen.
  function resetAll({ currentTarget }: MouseEvent<HTMLButtonElement>) {
    // First: the button goes with the filters.
    if (!isTouchWithoutKeyboard()) currentTarget.closest('section')?.querySelector('input')?.focus();
    // Clears the term along with the filters, which is why a failed search can use the same
    // handler.
    onSearchChange(NO_FILTERS);
  }
  const reset = (label: string) => (
    <Button type="button" variant="secondary" size="sm" onClick={resetAll}>
      {label}
    </Button>
  );

  // The order of the checks matters: a failed search comes first, then a list that could not be
  // loaded, then a list that is empty without filters. Whatever is left goes to the table,
  // including the time before the first answer.
  function renderContent() {
    if (hits.isSearchError) {
      return (
        <ForumNoMatches
          title="Suche fehlgeschlagen"
          text={
            connectionHelp() ?? 'Die Suche ist gerade nicht erreichbar. Bitte versuche es gleich noch einmal.'
          }
          action={reset('Suche zurücksetzen')}
        />
      );
    }
    if (isMissing(list)) {
      return <ForumLoadError error={list.error} {...retryOf(list)} />;
    }
    // Undefined questions are still loading and pass by here. An empty result with active filters
    // passes too, since the table then explains it and offers a reset.
    if (questions?.length === 0 && !hasActiveForumFilters(search)) return emptyState;
    // Rows count as stale while they belong to an earlier query or search, or while a search is
    // still pending. A failed further page leaves the table in place and is reported below it.
    return (
      <>
        <ForumQuestionsTable
          column={column}
          label={title}
          questions={questions}
          isStale={list.isPlaceholderData || hits.isSearchPlaceholder || hits.isSearchPending}
          hasNextPage={list.hasNextPage}
          isFetchingNextPage={list.isFetchingNextPage}
          onLoadMore={() => void list.fetchNextPage()}
          empty={
            <ForumNoMatches
              title="Nichts gefunden"
              text={
                term
                  ? `Zu „${term}“ passt mit diesen Filtern keine Frage.`
                  : 'Keine Frage passt zu deinen Filtern.'
              }
              action={reset('Filter zurücksetzen')}
            />
          }
        />
        <NextPageError list={list} failure="Weitere Fragen konnten nicht geladen werden" />
      </>
    );
  }

  // The notice about searching needs a term, so it stays away from a list that is only filtered.
  // The one about the limit gives way to a search error, which has its own message.
  return (
    <section aria-labelledby={headingId} className="flex flex-col gap-4">
      <SectionHeading
        id={headingId}
        className="mb-0"
        title={title}
        count={
          count === undefined ? undefined : (
            <>
              {count}
              <span className="sr-only"> Fragen</span>
            </>
          )
        }
      />
      <ForumQuestionsToolbar filters={filters} search={search} onChange={onSearchChange} />
      {searchNotice && term && <Notice variant="slate">{searchNotice}</Notice>}
      {hits.isSearchCapped && !hits.isSearchError && (
        <Notice variant="slate">
          {`Es werden nur die ersten ${FORUM_SEARCH_HIT_LIMIT} Treffer berücksichtigt. Verfeinere deine Suche.`}
        </Notice>
      )}
      {renderContent()}
    </section>
  );
}

/** A question that moved up since the first page came is on two pages. */
function questionsOf(pages: readonly ForumQuestionsResult[]) {
  // A Map keeps the place of the first entry but the value of the last. Pages with A, B and then a
  // newer B, C give A, newer B, C, so each id occurs once and with its latest data.
  const byId = new Map(pages.flatMap((page) => page.questions.map((question) => [question.id, question])));
  return [...byId.values()];
}
