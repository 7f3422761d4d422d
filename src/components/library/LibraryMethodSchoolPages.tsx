/*
 * Renders the method school: an overview with one section and table per area, and a page for a
 * single area. Both take the method areas from the catalogue that `LibraryScreen` provides, and
 * both show an area's contents through the same table component. The action to continue learning
 * covers the items of all areas on the overview, but only the area's own on its page.
 */
import { Card } from '@veltrana/design-system/card';
import { pluralize } from '@veltrana/utils/pluralize';
import { GraduationCap } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import type { LibraryMethodArea } from '@/lib/library/catalog';
import { LIBRARY_TABLE_KEYS } from '@/lib/library/tableFilters';

import { withShelfCrumbs } from './frame/LibraryBreadcrumb';
import { LibraryPageHeader } from './frame/LibraryPageHeader';
import { LibraryNotFound, LibraryScreen } from './frame/LibraryScreen';
import { LibrarySection } from './frame/LibrarySection';
import { useContinueLearningAction } from './frame/useContinueLearningAction';
import { LibraryTable } from './table/LibraryTable';

export function MethodSchoolOverviewPage() {
  return (
    <LibraryScreen title="Methodenschule - Bibliothek">
      {({ methodAreas }) => <MethodSchoolOverview areas={methodAreas} />}
    </LibraryScreen>
  );
}

/**
 * With no areas the combined item list is empty and no sections are rendered, so the card
 * announcing the method school stands alone under the header.
 */
function MethodSchoolOverview({ areas }: { areas: readonly LibraryMethodArea[] }) {
  const { action, badge } = useContinueLearningAction(areas.flatMap(({ items }) => items));
  return (
    <>
      <LibraryPageHeader title="Methodenschule" actions={action} badge={badge}>
        Wie du Fälle löst und Klausuren schreibst: Gutachtenstil, Aufbau und Technik, Schritt für Schritt
      </LibraryPageHeader>
      {areas.length === 0 && (
        <Card>
          <PageEmpty compact icon={<GraduationCap />} tone="iris" title="Bald verfügbar">
            Die Methodenschule ist in Arbeit.
          </PageEmpty>
        </Card>
      )}
      {areas.map((area) => (
        <section key={area.id} aria-labelledby={`library-method-${area.id}`}>
          <LibrarySection
            id={`library-method-${area.id}`}
            title={area.name}
            link={{ to: '/library/methodenschule/$areaSlug', params: { areaSlug: area.slug } }}
            count={area.items.length}
          />
          <MethodAreaTable area={area} />
        </section>
      ))}
    </>
  );
}

export function MethodAreaPage({ areaSlug }: { areaSlug: string }) {
  return (
    <LibraryScreen title="Methodenschule - Bibliothek">
      {({ methodAreas }) => {
        const area = methodAreas.find(({ slug }) => slug === areaSlug);
        // The lookup goes by slug, the key by id: a change of area mounts a new `MethodArea`, and
        // an unknown slug gets the not-found notice.
        return area ? <MethodArea key={area.id} area={area} /> : <LibraryNotFound what="Bereich" />;
      }}
    </LibraryScreen>
  );
}

/**
 * The page starts with a general title; the area's name can be set only here, where the catalogue
 * is loaded and the area found.
 */
function MethodArea({ area }: { area: LibraryMethodArea }) {
  const { items, name } = area;
  usePageTitleUpdate(`${name} - Bibliothek`);
  const { action, badge } = useContinueLearningAction(items);
  return (
    <>
      <LibraryPageHeader
        title={name}
        trail={withShelfCrumbs('methodenschule', area)}
        actions={action}
        badge={badge}
      >
        {`${pluralize(items.length, 'Fall', 'Fälle')} der Methodenschule`}
      </LibraryPageHeader>
      <MethodAreaTable area={area} />
    </>
  );
}

/**
 * The filter key depends on the area's id alone, so an area's table has the same key on the
 * overview and on its own page.
 */
function MethodAreaTable({ area: { id, items, name } }: { area: LibraryMethodArea }) {
  return (
    <LibraryTable bar={false} filterKey={LIBRARY_TABLE_KEYS.methodArea(id)} items={items} label={name} />
  );
}
