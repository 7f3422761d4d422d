/*
 * Lists the defined terms of one place in the library, grouped by letter and searchable by title.
 * The slugs are resolved to a level of the catalogue first; that level then supplies the query,
 * the title, the trail and the link back from an empty list. Searching happens in the browser on
 * the loaded terms, and the typed text reaches the list with a delay so that typing stays quick.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Card } from '@veltrana/design-system/card';
import { FilterBar, FilterBarRow, FilterResetButton, FilterSearch } from '@veltrana/design-system/filter-bar';
import { ItemGroup, LinkedItem } from '@veltrana/design-system/item';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { DefinitionSummary } from '@veltrana/shared/library/records';
import { memo, useDeferredValue, useMemo, useRef } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { CALLOUT_TYPES } from '@/components/content/Callout';
import { Loaded } from '@/components/page/Loaded';
import { NoHits } from '@/components/page/NoHits';
import { PageEmpty } from '@/components/page/PageEmpty';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { useStateOfVisit } from '@/hooks/useStateOfVisit';
import {
  DEFINITION_LEVEL_NAMES,
  type DefinitionsLevel,
  definitionsPath,
  formatTermCount,
  groupDefinitionsByLetter,
  matchesDefinitionQuery,
  resolveDefinitionsLevel,
} from '@/lib/library/definitions';
import { libraryPath } from '@/lib/library/libraryPaths';
import { useDefinitionsOf } from '@/lib/library/queries';

import { withLibraryCrumb } from './frame/LibraryBreadcrumb';
import { LibraryPageHeader } from './frame/LibraryPageHeader';
import { LibraryLoadError, LibraryNotFound, LibraryScreen } from './frame/LibraryScreen';

/**
 * Taken from the resolver's second parameter, so the page's props follow when the slugs it accepts
 * change.
 */
type LibraryDefinitionsPageProps = Parameters<typeof resolveDefinitionsLevel>[1];

/** The terms of an area, a legal area or a topic, from A to Z. */
export function LibraryDefinitionsPage(slugs: LibraryDefinitionsPageProps) {
  const { subAreaSlug, topicSlug } = slugs;
  return (
    <LibraryScreen title="Definitionen - Bibliothek" width="narrow">
      {(catalog) => {
        const level = resolveDefinitionsLevel(catalog, slugs);
        // Another level gets a new list component, since the key is the level's node id.
        if (level) return <DefinitionsList key={level.nodeId} level={level} />;
        // The notice names the deepest level the address asks for, not the one where the lookup
        // failed: with a topic slug it speaks of the topic even if the area is the unknown part.
        const scope = topicSlug ? 'topic' : subAreaSlug ? 'legalArea' : 'mainCategory';
        return <LibraryNotFound what={DEFINITION_LEVEL_NAMES[scope]} />;
      }}
    </LibraryScreen>
  );
}

/**
 * The header stands outside `Loaded`, so title and trail are there while the terms load or after
 * they fail. The number of terms joins it only once there is at least one.
 */
function DefinitionsList({ level }: { level: DefinitionsLevel }) {
  const query = useDefinitionsOf(level.level);
  const title = `Definitionen ${level.name}`;
  usePageTitleUpdate(`${title} - Bibliothek`);
  // The list itself is the last place of the trail. Its definitions path stands in the `nodeId`
  // field, so that all crumbs go through `libraryPath` alike.
  const places = [...level.trail, { label: 'Definitionen', nodeId: definitionsPath(level.nodeId) }];

  return (
    <>
      <LibraryPageHeader
        title={title}
        trail={withLibraryCrumb(places.map(({ label, nodeId }) => ({ label, href: libraryPath(nodeId) })))}
      >
        {query.data && query.data.length > 0 && formatTermCount(query.data.length)}
      </LibraryPageHeader>
      <Loaded
        query={query}
        loading={<DefinitionsSkeleton />}
        failure={(retry) => (
          <LibraryLoadError title="Die Definitionen konnten nicht geladen werden" {...retry} />
        )}
        empty={<DefinitionsEmpty level={level} />}
      >
        {(terms) => <DefinitionTermsSection terms={terms} />}
      </Loaded>
    </>
  );
}

