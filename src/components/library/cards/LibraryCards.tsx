import { Link, type LinkProps } from '@tanstack/react-router';
import {
  Card,
  CardAction,
  CardContent,
  CardDescription,
  CardHeader,
  CardLink,
  CardTitle,
} from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { TONE_ICON_CLASSES } from '@veltrana/design-system/tone';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import { pluralize } from '@veltrana/utils/pluralize';
import type { LucideIcon } from 'lucide-react';

import { CaisyImageV2 } from '@/components/content/rich-text/CaisyImageV2';
import {
  formatTopicCount,
  type LibraryItem,
  type LibrarySubArea,
  type LibraryTopic,
} from '@/lib/library/catalog';
import { formatChangeDate } from '@/lib/library/contentFacts';
import { factsExcerpt } from '@/lib/library/factsExcerpt';
import { KIND_WORDS, LIBRARY_KINDS } from '@/lib/library/kinds';
import { getItemRoute } from '@/lib/library/libraryPaths';

import { BookmarkToggle } from '../table/BookmarkToggle';
import { ProgressStatusBadge } from '../table/ProgressStatusBadge';

type KindCount = { kind: ContentKind; count: number };

type LibraryLinkCardProps = {
  title: string;
  description: string;
  icon: LucideIcon;
  link: LinkProps;
  counts: readonly KindCount[];
};

export function LibraryLinkCard({ title, description, icon: Icon, link, counts }: LibraryLinkCardProps) {
  return (
    <Card size="sm" className="min-h-36">
      <CardContent className="flex items-start gap-3">
        <IconChip>
          <Icon />
        </IconChip>
        <div className="flex min-w-0 flex-col gap-0.5">
          <CardTitle className="hyphens-auto">
            <CardLink asChild>
              <Link {...link}>{title}</Link>
            </CardLink>
          </CardTitle>
          <CardDescription>{description}</CardDescription>
        </div>
      </CardContent>
      <ContentCounts counts={counts} />
    </Card>
  );
}

type SubAreaCardProps = {
  /** Of the main category. */
  areaSlug: string;
  subArea: LibrarySubArea;
};

export function SubAreaCard({ areaSlug, subArea }: SubAreaCardProps) {
  const { slug, name, topics, articleCount, caseCount } = subArea;
  return (
    <Card size="sm" className="min-h-36">
      <CardHeader>
        <CardTitle className="hyphens-auto">
          <CardLink asChild>
            <Link
              to="/library/$legalAreaSlug/$subAreaSlug"
              params={{ legalAreaSlug: areaSlug, subAreaSlug: slug }}
            >
              {name}
            </Link>
          </CardLink>
        </CardTitle>
        <CardDescription>{formatTopicCount(topics.length)}</CardDescription>
      </CardHeader>
      <ArticleCaseCounts articleCount={articleCount} caseCount={caseCount} />
    </Card>
  );
}

type TopicCardProps = { areaSlug: string; subAreaSlug: string; topic: LibraryTopic };

export function TopicCard({ areaSlug, subAreaSlug, topic }: TopicCardProps) {
  const count = (kind: ContentKind) => topic.items.filter((item) => item.kind === kind).length;
  return (
    <Card size="sm" className="min-h-32">
      <CardHeader>
        <CardTitle className="hyphens-auto">
          <CardLink asChild>
            <Link
              to="/library/$legalAreaSlug/$subAreaSlug/$topicSlug"
              params={{ legalAreaSlug: areaSlug, subAreaSlug, topicSlug: topic.slug }}
            >
              {topic.name}
            </Link>
          </CardLink>
        </CardTitle>
      </CardHeader>
      <ArticleCaseCounts articleCount={count('article')} caseCount={count('case')} />
    </Card>
  );
}

export function RulingCard({ item }: { item: LibraryItem }) {
  const { date, facts, image, status, title } = item;
  const excerpt = factsExcerpt(facts);

  return (
    <Card size="sm" className="overflow-clip pt-0">
      {image?.src ? (
        <div className="bg-muted relative aspect-2/1">
          <CaisyImageV2
            caisyAsset={image}
            alt=""
            fill
            objectFit="cover"
            sizes="(min-width: 640px) 26rem, 100vw"
          />
        </div>
      ) : (
        <div aria-hidden className="bg-muted aspect-2/1" />
      )}
      <CardHeader>
        <div className="flex min-w-0 flex-col gap-1">
          {date && (
            <time dateTime={date} className="text-muted-foreground text-xs">
              {formatChangeDate(date)}
            </time>
          )}
          <CardTitle className="hyphens-auto">
            <CardLink asChild>
              <Link {...getItemRoute(item)}>{title}</Link>
            </CardLink>
          </CardTitle>
        </div>
        <CardAction className="row-span-1 -mt-1 -mr-2">
          <BookmarkToggle item={item} />
        </CardAction>
      </CardHeader>
      {excerpt && (
        <CardContent>
          <p className="text-foreground-secondary line-clamp-3 text-sm">{excerpt}</p>
        </CardContent>
      )}
      <CardContent className="mt-auto">
        <ProgressStatusBadge status={status} />
      </CardContent>
    </Card>
  );
}

type ArticleCaseCountsProps = { articleCount: number; caseCount: number };

function ArticleCaseCounts({ articleCount, caseCount }: ArticleCaseCountsProps) {
  return (
    <ContentCounts
      counts={[
        { kind: 'case', count: caseCount },
        { kind: 'article', count: articleCount },
      ]}
    />
  );
}

/** Stands at the bottom of a card. */
function ContentCounts({ counts }: { counts: readonly KindCount[] }) {
  const present = counts.filter(({ count }) => count > 0);
  return (
    <CardContent className="text-foreground-secondary mt-auto flex flex-wrap gap-x-4 gap-y-1 text-sm">
      {present.length > 0
        ? present.map((entry) => <ContentCountPill key={entry.kind} {...entry} />)
        : 'Bald verfügbar'}
    </CardContent>
  );
}

const KIND_COUNT_LABELS: typeof KIND_WORDS = {
  case: KIND_WORDS.case,
  article: KIND_WORDS.article,
  recentRuling: KIND_WORDS.recentRuling,
  methodSchool: KIND_WORDS.case, // the card above says the rest
};

function ContentCountPill({ kind, count }: KindCount) {
  const { icon: Icon, tone } = LIBRARY_KINDS[kind];
  return (
    <span className="inline-flex items-center gap-1.5 tabular-nums">
      <Icon aria-hidden className={mergeClassNames('size-4', TONE_ICON_CLASSES[tone])} />
      {pluralize(count, ...KIND_COUNT_LABELS[kind])}
    </span>
  );
}
