/*
 * Draws the head of a content page: actions, breadcrumb, title and facts, and next to them a card
 * of key data or, failing that, an image. The target's kind picks the hero's tone and, through
 * `LIBRARY_KINDS`, whether the card's status row holds a read toggle or a restart button. One open
 * flag connects the restart triggers with the reset dialogs. Tags pass through `ContentTags`,
 * which shows a selection and keeps the complete list in a dialog, while `useTagLink` decides
 * whether and how a tag leads to the search.
 */
import { useRouter } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogIntro } from '@veltrana/design-system/dialog';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import type { Article, Tag } from '@veltrana/shared/library/records';
import { CalendarDays, GraduationCap, RotateCcw, Timer } from 'lucide-react';
import { type MouseEvent, type ReactNode, useMemo, useState } from 'react';

import { useRichtextCapabilities } from '@/components/content/rich-text/RichtextCapabilities';
import { LibraryBreadcrumb } from '@/components/library/frame/LibraryBreadcrumb';
import { ProgressStatusBadge } from '@/components/library/table/ProgressStatusBadge';
import { joinReferences } from '@/lib/content/statuteReferences';
import { isDesktop } from '@/lib/desktop/bridge';
import type { ReferringLearningPath } from '@/lib/learning-paths/contentPieces';
import { formatCaseDuration, formatChangeDate, selectTellingTags } from '@/lib/library/contentFacts';
import { KNOWLEDGE_LEVEL_LABELS, LIBRARY_KINDS, type LibraryStatus } from '@/lib/library/kinds';
import { type LibraryIdCrumb, libraryPath } from '@/lib/library/libraryPaths';

import { ArticleReadToggle } from './hero/ArticleReadToggle';
import { ContentDetailActions, type ContentTarget } from './hero/ContentDetailActions';
import {
  DetailHero,
  DetailHeroCard,
  DetailHeroCardField,
  DetailHeroCardSection,
  DetailHeroCardStrip,
  DetailHeroContent,
  DetailHeroDescription,
  DetailHeroImage,
  DetailHeroTag,
  DetailHeroTitle,
  type TagLink,
} from './hero/DetailHero';
import { DetailHeroCardTags } from './hero/DetailHeroCardTags';
import { ResetCaseProgressDialog, ResetRulingProgressDialog } from './hero/ResetProgressDialogs';

/** What one wants to know before reading. */
export type ContentOverview = {
  /**
   * While undefined, the status row shows a dash in place of the badge.
   */
  status: LibraryStatus | undefined;
  /**
   * Joined with commas into one field, whose label is singular for one topic and plural for more.
   * An empty list drops the field.
   */
  topics: readonly string[];
  legalAreaName?: string | null;
  /**
   * Takes precedence over `knowledgeLevel`: with 45 and a level, only the duration is shown. 0
   * counts as no duration, so the level steps in.
   */
  timeInMinutes?: number | null;
  knowledgeLevel?: Article['knowledgeLevel'];
  /** When the content was last changed. */
  updatedAt?: string | null;
};

type ContentOverviewCardProps = {
  target: ContentTarget;
  trail: readonly LibraryIdCrumb[];
  /** Facts in a line below the title; empty ones are left out. */
  meta?: readonly (string | false | null | undefined)[];
  /** Stands beside the title where there is no overview. */
  image?: ReactNode;
  /**
   * Decides what stands beside the title: once it is given, `image` is ignored.
   */
  overview?: ContentOverview;
  /**
   * Null entries and a missing list are both fine; `ContentTags` filters them before anything is
   * counted.
   */
  tags?: readonly (Tag | null)[] | null;
  /** Bookmark, print and the like. */
  libraryActions?: boolean;
  referringLearningPath?: ReferringLearningPath;
  /** A card offers one of these two at most. */
  resetCase?: { disabled: boolean; onReset?: () => void; withGutachten?: boolean };
  /**
   * Its presence mounts the ruling's dialog; `disabled` isn't read here but goes on to
   * `ContentDetailActions`.
   */
  resetRuling?: { disabled: boolean };
};