function DefinitionTermsSection({ terms }: { terms: readonly DefinitionSummary[] }) {
  // Held on the section because the search input is rendered inside `FilterSearch`; `resetSearch`
  // finds it from here.
  const ref = useRef<HTMLElement>(null);
  // The key names no level, so the lists of all levels use the same one.
  const [searchText, setSearchText] = useStateOfVisit('definitions:search', '');
  const soughtText = useDeferredValue(searchText); // the field answers first, then the terms
  // Depends on the deferred text, not the typed one. While the two differ, `found` stays the same
  // array and the memoised `TermGroups` skips its render; filtering without `useMemo` would make a
  // new array each time and defeat that. The message for no hits quotes the deferred text as well,
  // so it names the text that was really searched for.
  const found = useMemo(
    () => terms.filter(({ title }) => matchesDefinitionQuery(title, soughtText)),
    [terms, soughtText],
  );

  // Used by the button in the no-hits card. That card goes away once terms match again, and the
  // button with it, so the focus is moved to the search field instead of being lost.
  function resetSearch() {
    setSearchText('');
    ref.current?.querySelector('input')?.focus();
  }

  return (
    <section ref={ref} aria-label="Begriffe" className="flex flex-col gap-6">
      <FilterBar>
        <FilterBarRow>
          <FilterSearch
            value={searchText}
            onValueChange={setSearchText}
            placeholder="Begriffe durchsuchen"
            className="w-72 max-lg:min-w-0 max-lg:flex-1"
          />
          {searchText !== '' && <FilterResetButton onClick={() => setSearchText('')} />}
        </FilterBarRow>
      </FilterBar>
      {found.length > 0 ? (
        <TermGroups terms={found} />
      ) : (
        <Card>
          <NoHits titleAs="h2" onReset={resetSearch} resetLabel="Suche zurücksetzen">
            {`Zu „${soughtText.trim()}“ passt kein Begriff.`}
          </NoHits>
        </Card>
      )}
    </section>
  );
}

/** Stands still while the search field takes in a key: an area has more than a thousand terms. */
const TermGroups = memo(function TermGroups({ terms }: { terms: readonly DefinitionSummary[] }) {
  // The letter serves as React key and as part of the heading's id, which labels the group below
  // it. Both need each letter to come up in one group only.
  return groupDefinitionsByLetter(terms).map(({ letter, items }) => (
    <div key={letter}>
      <h2 id={`definitionen-${letter}`} className="type-section-title mb-2">
        {letter}
      </h2>
      <ItemGroup aria-labelledby={`definitionen-${letter}`}>
        {items.map(({ id, slug, subtitle, title }) => (
          <LinkedItem
            key={id}
            link={
              <Link to="/library/definitionen/$slug" params={{ slug }}>
                {title}
              </Link>
            }
            description={subtitle}
          />
        ))}
      </ItemGroup>
    </div>
  ));
});

function DefinitionsSkeleton() {
  // Imitates the search field and two letter groups. The heights double as keys and so must differ
  // from each other.
  return (
    <div {...loadingRegion('Wird geladen')} className="flex flex-col gap-6">
      <Skeleton className="h-8 w-72 rounded-full" />
      {['h-48', 'h-32'].map((height) => (
        <div key={height} className="flex flex-col gap-2">
          <Skeleton className="size-6" />
          <Skeleton className={height} />
        </div>
      ))}
    </div>
  );
}

/**
 * The capital initial is required: JSX takes a lowercase name for an HTML tag.
 */
const DefinitionIcon = CALLOUT_TYPES.definition.icon;

/**
 * The button leads to the place itself, whose path comes from `nodeId` directly, without the
 * definitions part used in the trail.
 */
function DefinitionsEmpty({ level: { name, nodeId } }: { level: DefinitionsLevel }) {
  return (
    <PageEmpty
      icon={<DefinitionIcon />}
      title="Noch keine Definitionen"
      actions={
        <Button asChild variant="secondary">
          <Link to={libraryPath(nodeId)}>{`Zu ${name}`}</Link>
        </Button>
      }
    >
      {`In ${name} gibt es noch keine Definitionen zum Nachschlagen.`}
    </PageEmpty>
  );
}
