import { useSuspenseQuery } from '@tanstack/react-query';

import { CaisyRichtext } from '@/components/content/CaisyRichtext';
import { LibraryBreadcrumb } from '@/components/library/LibraryBreadcrumb';
import { libraryPath } from '@/lib/library/libraryPaths';
import { libraryQueries } from '@/lib/library/queries';

import { DetailPageLayout } from './DetailPageLayout';
import { DetailHero, DetailHeroContent, DetailHeroTitle } from './hero/DetailHero';
import { useContentBreadcrumbs } from './useContentBreadcrumbs';
import { useContentViewTracking } from './useContentViewTracking';

export function ArticlePage({ articleId }: { articleId: string }) {
  const { data: article } = useSuspenseQuery(libraryQueries.article(articleId));
  useContentViewTracking(articleId, 'article');
  const title = article.title ?? 'Artikel';
  const trail = useContentBreadcrumbs(articleId, {
    legalAreaName: article.legalArea?.legalAreaName ?? null,
    mainCategory: article.mainCategoryField?.[0]?.mainCategory ?? null,
    topicName: article.topic?.[0]?.topicName ?? null,
  });

  return (
    <DetailPageLayout contentId={articleId} title={title}>
      <DetailHero tone="article">
        <DetailHeroContent centered>
          <LibraryBreadcrumb
            trail={trail.map(({ id, label }) => ({ href: libraryPath(id), label }))}
            variant="caps"
            omitCurrent
          />
          <DetailHeroTitle>{title}</DetailHeroTitle>
        </DetailHeroContent>
      </DetailHero>
      <CaisyRichtext data={article.fullTextTasks} numberedHeadings preset="reading" />
    </DetailPageLayout>
  );
}
