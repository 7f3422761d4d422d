/*
 * Draws one changelog entry: date and badge on one side, a card with title, rich text and an
 * optional button on the other. The content's connections are turned into a node renderer by
 * linkedAssets, which CaisyRichtext gets as documentLink. The date goes through a German formatter
 * that splits it into day with month and year, so the two can be styled and stacked apart.
 */
import type { RichTextNodeProps } from '@veltrana/caisy-rich-text-renderer';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardHeader, CardTitle } from '@veltrana/design-system/card';
import type { CaisyAsset } from '@veltrana/shared/library/records';
import { Sparkles } from 'lucide-react';
import { useMemo } from 'react';

import { AssetBlock } from '@/components/content/rich-text/AssetBlock';
import { CaisyLink } from '@/components/content/rich-text/CaisyLink';
import { CaisyRichtext } from '@/components/content/rich-text/CaisyRichtext';
import type { useChangelogPosts } from '@/hooks/useChangelogPosts';

/**
 * Derived from the hook, so the shape of a post follows the query without a second declaration.
 * NonNullable takes away the undefined that data has before loading, and [number] picks the
 * element type of the array.
 */
type ChangelogPost = NonNullable<ReturnType<typeof useChangelogPosts>['data']>['posts'][number];

export function ChangelogPostItem({ post }: { post: ChangelogPost }) {
  const { id, content, ctaButton, date, isNew, title } = post;
  const headingId = `beitrag-${id}`;
  // linkedAssets builds a new function on each call. The memo hands on the same one for as long as
  // content.connections is the same array; React remounts whatever is rendered through a component
  // function whose identity has changed.
  const documentLink = useMemo(() => linkedAssets(content.connections), [content.connections]);

  return (
    <li className="grid gap-3 sm:grid-cols-[8rem_1fr]">
      <div className="flex flex-wrap items-center gap-2 text-sm sm:flex-col sm:items-start">
        {date && <ChangelogDate date={date} />}
        {isNew && (
          <Badge>
            <Sparkles />
            Neu
          </Badge>
        )}
      </div>
      <article aria-labelledby={headingId} className="min-w-0">
        <Card>
          <CardHeader>
            <CardTitle>
              <h2 id={headingId}>{title}</h2>
            </CardTitle>
          </CardHeader>
          <CardContent>
            <CaisyRichtext data={content} documentLink={documentLink} />
          </CardContent>
          {ctaButton?.title && ctaButton.url && (
            <CardContent>
              <Button asChild variant="secondary" size="sm">
                <CaisyLink url={ctaButton.url}>{ctaButton.title}</CaisyLink>
              </Button>
            </CardContent>
          )}
        </Card>
      </article>
    </li>
  );
}

function ChangelogDate({ date }: { date: Date }) {
  const { dayAndMonth, year } = formatChangelogDate(date);
  return (
    <time dateTime={date.toISOString()} className="sm:flex sm:flex-col">
      <span className="font-semibold">{dayAndMonth}</span>{' '}
      <span className="text-muted-foreground">{year}</span>
    </time>
  );
}

/**
 * Built once for the module, as creating an Intl formatter costs far more than using it. No time
 * zone is given, so the day shown is that of the viewer's own zone, while the dateTime attribute
 * in ChangelogDate carries the instant in UTC.
 */
const dateFormat = new Intl.DateTimeFormat('de-DE', { day: '2-digit', month: 'long', year: 'numeric' });

/**
 * formatToParts yields typed pieces, which are collected by type: a 5 March has day '05' and month
 * 'März', which gives '05. März'. The literal pieces between them share one key and overwrite each
 * other, which does not matter, as only day, month and year are read.
 */
function formatChangelogDate(date: Date) {
  const parts = Object.fromEntries(dateFormat.formatToParts(date).map(({ type, value }) => [type, value]));
  return { dayAndMonth: `${parts.day}. ${parts.month}`, year: parts.year };
}

type Connection = { __typename: string; id: string };

/** Shows the pictures that a post links; links to anything else stay away. */
function linkedAssets(connections: readonly Connection[]) {
  return function LinkedAsset({ node }: RichTextNodeProps) {
    // Type and id must both match, so a connection of another type with the linked id does not
    // count. A node without documentId is compared as undefined, which equals no string id, and
    // thus renders nothing.
    const asset = connections.find(
      ({ __typename, id }) => __typename === 'Asset' && id === node.attrs?.documentId,
    );
    return asset ? <AssetBlock asset={asset as unknown as CaisyAsset} downloadable={false} /> : null;
  };
}
