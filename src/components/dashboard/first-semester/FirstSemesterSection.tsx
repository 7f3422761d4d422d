/*
 * Gathers what is offered for the first semester in one framed section: learning paths, guide,
 * flashcards, forum and webinars. The paths and webinars are loaded by the caller and passed down,
 * while the flashcards load their own data and the university comes from the user's details. Each
 * part sits in a block that takes its accessible name from a heading, so the ids of blocks and
 * headings must agree. Headings go from level 2 for the section to level 3 for the blocks and
 * level 4 for the cards.
 */
import { Link } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Compass, MapPin, MessagesSquare, School } from 'lucide-react';
import type { ReactNode } from 'react';

import { ContentSectionHeader } from '@/components/content/ContentSectionHeader';
import { useUserDetails } from '@/hooks/useUserDetails';
import type { FirstSemester } from '@/lib/dashboard/learningPaths';
import type { ActiveWebinars } from '@/lib/dashboard/webinars';
import { universityShortName } from '@/lib/forum/texts';

import { FirstSemesterFlashcards } from './FirstSemesterFlashcards';
import { FirstSemesterLinkCard } from './FirstSemesterLinkCard';
import { FirstSemesterPathCard } from './FirstSemesterPathCard';
import { FirstSemesterWebinars } from './FirstSemesterWebinars';

type FirstSemesterSectionProps = {
  firstSemester: FirstSemester;
  /**
   * Passed on whole, including its pending and error states, which are handled where the webinars
   * are drawn.
   */
  webinars: ActiveWebinars;
  /**
   * Reaches the retry button of the webinars block; the other blocks do not use it.
   */
  onRetryWebinars: () => void;
};

/** All that the platform has for somebody who has just begun to study. */
export function FirstSemesterSection({
  firstSemester,
  webinars,
  onRetryWebinars,
}: FirstSemesterSectionProps) {
  // May be undefined while the details load or when none is given. The badge is then left out, and
  // the card of the Uni-Forum asks for the university to be added to the profile.
  const university = useUserDetails().userDetails?.university;

  // The ids for flashcards and webinars are set inside their own components, so renaming one means
  // changing it in both places. Otherwise the block would point at an id that does not exist and
  // lose its name. The link to the Uni-Forum stays even without a university; only its description
  // changes.
  return (
    <FeatureGroup labelledBy="dashboard-ersti">
      <div className="flex flex-wrap items-center gap-3">
        <IconChip size="sm" tone="carmine">
          <School />
        </IconChip>
        <h2 id="dashboard-ersti" className="type-section-title">
          Dein Start ins Jurastudium
        </h2>
        {university && (
          <Badge className="max-w-full whitespace-normal">
            <MapPin aria-hidden />
            {university}
          </Badge>
        )}
      </div>
      <FirstSemesterPaths firstSemester={firstSemester} />
      <FeatureBlock labelledBy="dashboard-ersti-guide">
        <ContentSectionHeader
          level={3}
          id="dashboard-ersti-guide"
          title="Ersti-Guide"
          description="Dein erstes Semester, von der Ersti-Woche bis zur Klausurenphase. Was gerade ansteht und was du jetzt tun solltest."
        />
        <Button asChild variant="secondary" size="sm" className="self-start">
          <Link to="/guides/erstis">
            <Compass />
            Guide öffnen
          </Link>
        </Button>
      </FeatureBlock>
      <FeatureBlock labelledBy="dashboard-ersti-flashcards">
        <FirstSemesterFlashcards />
      </FeatureBlock>
      <FeatureBlock labelledBy="dashboard-ersti-forum">
        <ContentSectionHeader
          level={3}
          id="dashboard-ersti-forum"
          title="Forum"
          description="Hier bekommst du Antworten von anderen Studierenden."
        />
        <div className="grid gap-4 sm:grid-cols-2">
          <FirstSemesterLinkCard
            icon={MessagesSquare}
            tone="mustard"
            title="Fachforum"
            description="Stell allgemeine juristische Fragen. Alle Studierenden auf Veltrana können sie lesen und beantworten."
            linkLabel="Zum Fachforum"
            link={{ to: '/forum' }}
          />
          <FirstSemesterLinkCard
            icon={School}
            tone="mustard"
            title="Uni-Forum"
            description={
              university
                ? `Tausch dich nur mit Studierenden der ${universityShortName(university)} aus – zu Klausuren, AGs und Organisatorischem.`
                : 'Tausch dich nur mit Studierenden deiner Uni aus. Gib dafür deine Uni in deinem Profil an.'
            }
            linkLabel="Zum Uni-Forum"
            link={{ to: '/forum/uni' }}
          />
        </div>
      </FeatureBlock>
      <FeatureBlock labelledBy="dashboard-ersti-webinars">
        <FirstSemesterWebinars webinars={webinars} onRetry={onRetryWebinars} />
      </FeatureBlock>
    </FeatureGroup>
  );
}

