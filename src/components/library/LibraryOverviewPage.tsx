import { getRouteApi, Navigate } from '@tanstack/react-router';
import { INTRO_CASE_ID } from '@veltrana/shared/library/introContents';
import { pluralize } from '@veltrana/utils/pluralize';
import { Scale } from 'lucide-react';
import { useMemo } from 'react';

import { countByKind, type LibraryCatalog, summarizeItemKinds } from '@/lib/library/catalog';
import type { ShelfSegment } from '@/lib/library/kinds';
import { getAreaPath, libraryPath } from '@/lib/library/libraryPaths';
import { LIBRARY_SHELVES } from '@/lib/library/shelves';
import { LIBRARY_TABLE_KEYS } from '@/lib/library/tableFilters';

import { LIBRARY_GRID_LAYOUT, LibraryCardGrid } from './cards/LibraryCardGrid';
import { LibraryLinkCard } from './cards/LibraryCards';
import { LibraryPageHeader } from './frame/LibraryPageHeader';
import { LibraryScreen } from './frame/LibraryScreen';
import { LibrarySection } from './frame/LibrarySection';
import { LibraryTable } from './table/LibraryTable';

const route = getRouteApi('/_authed/_onboarded/_free/library/');

export function LibraryOverviewPage() {
  const { legalAreaId, topicId } = route.useSearch();
  return (
    <LibraryScreen title="Bibliothek">
      {(catalog) =>
        legalAreaId ? (
          <LegacyLibraryRedirect catalog={catalog} legalAreaId={legalAreaId} topicId={topicId} />
        ) : (
          <LibraryOverview catalog={catalog} />
        )
      }
    </LibraryScreen>
  );
}

type LegacyLibraryRedirectProps = { catalog: LibraryCatalog; legalAreaId: string; topicId?: string };

/** Links of old name a legal area and a topic by their ids. */
function LegacyLibraryRedirect({ catalog, legalAreaId, topicId }: LegacyLibraryRedirectProps) {
  const path = getAreaPath(catalog, legalAreaId, topicId);
  return <Navigate replace to={path ? libraryPath(path) : '/library'} search={{}} />;
}

function LibraryOverview({ catalog }: { catalog: LibraryCatalog }) {
  const { areas, items } = catalog;
  const subAreas = useMemo(() => areas.flatMap((area) => area.subAreas), [areas]);
  const topics = useMemo(() => subAreas.flatMap((subArea) => subArea.topics), [subAreas]);

  return (
    <>
      <LibraryPageHeader title="Alle Inhalte">
        {`${items.length} Inhalte in der Bibliothek: ${summarizeItemKinds(items)}`}
      </LibraryPageHeader>
      <LibraryAreasSection catalog={catalog} />
      <section aria-labelledby="library-all-contents">
        <LibrarySection id="library-all-contents" title="Inhalte" count={items.length} />
        <LibraryTable
          areaFilter
          filterKey={LIBRARY_TABLE_KEYS.all}
          items={items}
          label="Alle Inhalte"
          subAreas={subAreas}
          topics={topics}
        />
      </section>
    </>
  );
}

const SHELVES = Object.keys(LIBRARY_SHELVES) as ShelfSegment[];

function LibraryAreasSection({ catalog }: { catalog: LibraryCatalog }) {
  const { areas } = catalog;

  return (
    <section aria-labelledby="library-areas">
      <LibrarySection id="library-areas" title="Rechtsgebiete" count={areas.length + SHELVES.length} />
      <LibraryCardGrid className={LIBRARY_GRID_LAYOUT} expandLabel="Alle Rechtsgebiete anzeigen">
        {areas.map(({ slug, name, icon, subAreas, caseCount, articleCount }) => (
          <LibraryLinkCard
            key={slug}
            title={name}
            icon={icon}
            link={{ to: '/library/$legalAreaSlug', params: { legalAreaSlug: slug } }}
            description={pluralize(subAreas.length, 'Teilgebiet', 'Teilgebiete')}
            counts={[
              { kind: 'case', count: caseCount },
              { kind: 'article', count: articleCount },
            ]}
          />
        ))}
        {SHELVES.map((segment) => {
          const { title, icon, placesIn, placeWords } = LIBRARY_SHELVES[segment];
          const places = placesIn(catalog);
          return (
            <LibraryLinkCard
              key={segment}
              title={title}
              icon={icon}
              link={{ to: `/library/${segment}` }}
              description={pluralize(places.length, ...placeWords)}
              counts={countByKind(places.flatMap(({ items }) => items))}
            />
          );
        })}
        <LibraryLinkCard
          title="Einführungsfall"
          icon={Scale}
          link={{ to: '/library/cases/$caseId', params: { caseId: INTRO_CASE_ID } }}
          description="Unser Einführungsfall führt dich Schritt für Schritt durch deine erste Falllösung."
          counts={[{ kind: 'case', count: 1 }]}
        />
      </LibraryCardGrid>
    </section>
  );
}
