import type { ComponentProps } from 'react';

import { badgeVariants, TagBadge } from './badge';
import { Popover, PopoverContent, PopoverHeader, PopoverTitle, PopoverTrigger } from './popover';
import { mergeClassNames } from './utils';

type TagListProps = ComponentProps<'div'> & {
  tags: readonly string[];
  /** How many stand in the row; all of them are behind its last button. */
  max?: number;
  /** What the tags are, for the button and its panel. */
  label?: string;
};

/** The tags of a row or card, in one line. */
export function TagList({ tags, max = 3, label = 'Tags', className, ...props }: TagListProps) {
  const inline = tags.slice(0, Math.max(0, max));
  const hiddenCount = tags.length - inline.length;

  return (
    <div
      data-slot="tag-list"
      className={mergeClassNames('flex min-w-0 items-center gap-1', className)}
      {...props}
    >
      {inline.map((tag, index) => (
        // A tag may occur twice.
        <TagBadge key={index} tag={tag} inline />
      ))}
      {hiddenCount > 0 && (
        <Popover>
          <PopoverTrigger
            type="button"
            data-slot="tag-list-more"
            aria-label={`${label}: ${hiddenCount} weitere, alle ${tags.length} anzeigen`}
            className={TAG_LIST_MORE_CLASS}
          >
            +{hiddenCount}
          </PopoverTrigger>
          <PopoverContent align="start">
            <PopoverHeader>
              <PopoverTitle>{`${label} (${tags.length})`}</PopoverTitle>
            </PopoverHeader>
            <div className="flex max-h-72 flex-wrap gap-1 overflow-y-auto pr-2">
              {tags.map((tag, index) => (
                <TagBadge key={index} tag={tag} />
              ))}
            </div>
          </PopoverContent>
        </Popover>
      )}
    </div>
  );
}

/** The look of a button that stands for the tags without room, clickable also in a row that is a link as a whole. */
export const TAG_LIST_MORE_CLASS = mergeClassNames(
  badgeVariants({ caps: true }),
  'relative z-10 cursor-pointer outline-offset-2 outline-ring transition-colors focus-visible:outline-2',
  'hover:bg-accent-active hover:text-foreground active:transition-none',
  'data-[state=open]:bg-accent-active data-[state=open]:text-foreground',
  'max-lg:after:absolute max-lg:after:-inset-x-2 max-lg:after:-inset-y-3',
);
