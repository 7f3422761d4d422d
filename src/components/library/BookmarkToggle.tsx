/*
 * Renders a button that adds an item to the bookmarks or takes it out again. It keeps no state of
 * its own: the library context says whether the item is bookmarked, so two buttons for the same
 * item agree.
 */
import { Button } from '@veltrana/design-system/button';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import { Bookmark } from 'lucide-react';

import { useLibrary } from '@/lib/library/LibraryProvider';

type BookmarkToggleProps = {
  item: { id: string; kind: ContentKind; title: string };
  className?: string;
};

/** Stays clickable inside a card or row that is a link as a whole. */
export function BookmarkToggle({ item, className }: BookmarkToggleProps) {
  const { bookmarks } = useLibrary();
  const isBookmarked = bookmarks.has(item);

  // The label contains the title, so that a screen reader can tell the buttons in a list apart.
  // The button is disabled for as long as the context doesn't allow toggling.
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button
          type="button"
          variant="ghost"
          size="icon-sm"
          aria-label={`${item.title} ${isBookmarked ? 'nicht mehr merken' : 'merken'}`}
          aria-pressed={isBookmarked}
          disabled={!bookmarks.canToggle}
          className={mergeClassNames('z-10', className)}
          onClick={() => bookmarks.toggle(item)}
        >
          <Bookmark aria-hidden className={isBookmarked ? 'fill-current' : 'text-icon'} />
        </Button>
      </TooltipTrigger>
      <TooltipContent>{isBookmarked ? 'Gemerkt' : 'Merken'}</TooltipContent>
    </Tooltip>
  );
}
