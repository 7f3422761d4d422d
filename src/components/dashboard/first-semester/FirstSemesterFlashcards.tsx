import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardFooter, CardLink, CardTitle } from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { pluralize } from '@veltrana/utils/pluralize';
import { Layers } from 'lucide-react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { ContentSectionHeader } from '@/components/content/ContentSectionHeader';
import { isAwaited } from '@/lib/api/loadable';
import { useFirstSemesterFlashcardSets } from '@/lib/dashboard/queries';

import { CardWay } from './CardWay';

const GRID_CLASS = 'grid gap-4 sm:grid-cols-2 lg:grid-cols-3';

/** The sets of the first semester; whoever has none is led to the flashcards as everybody else. */
export function FirstSemesterFlashcards() {
  const query = useFirstSemesterFlashcardSets();
  const sets = query.data ?? [];
  const hasSets = sets.length > 0;

  return (
    <>
      <ContentSectionHeader
        level={3}
        id="dashboard-ersti-flashcards"
        title="Karteikarten"
        description={
          hasSets
            ? 'Dein Karteikartenpaket, sortiert nach Rechtsgebiet. Lerne in deinem Tempo.'
            : 'Wiederhole den Stoff mit deinen Karteikarten.'
        }
        aside={
          hasSets && (
            <Button asChild variant="link" size="sm">
              <Link to="/flashcards">Alle Karteikarten</Link>
            </Button>
          )
        }
      />
      {isAwaited(query) ? (
        <div {...loadingRegion('Karteikarten werden geladen')} className={GRID_CLASS}>
          {skeletonKeys(3).map((key) => (
            <Skeleton key={key} className="h-42 rounded-lg" />
          ))}
        </div>
      ) : hasSets ? (
        <div className={GRID_CLASS}>
          {sets.map((set) => (
            <FirstSemesterSetCard key={set.id} set={set} />
          ))}
        </div>
      ) : (
        <Button asChild variant="secondary" size="sm" className="self-start">
          <Link to="/flashcards">
            <Layers />
            Karteikarten ansehen
          </Link>
        </Button>
      )}
    </>
  );
}

type FirstSemesterSet = { id: string; name: string; cardCount: number };

function FirstSemesterSetCard({ set: { cardCount, id, name } }: { set: FirstSemesterSet }) {
  return (
    <Card size="sm">
      <CardContent>
        <IconChip size="lg">
          <Layers />
        </IconChip>
      </CardContent>
      <CardContent className="flex flex-col gap-1">
        <CardTitle role="heading" aria-level={4} className="hyphens-auto">
          <CardLink asChild>
            <Link to="/flashcards/sets/$setId" params={{ setId: id }}>
              {name}
            </Link>
          </CardLink>
        </CardTitle>
        <p className="text-muted-foreground text-sm tabular-nums">
          {pluralize(cardCount, 'Karteikarte', 'Karteikarten')}
        </p>
      </CardContent>
      <CardFooter className="mt-auto">
        <CardWay>Set öffnen</CardWay>
      </CardFooter>
    </Card>
  );
}
