/*
 * Renders the pages for the three levels of the library: legal area, sub-area and topic. Each page
 * waits for the definition counts, then looks its slugs up in the catalogue that `LibraryScreen`
 * hands over, one level inside the other. If a level is not found it shows the not-found notice,
 * otherwise it mounts the matching view with the count for that place. The views share one header,
 * which sets the page title and offers to continue learning, and end in a table of the place's
 * contents led by the card that links to its definitions.
 */
import { isMainCategorySlug, MAIN_CATEGORY_NAMES } from '@veltrana/shared/library/mainCategory';
import { pluralize } from '@veltrana/utils/pluralize';
import { type ReactNode, useMemo } from 'react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { isAwaited } from '@/lib/api/loadable';
import {
  formatTopicCount,
  type LibraryArea,
  type LibraryItem,
  type LibrarySubArea,
  type LibraryTopic,
  summarizeItemKinds,
} from '@/lib/library/catalog';
import { definitionCountFor, mainCategoryScope } from '@/lib/library/definitions';
import { libraryPath } from '@/lib/library/libraryPaths';
import { useDefinitionCounts } from '@/lib/library/queries';
import { LIBRARY_TABLE_KEYS } from '@/lib/library/tableFilters';

import { DefinitionsLinkCard } from './cards/DefinitionsLinkCard';
import { LIBRARY_GRID_LAYOUT, LibraryCardGrid } from './cards/LibraryCardGrid';
import { SubAreaCard, TopicCard } from './cards/LibraryCards';
import { type LibraryCrumb, withLibraryCrumb } from './frame/LibraryBreadcrumb';
import { LibraryPageHeader } from './frame/LibraryPageHeader';
import { LibraryNotFound, LibraryScreen } from './frame/LibraryScreen';
import { LibrarySection } from './frame/LibrarySection';
import { useContinueLearningAction } from './frame/useContinueLearningAction';
import { LibraryTable } from './table/LibraryTable';

/**
 * The three slug types build on each other, so a deeper page always needs the slugs of the levels
 * above it.
 */
type AreaSlug = {
  /** Of the main category: addresses call it so. */
  legalAreaSlug: string;
};
type SubAreaSlugs = AreaSlug & { subAreaSlug: string };
type TopicSlugs = SubAreaSlugs & { topicSlug: string };

export function LegalAreaPage({ legalAreaSlug }: AreaSlug) {
  const { counts, isPending } = useSettledDefinitionCounts();
  // This name is needed before the catalogue is there, so it comes from the shared table of main
  // categories. The guard makes the lookup valid for a slug out of the address; an unknown one
  // gets the general word.
  const name = isMainCategorySlug(legalAreaSlug) ? MAIN_CATEGORY_NAMES[legalAreaSlug] : 'Rechtsgebiet';

  return (
    <LibraryScreen title={`${name} - Bibliothek`} pending={isPending}>
      {({ areas }) => {
        const area = areas.find(({ slug }) => slug === legalAreaSlug);
        if (!area) return <LibraryNotFound what="Rechtsgebiet" />;
        // The key remounts the view when the address changes to another area, so no component
        // state is carried over from the previous one.
        return (
          <LegalAreaView
            key={area.slug}
            area={area}
            definitionCount={definitionCountFor(counts, mainCategoryScope(area))}
          />
        );
      }}
    </LibraryScreen>
  );
}

export function SubAreaPage({ legalAreaSlug, subAreaSlug }: SubAreaSlugs) {
  const { counts, isPending } = useSettledDefinitionCounts();
  return (
    <LibraryScreen title="Teilgebiet - Bibliothek" pending={isPending}>
      {({ areas }) => {
        const area = areas.find(({ slug }) => slug === legalAreaSlug);
        // Searched only within the area found above: a sub-area slug that belongs to another area
        // counts as not found.
        const subArea = area?.subAreas.find(({ slug }) => slug === subAreaSlug);
        if (!area || !subArea) return <LibraryNotFound what="Teilgebiet" />;
        // Scopes use other words than the components here: a sub-area has the scope `legalArea`,
        // while the area above it is the main category. `as const` keeps the literal type of the
        // scope.
        const scope = { scope: 'legalArea', id: subArea.id } as const;
        return (
          <SubAreaView
            key={subArea.id}
            area={area}
            subArea={subArea}
            definitionCount={definitionCountFor(counts, scope)}
          />
        );
      }}
    </LibraryScreen>
  );
}

