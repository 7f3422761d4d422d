import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogIntro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { IconChip } from '@veltrana/design-system/icon-chip';
import {
  Item,
  ItemContent,
  ItemDescription,
  ItemGroup,
  ItemLink,
  ItemMedia,
  ItemTitle,
} from '@veltrana/design-system/item';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import type { FlashcardsSetCounts } from '@veltrana/shared/flashcards/records';
import { Brain, Hand, type LucideIcon, Play } from 'lucide-react';
import { type ComponentProps, useState } from 'react';

import { formatCardCount, formatCardCountWithDirect } from '@/lib/flashcards/countLabels';
import type { ReviewScope } from '@/lib/review/reviewScope';

type ReviewModeListProps = {
  search: ReviewScope;
  /** Due and new cards. */
  toLearn: number;
  total: number;
  /** Instead of the manual mode's description while there is no card. */
  emptyText: string;
};

/** The two ways to review, each as far as there are cards for it. */
export function ReviewModeList({ search, toLearn, total, emptyText }: ReviewModeListProps) {
  return (
    <ItemGroup>
      <ReviewMode
        icon={Brain}
        title="Spaced-Repetition-Modus"
        to="/flashcards/review/spaced-repetition"
        search={search}
        isPossible={toLearn > 0}
        description={
          toLearn > 0
            ? `${formatCardCount(toLearn)} fällig oder neu. Jede Karte kommt wieder, kurz bevor du sie vergisst.`
            : 'Heute ist keine Karte fällig oder neu.'
        }
      />
      <ReviewMode
        icon={Hand}
        title="Manueller Modus"
        to="/flashcards/review/manual"
        search={search}
        isPossible={total > 0}
        description={total > 0 ? `Alle ${formatCardCount(total)} nacheinander, in deinem Tempo.` : emptyText}
      />
    </ItemGroup>
  );
}

type ReviewModeProps = {
  icon: LucideIcon;
  title: string;
  to: '/flashcards/review/manual' | '/flashcards/review/spaced-repetition';
  search: ReviewScope;
  isPossible: boolean;
  description: string;
};

function ReviewMode({ icon: Icon, title, to, search, isPossible, description }: ReviewModeProps) {
  return (
    <Item>
      <ItemMedia>
        <IconChip>
          <Icon />
        </IconChip>
      </ItemMedia>
      <ItemContent>
        <ItemTitle className={isPossible ? undefined : 'text-muted-foreground'}>
          {isPossible ? (
            <ItemLink asChild>
              <Link to={to} search={search}>
                {title}
              </Link>
            </ItemLink>
          ) : (
            title
          )}
        </ItemTitle>
        <ItemDescription className="line-clamp-none">{description}</ItemDescription>
      </ItemContent>
    </Item>
  );
}

type SubsetsChoice = 'with' | 'without';

type SetReviewChooserProps = Partial<FlashcardsSetCounts> & {
  setId: string;
  setTitle: string;
  /** Whether the button stands in a table row. */
  inRow?: boolean;
  iconOnly?: boolean;
  variant?: ComponentProps<typeof Button>['variant'];
};

/** Asks which cards of a set to review, and how. */
export function SetReviewChooser({
  setId,
  setTitle,
  inRow = false,
  iconOnly = false,
  variant = 'primary',
  ...counts
}: SetReviewChooserProps) {
  const [subsets, setSubsets] = useState<SubsetsChoice>('with'); // also for the next time that it opens
  const isIcon = inRow && iconOnly;
  const trigger = (
    <DialogTrigger asChild>
      <Button
        type="button"
        variant={variant}
        size={isIcon ? 'icon-sm' : inRow ? 'sm' : 'md'}
        aria-label={isIcon ? `${setTitle} abfragen` : undefined}
        disabled={inRow && !counts.totalCardsCount}
        className={inRow ? 'z-10' : undefined}
      >
        <Play aria-hidden />
        {!isIcon && 'Set abfragen'}
      </Button>
    </DialogTrigger>
  );

  return (
    <Dialog>
      {isIcon ? (
        <Tooltip>
          <TooltipTrigger asChild>{trigger}</TooltipTrigger>
          <TooltipContent>Set abfragen</TooltipContent>
        </Tooltip>
      ) : (
        trigger
      )}
      <DialogContent size="sm">
        <DialogIntro title="Lernen starten">Wähle, welche Karten du lernen willst und wie.</DialogIntro>
        <SetReviewChoice
          setId={setId}
          setTitle={setTitle}
          subsets={subsets}
          onSubsetsChange={setSubsets}
          {...counts}
        />
      </DialogContent>
    </Dialog>
  );
}

type SetReviewChoiceProps = Pick<SetReviewChooserProps, 'setId' | 'setTitle'> &
  Partial<FlashcardsSetCounts> & {
    subsets: SubsetsChoice;
    onSubsetsChange: (subsets: SubsetsChoice) => void;
  };

function SetReviewChoice({
  setId,
  setTitle,
  subsets,
  onSubsetsChange,
  totalCardsCount = 0,
  dueCardsCount = 0,
  unlearnedCardsCount = 0,
  directCardsCount = 0,
  directDueCardsCount = 0,
  directUnlearnedCardsCount = 0,
}: SetReviewChoiceProps) {
  const includeDescendants = subsets === 'with';

  return (
    <DialogBody className="flex flex-col gap-4">
      {totalCardsCount > 0 && (
        <p className="type-meta">{formatCardCountWithDirect(directCardsCount, totalCardsCount)}</p>
      )}
      <ToggleGroup type="single" aria-label="Untersets" value={subsets} onValueChange={onSubsetsChange}>
        <ToggleGroupItem value="with">Mit Untersets</ToggleGroupItem>
        <ToggleGroupItem value="without">Ohne Untersets</ToggleGroupItem>
      </ToggleGroup>
      <ReviewModeList
        search={{ type: 'by-set', setId, setTitle, includeDescendants }}
        total={includeDescendants ? totalCardsCount : directCardsCount}
        toLearn={
          includeDescendants
            ? dueCardsCount + unlearnedCardsCount
            : directDueCardsCount + directUnlearnedCardsCount
        }
        emptyText="In diesem Set sind noch keine Karten."
      />
    </DialogBody>
  );
}
