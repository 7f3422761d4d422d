/*
 * Shows the sets a card belongs to, either as a line of names or behind a button with their
 * number. Both forms draw each set through the same link component, so a deleted set looks alike
 * in both. They differ when there are no sets: the line puts a dash in its place, the button
 * disappears.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import {
  Popover,
  PopoverContent,
  PopoverHeader,
  PopoverTitle,
  PopoverTrigger,
} from '@veltrana/design-system/popover';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { FlashcardSetRef } from '@veltrana/shared/flashcards/records';
import { ChevronDown, Folder, Trash2 } from 'lucide-react';
import { Fragment } from 'react';

import { formatSetCount } from '@/lib/flashcards/countLabels';

type FlashcardSetLinkProps = {
  set: FlashcardSetRef;
  /** Among other words. */
  inline?: boolean;
};

/** A set in the trash has no page to lead to. */
export function FlashcardSetLink({ set: { deletedAt, id, name }, inline = false }: FlashcardSetLinkProps) {
  // Comes before the link and ignores `inline`, so a deleted set keeps its icon and muted text
  // even among other words.
  if (deletedAt) {
    return (
      <span className="text-muted-foreground inline-flex min-w-0 items-center gap-1 align-top text-sm">
        <Trash2 aria-hidden className="size-3.5 shrink-0" />
        <span className="truncate">{name}</span>
      </span>
    );
  }
  // On its own the name is cut off inside the button. Inline it stays plain text, because the line
  // around it does the cutting, across all names at once.
  return (
    <Button
      asChild
      variant="link"
      size="sm"
      className={mergeClassNames(
        'z-10 max-w-full',
        inline &&
          'inline font-normal text-foreground-secondary no-underline hover:text-foreground hover:underline',
      )}
    >
      <Link to="/flashcards/sets/$setId" params={{ setId: id }}>
        {inline ? name : <span className="truncate">{name}</span>}
      </Link>
    </Button>
  );
}

export function FlashcardSetLinks({ sets }: { sets: readonly FlashcardSetRef[] }) {
  if (sets.length === 0) return <span className="text-muted-foreground">–</span>;
  // The line may be cut off, so `title` carries all names in full. Sets "A" and "B" read "A, B":
  // the comma is put before each one but the first.
  return (
    <span className="block truncate" title={sets.map(({ name }) => name).join(', ')}>
      {sets.map((set, index) => (
        <Fragment key={set.id}>
          {index > 0 && ', '}
          <FlashcardSetLink inline set={set} />
        </Fragment>
      ))}
    </span>
  );
}

export function FlashcardSetsPopover({ sets }: { sets: readonly FlashcardSetRef[] }) {
  // The card's header has other marks beside this one, so nothing needs to hold the place.
  if (sets.length === 0) return null;
  return (
    <Popover>
      <PopoverTrigger asChild>
        <Button type="button" variant="ghost" size="sm" className="text-muted-foreground z-10 -ml-3">
          <Folder aria-hidden />
          {formatSetCount(sets.length)}
          <ChevronDown aria-hidden />
        </Button>
      </PopoverTrigger>
      <PopoverContent align="start">
        <PopoverHeader>
          <PopoverTitle>Sets der Karte</PopoverTitle>
        </PopoverHeader>
        <ul className="flex flex-col gap-2">
          {sets.map((set) => (
            <li key={set.id} className="flex min-w-0">
              <FlashcardSetLink set={set} />
            </li>
          ))}
        </ul>
      </PopoverContent>
    </Popover>
  );
}
