/*
 * Builds the detail page of a library article: overview card, text, comments and a drawer with the
 * outline. The article comes from the query cache through suspense, while the reading status comes
 * from two ordinary queries and may arrive later. Missing fields are replaced before anything is
 * rendered, so the parts below get a title, a text object and a list of topics in any case.
 */
import { useSuspenseQuery } from '@tanstack/react-query';
import { Separator } from '@veltrana/design-system/separator';
import type { Article } from '@veltrana/shared/library/records';

import { ContentCommentsSection } from '@/components/comments/ContentCommentsSection';
import { getHeadingNodes } from '@/lib/content/outline';
import type { ReferringLearningPath } from '@/lib/learning-paths/contentPieces';
import { articleStatusOf } from '@/lib/library/contentProgress';
import type { LibraryStatus } from '@/lib/library/kinds';
import { fieldNamesOf } from '@/lib/library/libraryPaths';
import { libraryQueries, useArticleHasRead, useSeenArticles } from '@/lib/library/queries';

import { ContentOverviewCard } from './ContentOverviewCard';
import { DetailContentView } from './DetailContentView';
import { DetailDrawer } from './DetailDrawer';
import { DetailPageLayout } from './DetailPageLayout';
import { useContentBreadcrumbs } from './useContentBreadcrumbs';

type ArticlePageProps = { articleId: string; referringLearningPath?: ReferringLearningPath };

export function ArticlePage({ articleId, referringLearningPath }: ArticlePageProps) {
  const { data: article } = useSuspenseQuery(libraryQueries.article(articleId)); // the route has loaded it

  const status = useArticleStatus(articleId);
  // "||" also catches an empty title, which "??" would let through.
  const title = article.title || 'Artikel';
  const text = article.fullTextTasks ?? NO_TEXT;
  // Returning [] inside flatMap drops an entry: topics named "A", null and "" become ["A"].
  const topics = article.topic?.flatMap((topic) => topic?.topicName || []) ?? [];
  const legalAreaName = article.legalArea?.legalAreaName ?? null;
  const trail = useContentBreadcrumbs(articleId, fieldNamesOf(article));

  // The text and the drawer's headings come from the same object, so the outline matches what is
  // on the page.
  return (
    <DetailPageLayout contentId={articleId} title={title} viewedAs="article">
      <ContentOverviewCard
        target={{ id: articleId, kind: 'article', title }}
        trail={trail}
        overview={{ knowledgeLevel: article.knowledgeLevel, legalAreaName, status, topics }}
        tags={article.tags}
        referringLearningPath={referringLearningPath}
      />
      <DetailContentView
        contentId={articleId}
        variant="dictionary"
        facts={null}
        fullTextTasks={text}
        referringLearningPath={referringLearningPath}
      />
      <Separator />
      <ContentCommentsSection contentPieceId={articleId} contentPieceType="article" />
      <DetailDrawer
        contentId={articleId}
        variant="dictionary"
        facts={null}
        headings={getHeadingNodes(text)}
        isShowingFullText
      />
    </DetailPageLayout>
  );
}

/**
 * One shared object, so an article without text passes the same reference on each render. It may
 * stand below ArticlePage because it is read on rendering, after the module has run.
 */
const NO_TEXT: NonNullable<Article['fullTextTasks']> = {};

/**
 * Undefined means not known yet, which differs from an article that was never opened.
 */
function useArticleStatus(articleId: string): LibraryStatus | undefined {
  const { data: hasRead } = useArticleHasRead(articleId);
  const { data: seenIds } = useSeenArticles();
  // A read article needs no list of seen ones, so its status is there as soon as hasRead is true.
  // With hasRead false the list decides, and until it arrives the status stays open rather than
  // flashing as unseen.
  if (hasRead === undefined || !(hasRead || seenIds)) return undefined;
  return articleStatusOf({ hasRead, wasSeen: seenIds?.includes(articleId) ?? false });
}