/** The head of a page about one content. */
export function ContentOverviewCard({
  target,
  trail,
  meta = [],
  image,
  overview,
  tags,
  libraryActions = true,
  referringLearningPath,
  resetCase,
  resetRuling,
}: ContentOverviewCardProps) {
  const { appLinks } = useRichtextCapabilities();
  // Lives up here because the triggers sit in different children, the actions and the overview
  // card, while the dialogs are siblings of both.
  const [isResetOpen, setIsResetOpen] = useState(false);
  // Spread into either dialog. They can share one flag because a card gets at most one of the two
  // resets; with both, a single press would open two dialogs.
  const resetDialog = { open: isResetOpen, onOpenChange: setIsResetOpen };
  // Filtering comes before numbering, so the dot is set between facts that are really shown:
  // `['A', false, '', 'B']` leaves A and B with one dot, and a missing first fact leaves no
  // leading dot.
  const facts = meta.filter(Boolean);
  const { doneBy, restartLabel } = LIBRARY_KINDS[target.kind];

  // The restart button of a case is part of the overview card and thus needs `overview`; the
  // restart of a ruling is started from the actions and needs `libraryActions`. Without the
  // actions the head is centered.
  return (
    <DetailHero tone={target.kind === 'article' ? 'article' : 'case'}>
      <DetailHeroContent centered={!libraryActions}>
        {libraryActions && (
          <ContentDetailActions
            target={target}
            referringLearningPath={referringLearningPath}
            resetRuling={resetRuling}
            onResetRuling={() => setIsResetOpen(true)}
          />
        )}
        {trail.length > 0 && (
          <LibraryBreadcrumb
            trail={trail.map(({ id, label }) => ({ href: libraryPath(id), label }))}
            linked={appLinks}
            omitCurrent
            variant="caps"
            className="flex-wrap"
          />
        )}
        <DetailHeroTitle>{withSoftHyphens(joinReferences(target.title))}</DetailHeroTitle>
        {facts.length > 0 && (
          <DetailHeroDescription>
            {facts.map((fact, index) => (
              <span key={index} className="flex gap-2">
                {index > 0 && <span aria-hidden>·</span>}
                {fact}
              </span>
            ))}
          </DetailHeroDescription>
        )}
      </DetailHeroContent>
      {overview ? (
        <OverviewCard
          overview={overview}
          tags={tags}
          statusAction={
            doneBy === 'reading' ? (
              // Either of its labels fits beside the badge, or below it on phones, so that a press moves nothing.
              <ArticleReadToggle
                articleId={target.id}
                size="sm"
                className="@page-sm/detail-hero:w-auto w-full gap-1.5 px-2.5"
              />
            ) : (
              resetCase && (
                <Button
                  type="button"
                  variant="ghost"
                  size="sm"
                  className="-mr-3 print:hidden"
                  disabled={resetCase.disabled}
                  onClick={() => setIsResetOpen(true)}
                >
                  <RotateCcw />
                  {restartLabel}
                </Button>
              )
            )
          }
        />
      ) : (
        image && <DetailHeroImage>{image}</DetailHeroImage>
      )}
      {resetCase && (
        <ResetCaseProgressDialog
          caseId={target.id}
          caseTitle={target.title}
          onReset={resetCase.onReset}
          withGutachten={resetCase.withGutachten}
          {...resetDialog}
        />
      )}
      {resetRuling && (
        <ResetRulingProgressDialog recentRulingCaseId={target.id} title={target.title} {...resetDialog} />
      )}
    </DetailHero>
  );
}

/**
 * `tags` keeps the type of the outer props, whereas `overview` is required here: the caller has
 * already checked that there is one.
 */
type OverviewCardProps = Pick<ContentOverviewCardProps, 'tags'> & {
  overview: ContentOverview;
  /**
   * Undefined when a case has no reset to offer; the row then holds the status alone.
   */
  statusAction: ReactNode;
};

/**
 * The strip and the section with area and topics vanish when they have nothing to say. Tags and
 * status are drawn regardless, since each has its own way to show that it is empty.
 */
function OverviewCard({ overview, tags, statusAction }: OverviewCardProps) {
  const { knowledgeLevel, legalAreaName, status, timeInMinutes, topics, updatedAt } = overview;
  // The formatted result, not the raw date, is tested below, so a date that yields no text leaves
  // neither a lone "Stand:" nor an empty strip.
  const changed = formatChangeDate(updatedAt);

  // Topics are tested with `length > 0` rather than by their bare length, because React would
  // print a 0 on the page.
  return (
    <DetailHeroCard role="region" aria-label="Übersicht">
      {(timeInMinutes || knowledgeLevel || changed) && (
        <DetailHeroCardStrip>
          {timeInMinutes ? (
            <StripFact icon={<Timer />}>{formatCaseDuration(timeInMinutes)}</StripFact>
          ) : (
            knowledgeLevel && (
              <StripFact icon={<GraduationCap />}>{KNOWLEDGE_LEVEL_LABELS[knowledgeLevel]}</StripFact>
            )
          )}
          {changed && (
            <StripFact icon={<CalendarDays />} className="sm:only:ml-auto">
              Stand: <b>{changed}</b>
            </StripFact>
          )}
        </DetailHeroCardStrip>
      )}
      {(legalAreaName || topics.length > 0) && (
        <DetailHeroCardSection>
          <dl className="grid grid-cols-2 gap-4">
            {legalAreaName && (
              <DetailHeroCardField label="Teilgebiet">{withSoftHyphens(legalAreaName)}</DetailHeroCardField>
            )}
            {topics.length > 0 && (
              <DetailHeroCardField label={topics.length > 1 ? 'Themen' : 'Thema'}>
                {withSoftHyphens(topics.join(', '))}
              </DetailHeroCardField>
            )}
          </dl>
        </DetailHeroCardSection>
      )}
      <DetailHeroCardSection>
        <dl>
          <DetailHeroCardField label="Tags">
            <ContentTags tags={tags} />
          </DetailHeroCardField>
        </dl>
      </DetailHeroCardSection>
      <DetailHeroCardSection>
        <dl>
          <DetailHeroCardField label="Status">
            <div className="flex min-h-8 flex-wrap items-center justify-between gap-x-1 gap-y-2">
              <span className="flex min-h-7 items-center">
                {status ? <ProgressStatusBadge status={status} size="lg" /> : '–'}
              </span>
              {statusAction}
            </div>
          </DetailHeroCardField>
        </dl>
      </DetailHeroCardSection>
    </DetailHeroCard>
  );
}

