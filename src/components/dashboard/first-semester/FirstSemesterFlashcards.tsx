/*
 * Lists the flashcard sets of the first semester as cards, or offers a plain link to all
 * flashcards when there are none. One query drives the text of the header, the link beside it and
 * the body. The body passes from skeleton to either cards or link.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { pluralize } from '@veltrana/utils/pluralize';
import { Layers } from 'lucide-react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { ContentSectionHeader } from '@/components/content/ContentSectionHeader';
import { isAwaited } from '@/lib/api/loadable';
import { useFirstSemesterFlashcardSets } from '@/lib/dashboard/queries';

import { FirstSemesterLinkCard } from './FirstSemesterLinkCard';

/**
 * Shared by the skeleton and the loaded cards, so the columns stay where they are when the sets
 * arrive.
 */
const GRID_CLASS = 'grid gap-4 sm:grid-cols-2 lg:grid-cols-3';

/** The sets of the first semester; whoever has none is led to the flashcards as everybody else. */
export function FirstSemesterFlashcards() {
  const query = useFirstSemesterFlashcardSets();
  // Missing data counts as no sets. A query that failed without data, and is no longer awaited,
  // therefore ends at the same plain link as an empty list.
  const sets = query.data ?? [];
  const hasSets = sets.length > 0;

  // While the sets are awaited, the header already carries the text for somebody without sets, and
  // changes once there are some. The link beside the title appears only with sets, since without
  // them the button below leads to the same page.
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

/**
 * Names only the fields that the card reads, so the query may deliver more.
 */
type FirstSemesterSet = { id: string; name: string; cardCount: number };

function FirstSemesterSetCard({ set: { cardCount, id, name } }: { set: FirstSemesterSet }) {
  // The count is part of the pluralized text: 1 gives 1 Karteikarte, 24 gives 24 Karteikarten. The
  // id fills the $setId part of the route, so the two names must match.
  return (
    <FirstSemesterLinkCard
      icon={Layers}
      title={name}
      description={
        <span className="tabular-nums">{pluralize(cardCount, 'Karteikarte', 'Karteikarten')}</span>
      }
      linkLabel="Set öffnen"
      link={{ to: '/flashcards/sets/$setId', params: { setId: id } }}
    />
  );
}
