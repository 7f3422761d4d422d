import { Card } from '@veltrana/design-system/card';
import { pluralize } from '@veltrana/utils/pluralize';
import { Newspaper } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import type { LibraryRulingYear } from '@/lib/library/catalog';

import { AUTO_FILL_GRID_LAYOUT, AutoFillCardGrid, LibraryCardGrid } from './cards/LibraryCardGrid';
import { RulingCard } from './cards/LibraryCards';
import { withShelfCrumbs } from './frame/LibraryBreadcrumb';
import { LibraryPageHeader } from './frame/LibraryPageHeader';
import { LibraryNotFound, LibraryScreen } from './frame/LibraryScreen';
import { LibrarySection } from './frame/LibrarySection';
import { useContinueLearningAction } from './frame/useContinueLearningAction';

export function RulingsOverviewPage() {
  return (
    <LibraryScreen title="Recht Aktuell - Bibliothek">
      {({ rulingYears }) => <RulingsOverview years={rulingYears} />}
    </LibraryScreen>
  );
}

function RulingsOverview({ years }: { years: readonly LibraryRulingYear[] }) {
  const { action, badge } = useContinueLearningAction(years.flatMap(({ items }) => items));
  return (
    <>
      <LibraryPageHeader title="Recht Aktuell" actions={action} badge={badge}>
        Aktuelle Urteile, als Fall aufbereitet, das neueste zuerst
      </LibraryPageHeader>
      {years.length === 0 && <RulingsEmpty />}
      {years.map(({ year, items }) => (
        <section key={year} aria-labelledby={`library-rulings-${year}`}>
          <LibrarySection
            id={`library-rulings-${year}`}
            title={`Urteile ${year}`}
            link={{ to: '/library/recht-aktuell/$year', params: { year: String(year) } }}
            count={items.length}
          />
          <LibraryCardGrid className={AUTO_FILL_GRID_LAYOUT} expandLabel={`Alle Urteile ${year} anzeigen`}>
            {items.map((item) => (
              <RulingCard key={item.id} item={item} />
            ))}
          </LibraryCardGrid>
        </section>
      ))}
    </>
  );
}

function RulingsEmpty() {
  return (
    <Card>
      <PageEmpty compact icon={<Newspaper />} tone="lagoon" title="Noch keine Urteile">
        Sobald ein aktuelles Urteil aufbereitet ist, erscheint es hier.
      </PageEmpty>
    </Card>
  );
}

export function RulingYearPage({ year }: { year: string }) {
  return (
    <LibraryScreen title={`Urteile ${year} - Bibliothek`}>
      {({ rulingYears }) => {
        const rulings = rulingYears.find((entry) => String(entry.year) === year);
        return rulings ? <RulingYear {...rulings} /> : <LibraryNotFound what="Jahr" />;
      }}
    </LibraryScreen>
  );
}

function RulingYear({ year, items }: LibraryRulingYear) {
  const { action, badge } = useContinueLearningAction(items);
  const title = `Urteile ${year}`;
  return (
    <>
      <LibraryPageHeader
        title={title}
        trail={withShelfCrumbs('recht-aktuell', { slug: String(year), name: title })}
        actions={action}
        badge={badge}
      >
        {`${pluralize(items.length, 'Urteil', 'Urteile')}, das neueste zuerst`}
      </LibraryPageHeader>
      <AutoFillCardGrid>
        {items.map((item) => (
          <RulingCard key={item.id} item={item} />
        ))}
      </AutoFillCardGrid>
    </>
  );
}