type StripFactProps = { icon: ReactNode; className?: string; children: ReactNode };

/**
 * The inner span keeps the children together as one flex item. Without it, "Stand:" and the date
 * in bold would be separate items with the icon's gap between them. Sizing reaches only an svg
 * that is a direct child, so `icon` has to be the bare icon.
 */
function StripFact({ icon, className = '', children }: StripFactProps) {
  return (
    <span className={`flex items-center gap-1.5 [&>svg]:size-4 [&>svg]:shrink-0 ${className}`}>
      {icon}
      <span>{children}</span>
    </span>
  );
}

/** All tags are a press away. */
function ContentTags({ tags }: Pick<ContentOverviewCardProps, 'tags'>) {
  // Undefined where tags lead nowhere; the dialog's tags then get no link.
  const tagLink = useTagLink();
  const [isOpen, setIsOpen] = useState(false);
  // Null tags and empty names become `[]`, which `flatMap` drops, and the set removes duplicates
  // while keeping the first order: A, null, B, A gives A, B. The names serve as React keys in the
  // dialog and therefore have to be unique.
  const names = useMemo(() => [...new Set(tags?.flatMap((tag) => tag?.tagName || []))], [tags]);
  // Picked from the cleaned names, so that the difference of the two lengths is the number left
  // out: 9 names with 4 shown leaves 5.
  const shown = useMemo(() => selectTellingTags(names), [names]);

  return (
    <>
      <DetailHeroCardTags
        tags={shown}
        omitted={names.length - shown.length}
        tagLink={tagLink}
        onShowAll={() => setIsOpen(true)}
      />
      <Dialog open={isOpen} onOpenChange={setIsOpen}>
        <DialogContent size="sm">
          <DialogIntro title="Alle Tags">Die Tags dieses Inhalts.</DialogIntro>
          <DialogBody>
            {names.length > 0 ? (
              <div className="flex flex-wrap gap-2">
                {names.map((name) => (
                  <DetailHeroTag key={name} tag={name} link={tagLink?.(name)} />
                ))}
              </div>
            ) : (
              <p>Diesem Dokument wurden bisher keine Tags zugewiesen.</p>
            )}
          </DialogBody>
        </DialogContent>
      </Dialog>
    </>
  );
}

/** Leads from a tag to the search for it, for those who have one. */
function useTagLink(): ((tag: string) => TagLink) | undefined {
  // Both hooks run before the early return, as React needs the same hooks in the same order on
  // each render.
  const router = useRouter();
  const { appLinks } = useRichtextCapabilities();
  // Returns no function at all instead of one that yields nothing, so callers can tell by
  // `tagLink` itself whether tags are links.
  if (!appLinks) return undefined;

  return (tag) => {
    // Encoding keeps a tag in one piece: "A & B" becomes `A%20%26%20B`, where a plain `&` would
    // begin another parameter.
    const href = `/search?find=${encodeURIComponent(tag)}`;
    // In the browser the search opens in a new tab and the page being read stays where it is.
    if (!isDesktop) return { href, target: '_blank', rel: 'noopener noreferrer' };

    // The program has one window.
    const onClick = (event: MouseEvent) => {
      // Keeps the browser from following `href` as well, which would load the page anew instead of
      // leaving the change to the router.
      event.preventDefault();
      // Takes the tag unencoded, as the router serialises search values itself; the encoded one
      // would end up encoded twice.
      void router.navigate({ to: '/search', search: { find: tag } });
    };
    // `href` stays beside the handler, so the element still has an address and remains a real
    // link.
    return { href, onClick };
  };
}
