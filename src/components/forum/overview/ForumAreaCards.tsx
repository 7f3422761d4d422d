/*
 * Lays out a card for each legal field, followed by one for the university's forum. The two parts
 * read from different hooks and show their own placeholders, so neither waits for the other. All
 * cards are links, and the university's leads to the same page in each of its states.
 */
import { LockOpen } from 'lucide-react';

import { useForumOverview } from '@/lib/forum/queries';
import { useForumLegalFields } from '@/lib/forum/subjects';
import { universityShortName } from '@/lib/forum/texts';

import { ForumAreaCard, ForumAreaCardSkeleton } from './ForumAreaCard';

const SKELETONS = ['1', '2', '3'];

/** The ways from the overview into the legal fields and the own university's forum. */
export function ForumAreaCards() {
  // An empty list is treated as not loaded yet and shows three placeholders.
  const { legalFields } = useForumLegalFields();
  return (
    <section
      aria-label="Bereiche"
      className="@page-xl/page:grid-cols-4 cramped:grid-cols-1 grid grid-cols-2 gap-4"
    >
      {legalFields.length === 0
        ? SKELETONS.map((key) => <ForumAreaCardSkeleton key={key} />)
        : legalFields.map(({ id, name, counts }) => (
            <ForumAreaCard
              key={id}
              title={name}
              counts={counts}
              link={{ to: '/forum/rechtsgebiet/$legalFieldId', params: { legalFieldId: id } }}
            />
          ))}
      <UniversityCard />
    </section>
  );
}

/**
 * The order of the checks matters: loading comes first, then missing data, then a reader without a
 * university. Only after them can the university's name be read.
 */
function UniversityCard() {
  const { data: overview, isPending } = useForumOverview();
  const link = { to: '/forum/uni' } as const;

  // On phones a university's name and what is said of it take four lines.
  if (isPending) return <ForumAreaCardSkeleton className="@max-page-sm/page:min-h-41" />;
  // Loading is over but has brought no data. The card keeps a general title and its link, and null
  // for `counts` leaves a skeleton in the footer.
  if (!overview) return <ForumAreaCard title="Uni-Forum" counts={null} link={link} />;
  // Without `counts` the card has no footer, as there is no forum to count yet.
  if (!overview.university) {
    return (
      <ForumAreaCard
        title="Uni angeben"
        description="Tausch dich im Uni-Forum mit Studierenden deiner Uni aus."
        link={link}
      />
    );
  }
  // The university's record carries its counts, so it is passed on whole.
  return (
    <ForumAreaCard
      title={universityShortName(overview.university.name)}
      description={
        <span className="flex items-center gap-1.5">
          <LockOpen aria-hidden className="size-4 shrink-0" />
          Uni-Forum · nur deine Uni
        </span>
      }
      counts={overview.university}
      link={link}
    />
  );
}
