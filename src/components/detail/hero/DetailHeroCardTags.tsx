import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type ComponentProps, useLayoutEffect, useRef, useState } from 'react';

import { countVisibleTags } from './countVisibleTags';
import { DetailHeroTag, type TagLink } from './DetailHero';

type DetailHeroCardTagsProps = ComponentProps<'div'> & {
  tags: readonly string[];
  lines?: number;
  /** How many tags the caller left out of `tags`. */
  omitted?: number;
  /** Opens a dialog with all of them. */
  onShowAll: () => void;
  tagLink?: (tag: string) => TagLink;
};

/** As many tags as fit on the lines, with room for the button that leads to the rest. */
export function DetailHeroCardTags({
  tags,
  lines = 2,
  omitted = 0,
  onShowAll,
  tagLink,
  className,
  ...props
}: DetailHeroCardTagsProps) {
  const copyRef = useRef<HTMLDivElement>(null);
  const [count, setCount] = useState<number | null>(null);
  const shown = tags.slice(0, count ?? tags.length);

  // Measured on a copy that always holds everything: what the row shows can't change what is measured.
  useLayoutEffect(() => {
    const copy = copyRef.current;
    if (!copy || tags.length === 0) return;
    const measure = () => setCount(countVisibleTags(copy, { lines, omitted }));
    measure();
    const observer = new ResizeObserver(measure);
    for (const element of [copy, ...copy.children]) observer.observe(element);
    return () => observer.disconnect();
  }, [lines, omitted, tags]);

  return (
    <div data-slot="detail-hero-card-tags" className={mergeClassNames('relative', className)} {...props}>
      <div className={ROW_CLASS}>
        {shown.map((tag) => (
          <DetailHeroTag key={tag} tag={tag} link={tagLink?.(tag)} />
        ))}
        {(shown.length < tags.length || omitted > 0) && (
          <Button
            type="button"
            variant="link"
            size="sm"
            aria-haspopup="dialog"
            className="print:hidden"
            onClick={onShowAll}
          >
            Alle ansehen
          </Button>
        )}
      </div>
      <div
        ref={copyRef}
        aria-hidden
        inert
        className={`${ROW_CLASS} pointer-events-none invisible absolute inset-x-0 top-0 h-0 overflow-hidden`}
      >
        {tags.map((tag) => (
          <Badge key={tag} size="lg" className="max-w-full shrink">
            <span className="truncate">{tag}</span>
          </Badge>
        ))}
        <Button type="button" variant="link" size="sm" tabIndex={-1}>
          Alle ansehen
        </Button>
      </div>
    </div>
  );
}

const ROW_CLASS = 'flex flex-wrap items-center gap-2';
