/*
 * A card that links to one area of the forum, and the placeholder shown until that area is known.
 * Title and link are enough; a description, the number of new questions and a line of counts are
 * added as far as the caller has them. The card and its placeholder share size and minimum height,
 * which limits how far the grid moves on loading.
 */
import { Link, type LinkProps } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import {
  Card,
  CardAction,
  CardDescription,
  CardFooter,
  CardHeader,
  CardLink,
  CardTitle,
} from '@veltrana/design-system/card';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { QuestionCounts } from '@veltrana/shared/forum/records';
import type { ReactNode } from 'react';

import { formatQuestionCounts } from '@/lib/forum/texts';

type ForumAreaCardProps = {
  title: string;
  description?: ReactNode;
  /** Null until they are known; absent where nothing can be counted. */
  counts?: QuestionCounts | null;
  link: Pick<LinkProps, 'to' | 'params'>;
};

/**
 * `counts` has three states: left out, there is no footer; null shows a skeleton in it; an object
 * shows the formatted counts. The badge needs more than that: with a `newCount` of 0 the footer
 * appears without it, with 2 it says "2 neu".
 */
export function ForumAreaCard({ title, description, counts, link }: ForumAreaCardProps) {
  // The title is cut after two lines, so the link repeats it in its `title` attribute.
  return (
    <Card size="sm" className="min-h-28">
      {/* Two cards share a phone's width, so what is new wraps below a long title. */}
      <CardHeader className="@max-page-sm/page:flex @max-page-sm/page:flex-wrap @max-page-sm/page:justify-between">
        <CardTitle>
          <CardLink asChild className="line-clamp-2 hyphens-auto">
            <Link {...link} title={title}>
              {title}
            </Link>
          </CardLink>
        </CardTitle>
        {description && <CardDescription className="w-full">{description}</CardDescription>}
        {counts && counts.newCount > 0 && (
          <CardAction>
            <Badge>
              {counts.newCount} neu
              <span className="sr-only"> in den letzten 7 Tagen</span>
            </Badge>
          </CardAction>
        )}
      </CardHeader>
      {counts !== undefined && (
        <CardFooter className="type-meta mt-auto">
          {counts ? formatQuestionCounts(counts) : <Skeleton className="h-4 w-32" />}
        </CardFooter>
      )}
    </Card>
  );
}

/**
 * Hidden from screen readers, since it has nothing to say. `className` lets a caller reserve more
 * height for a card that will be taller.
 */
export function ForumAreaCardSkeleton({ className }: { className?: string }) {
  return (
    <Card size="sm" className={mergeClassNames('min-h-28', className)} aria-hidden>
      <CardHeader>
        <Skeleton className="h-5 w-2/3" />
      </CardHeader>
      <CardFooter className="mt-auto">
        <Skeleton className="h-4 w-32" />
      </CardFooter>
    </Card>
  );
}