export function TopicPage({ legalAreaSlug, subAreaSlug, topicSlug }: TopicSlugs) {
  const { counts, isPending } = useSettledDefinitionCounts();
  return (
    <LibraryScreen title="Thema - Bibliothek" pending={isPending}>
      {({ areas }) => {
        const area = areas.find(({ slug }) => slug === legalAreaSlug);
        const subArea = area?.subAreas.find(({ slug }) => slug === subAreaSlug);
        // Each step depends on the one before, so a single wrong slug leaves everything below it
        // undefined and leads to the not-found notice.
        const topic = subArea?.topics.find(({ slug }) => slug === topicSlug);
        if (!area || !subArea || !topic) return <LibraryNotFound what="Thema" />;
        // A topic's scope names its sub-area as well as the topic itself.
        const scope = { scope: 'topic', id: topic.id, legalAreaId: subArea.id } as const;
        // The key joins both ids, so moving to a topic with the same id under another sub-area
        // mounts a new view too.
        return (
          <TopicView
            key={`${subArea.id} ${topic.id}`}
            area={area}
            subArea={subArea}
            topic={topic}
            definitionCount={definitionCountFor(counts, scope)}
          />
        );
      }}
    </LibraryScreen>
  );
}

/** The pages wait for the counts once. A later attempt after a failure leaves them as they are. */
function useSettledDefinitionCounts() {
  const query = useDefinitionCounts();
  // `counts` is undefined as long as no request has succeeded, also after a failure; the views
  // therefore take the definition count as optional.
  return { counts: query.data, isPending: isAwaited(query) };
}

type LegalAreaViewProps = { area: LibraryArea; definitionCount?: number };

function LegalAreaView({ area, definitionCount }: LegalAreaViewProps) {
  const { slug, name, items, subAreas } = area;
  // Topics of all sub-areas in one list for the table. Memoised so that the table gets the same
  // array again while the sub-areas stay the same.
  const topics = useMemo(() => subAreas.flatMap((subArea) => subArea.topics), [subAreas]);

  return (
    <>
      <AreaPageHeader items={items} title={name}>
        {`${pluralize(subAreas.length, 'Teilgebiet', 'Teilgebiete')}: ${summarizeItemKinds(items)}`}
      </AreaPageHeader>
      <section aria-labelledby="library-subareas">
        <LibrarySection id="library-subareas" title="Teilgebiete" count={subAreas.length} />
        {subAreas.length === 0 ? (
          <p className="text-muted-foreground">Bald verfügbar</p>
        ) : (
          <LibraryCardGrid className={AREA_GRID_LAYOUT} expandLabel="Alle Teilgebiete anzeigen">
            {subAreas.map((subArea) => (
              <SubAreaCard key={subArea.id} areaSlug={slug} subArea={subArea} />
            ))}
          </LibraryCardGrid>
        )}
      </section>
      <section aria-labelledby="library-area-contents">
        <LibrarySection id="library-area-contents" title="Alle Inhalte" count={items.length} />
        <LibraryTable
          filterKey={LIBRARY_TABLE_KEYS.area(slug)}
          items={items}
          label={`Inhalte ${name}`}
          empty="Bald verfügbar"
          subAreas={subAreas}
          topics={topics}
          lead={<DefinitionsLinkCard count={definitionCount} scopeName={name} placeId={slug} />}
        />
      </section>
    </>
  );
}

type SubAreaViewProps = LegalAreaViewProps & { subArea: LibrarySubArea };

/**
 * Unlike the area view, which announces missing sub-areas with a text, this one leaves the topics
 * section out when there are none. The contents table is rendered in either case, and its
 * `placeId` joins the slugs of area and sub-area.
 */