/**
 * Takes the totals as they come and does not add up the paths, so the count beside the title can
 * differ from a sum over the cards if the data does.
 */
function FirstSemesterPaths({ firstSemester }: { firstSemester: FirstSemester }) {
  // The methodenschule is held apart from the other paths and may be absent. It is drawn first and
  // highlighted, and the description then tells the reader to begin with it.
  const { completedUnitsCount, learningPaths, methodenschule, unitsCount } = firstSemester;
  // The number of columns allows for the extra card: with the methodenschule and four paths, five
  // columns hold all in one row on wide screens; without it, four do. Between the sm and xl widths
  // the grid has two columns and the methodenschule spans both, so the other paths begin on a
  // fresh row.
  return (
    <FeatureBlock labelledBy="dashboard-ersti-paths" isFirst>
      <ContentSectionHeader
        level={3}
        id="dashboard-ersti-paths"
        title="Deine Lernpfade"
        aside={`${completedUnitsCount} von ${unitsCount} Lektionen abgeschlossen`}
        description={
          methodenschule
            ? 'Starte mit der Methodenschule: Sie legt die Grundlage für alle weiteren Lernpfade.'
            : 'Mach dort weiter, wo du zuletzt aufgehört hast.'
        }
      />
      <div
        className={mergeClassNames(
          'grid gap-4 sm:grid-cols-2',
          methodenschule ? 'xl:grid-cols-5' : 'xl:grid-cols-4',
        )}
      >
        {methodenschule && (
          <FirstSemesterPathCard path={methodenschule} highlighted className="sm:max-xl:col-span-2" />
        )}
        {learningPaths.map((path) => (
          <FirstSemesterPathCard key={path.id} path={path} />
        ))}
      </div>
    </FeatureBlock>
  );
}

/** Keeps together what belongs to one occasion. */
function FeatureGroup({ labelledBy, children }: { labelledBy: string; children: ReactNode }) {
  // A section with a name is a landmark for screen readers, so labelledBy must be the id of a
  // heading inside it. Here that is the level 2 heading.
  return (
    <section
      aria-labelledby={labelledBy}
      className="bg-muted/40 flex flex-col gap-8 rounded-xl border p-4 sm:p-6 xl:p-8"
    >
      {children}
    </section>
  );
}

/**
 * isFirst may be left out and then counts as false, so a block gets its dividing line unless told
 * otherwise.
 */
type FeatureBlockProps = { labelledBy: string; isFirst?: boolean; children: ReactNode };

function FeatureBlock({ labelledBy, isFirst = false, children }: FeatureBlockProps) {
  // The line and the space above it separate a block from the one before. The first block follows
  // the section's heading and goes without them. If the blocks are put in another order, isFirst
  // has to move to the new first one.
  return (
    <section
      aria-labelledby={labelledBy}
      className={mergeClassNames('flex flex-col gap-4', !isFirst && 'border-t pt-8')}
    >
      {children}
    </section>
  );
}
