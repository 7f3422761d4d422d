/*
 * Lists what the user can go on with: a row for due flashcards first, then the content viewed
 * last. The viewed items come in as props, while the flashcard statistics are queried here, and
 * the list waits for both. If neither has anything to show, a prompt for the introductory case
 * takes its place. The rows share a column for the kind of content, which disappears on small
 * screens, where the description names the kind instead.
 */
import { Link } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Card } from '@veltrana/design-system/card';
import {
  Item,
  ItemContent,
  ItemDescription,
  ItemGroup,
  ItemLink,
  ItemTitle,
} from '@veltrana/design-system/item';
import { INTRO_CASE_ID } from '@veltrana/shared/library/introContents';
import { pluralize } from '@veltrana/utils/pluralize';
import { Layers, Scale } from 'lucide-react';
import type { ReactNode } from 'react';

import { ContentKindBadge } from '@/components/content/ContentKindBadge';
import { ContentSectionHeader } from '@/components/content/ContentSectionHeader';
import { PageEmpty } from '@/components/page/PageEmpty';
import { usePassingTime } from '@/hooks/usePassingTime';
import type { LastViewedItem } from '@/lib/dashboard/lastViewed';
import { formatViewTime } from '@/lib/dashboard/texts';
import { useGetFlashcardStatistics } from '@/lib/flashcards/queries';
import { CONTENT_KIND_BADGES } from '@/lib/library/contentKindBadges';

import { DashboardListSkeleton } from '../DashboardListSkeleton';
import { getContentLink } from '../links';

/**
 * Limits the viewed items only, not the flashcard row. With 9 items and 12 due cards the list has
 * seven rows: one for the cards and six for the first items in the order given.
 */
const CONTINUE_LEARNING_LIMIT = 6;

type ContinueLearningCardProps = { items: readonly LastViewedItem[]; isLoading: boolean };

/** What waits, and where the user was last. */
export function ContinueLearningCard({ items, isLoading }: ContinueLearningCardProps) {
  const flashcards = useGetFlashcardStatistics();
  // Read on every render, also while the query is loading, so the hook has to supply a statistics
  // object from the start.
  const { dueCards } = flashcards.statistics;

  // Loading is tested first because an empty list means nothing until both sources have answered;
  // otherwise somebody with due cards could briefly see the prompt for beginners. The row key
  // joins kind and id, so equal ids of different kinds don't clash. The link to the history
  // depends on the items alone, and due cards by themselves don't bring it up.
  return (
    <section aria-labelledby="dashboard-weiterlernen" className="flex min-w-0 flex-col gap-4">
      <ContentSectionHeader
        id="dashboard-weiterlernen"
        title="Weiterlernen"
        aside={
          items.length > 0 && (
            <Button asChild variant="link" size="sm">
              <Link to="/profile/history">Verlauf</Link>
            </Button>
          )
        }
      />
      {isLoading || flashcards.isLoading ? (
        <DashboardListSkeleton />
      ) : items.length > 0 || dueCards > 0 ? (
        <ItemGroup>
          {dueCards > 0 && <DueFlashcardsRow count={dueCards} />}
          {items.slice(0, CONTINUE_LEARNING_LIMIT).map((item) => (
            <ContinueLearningRow key={`${item.kind} ${item.id}`} item={item} />
          ))}
        </ItemGroup>
      ) : (
        <IntroCasePrompt />
      )}
    </section>
  );
}

/**
 * Rendered only for a count above zero. Since the badge column is hidden on small screens, the
 * description repeats its word there.
 */
function DueFlashcardsRow({ count }: { count: number }) {
  return (
    <Item className="sm:gap-7">
      <KindColumn>
        <Badge caps>
          <Layers aria-hidden />
          Karteikarten
        </Badge>
      </KindColumn>
      <ItemContent>
        <ItemTitle>
          <ItemLink asChild>
            <Link to="/flashcards">{pluralize(count, 'Karte', 'Karten')} fällig</Link>
          </ItemLink>
        </ItemTitle>
        <ItemDescription>
          <span className="sm:hidden">Karteikarten · </span>
          Mit Spaced Repetition wiederholen
        </ItemDescription>
      </ItemContent>
    </Item>
  );
}

function ContinueLearningRow({ item }: { item: LastViewedItem }) {
  // Called for its effect alone. The time text below is computed during render, so it stays as it
  // is until the row renders again.
  usePassingTime();
  const { kind, meta, title, viewedDate } = item;
  // Without meta the description holds just the kind, which the badge already shows from the sm
  // breakpoint up, so the whole line is hidden there. With meta, small screens read kind, dot,
  // meta, and wider ones meta alone. The viewed date must be a valid Date, as toISOString throws
  // on an invalid one.
  return (
    <Item className="sm:gap-7">
      <KindColumn>
        <ContentKindBadge kind={kind} />
      </KindColumn>
      <ItemContent>
        <ItemTitle>
          <ItemLink asChild lines={3}>
            <Link {...getContentLink(item)}>{title}</Link>
          </ItemLink>
        </ItemTitle>
        <ItemDescription className={meta ? undefined : 'sm:hidden'}>
          <span className="sm:hidden">
            {CONTENT_KIND_BADGES[kind].label}
            {meta && ' · '}
          </span>
          {meta}
        </ItemDescription>
      </ItemContent>
      <time
        dateTime={viewedDate.toISOString()}
        className="text-muted-foreground text-xs whitespace-nowrap tabular-nums"
      >
        {formatViewTime(viewedDate)}
      </time>
    </Item>
  );
}

/**
 * The fixed width that doesn't shrink lets the titles of all rows start at the same place, however
 * long the badge is.
 */
function KindColumn({ children }: { children: ReactNode }) {
  return <div className="flex w-36 shrink-0 max-sm:hidden">{children}</div>;
}

function IntroCasePrompt() {
  return (
    <Card>
      <PageEmpty
        compact
        icon={<Scale />}
        tone="slate"
        title="Starte mit der Trierer Weinversteigerung"
        titleAs="h3"
        actions={
          <div className="flex flex-wrap justify-center gap-2">
            <Button asChild size="sm">
              <Link to="/library/cases/$caseId" params={{ caseId: INTRO_CASE_ID }}>
                Fall starten
              </Link>
            </Button>
            <Button asChild variant="secondary" size="sm">
              <Link to="/library">Zur Bibliothek</Link>
            </Button>
          </div>
        }
      >
        Unser Einführungsfall führt dich Schritt für Schritt durch deine erste Falllösung.
      </PageEmpty>
    </Card>
  );
}