function SubAreaView({ area, subArea, definitionCount }: SubAreaViewProps) {
  const { id, slug, name, items, topics } = subArea;
  return (
    <>
      <AreaPageHeader items={items} title={name} trail={trailTo(area, subArea)}>
        {`${formatTopicCount(topics.length)}: ${summarizeItemKinds(items)}`}
      </AreaPageHeader>
      {topics.length > 0 && (
        <section aria-labelledby="library-topics">
          <LibrarySection id="library-topics" title="Themen" count={topics.length} />
          <LibraryCardGrid className={AREA_GRID_LAYOUT} expandLabel="Alle Themen anzeigen">
            {topics.map((topic) => (
              <TopicCard key={topic.id} areaSlug={area.slug} subAreaSlug={slug} topic={topic} />
            ))}
          </LibraryCardGrid>
        </section>
      )}
      <section aria-labelledby="library-subarea-contents">
        <LibrarySection id="library-subarea-contents" title="Alle Inhalte" count={items.length} />
        <LibraryTable
          filterKey={LIBRARY_TABLE_KEYS.subArea(id)}
          items={items}
          label={`Inhalte ${name}`}
          empty="Bald verfügbar"
          topics={topics}
          lead={
            <DefinitionsLinkCard count={definitionCount} scopeName={name} placeId={`${area.slug}/${slug}`} />
          }
        />
      </section>
    </>
  );
}

type TopicViewProps = SubAreaViewProps & { topic: LibraryTopic };

function TopicView({ area, subArea, topic, definitionCount }: TopicViewProps) {
  // `emptyMessage` replaces the standard text of the empty table; the standard text only steps in
  // for null or undefined. With no items the header gets `false` as its child, which React renders
  // as nothing.
  const { id, slug, name, emptyMessage, items } = topic;
  return (
    <>
      <AreaPageHeader items={items} title={name} trail={trailTo(area, subArea, topic)}>
        {items.length > 0 && summarizeItemKinds(items)}
      </AreaPageHeader>
      <LibraryTable
        filterKey={LIBRARY_TABLE_KEYS.topic(id)}
        items={items}
        label={`Inhalte ${name}`}
        empty={emptyMessage ?? 'Bald verfügbar'}
        lead={
          <DefinitionsLinkCard
            count={definitionCount}
            scopeName={name}
            placeId={`${area.slug}/${subArea.slug}/${slug}`}
          />
        }
      />
    </>
  );
}

/**
 * Declared below the views that use it, which works because they read it only when rendering,
 * after the module has been evaluated.
 */
const AREA_GRID_LAYOUT = `${LIBRARY_GRID_LAYOUT} @page-2xl/page:grid-cols-4`;

/** The way from the area down; every place's address begins with that of the one above. */
function trailTo(...places: readonly { name: string; slug: string }[]) {
  // Places must be given from the top down, since each address joins the slugs up to its own
  // position. For an area `a` with sub-area `b` and topic `c`, the paths are built from `a`, `a/b`
  // and `a/b/c`.
  return places.map(({ name }, index): LibraryCrumb => {
    const id = places.slice(0, index + 1).map(({ slug }) => slug);
    return { label: name, href: libraryPath(id.join('/')) };
  });
}

/**
 * `trail` is left out by the area view, whose page has no level between itself and the library.
 */
type AreaPageHeaderProps = {
  items: readonly LibraryItem[];
  title: string;
  trail?: readonly LibraryCrumb[];
  children: ReactNode;
};

function AreaPageHeader({ items, title, trail, children }: AreaPageHeaderProps) {
  usePageTitleUpdate(`${title} - Bibliothek`);
  const { action, badge } = useContinueLearningAction(items);
  // The library's own crumb is put in front only if there is a trail; without one, undefined is
  // passed on instead of a trail of a single crumb.
  return (
    <LibraryPageHeader title={title} trail={trail && withLibraryCrumb(trail)} actions={action} badge={badge}>
      {children}
    </LibraryPageHeader>
  );
}
