/*
 * Button that shows whether a content is bookmarked and switches that on click. It keeps no state
 * of its own: both the answer and the switching come from the bookmarks of the library context, so
 * it has to be rendered where `useLibrary` works.
 */
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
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

  // The label names the content, since a table has one such button per row.
  return (
    <TooltipIconButton
      icon={<Bookmark aria-hidden className={isBookmarked ? 'fill-current' : 'text-icon'} />}
      label={`${item.title} ${isBookmarked ? 'nicht mehr merken' : 'merken'}`}
      tooltip={isBookmarked ? 'Gemerkt' : 'Merken'}
      aria-pressed={isBookmarked}
      disabled={!bookmarks.canToggle}
      className={mergeClassNames('z-10', className)}
      onClick={() => bookmarks.toggle(item)}
    />
  );
}
