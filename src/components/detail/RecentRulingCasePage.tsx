import { useSuspenseQuery } from '@tanstack/react-query';
import { notFound } from '@tanstack/react-router';
import { type RulingKind, rulingKind } from '@veltrana/shared/library/contentPieces';
import type { RecentRulingCase } from '@veltrana/shared/library/records';

import { CaisyImageV2 } from '@/components/content/rich-text/CaisyImageV2';
import { ErrorPanel } from '@/components/status/ErrorPage';
import { useCaseFlow } from '@/lib/cases/useCaseFlow';
import type { ReferringLearningPath } from '@/lib/learning-paths/contentPieces';
import { formatRulingDate } from '@/lib/library/contentFacts';
import { LIBRARY_KINDS } from '@/lib/library/kinds';
import { libraryQueries } from '@/lib/library/queries';
import { LIBRARY_SHELVES } from '@/lib/library/shelves';

import { ContentOverviewCard } from './ContentOverviewCard';
import { DetailContentView } from './DetailContentView';
import { DetailDrawer } from './DetailDrawer';
import { DetailPageLayout } from './DetailPageLayout';
import { DetailContentSkeleton } from './DetailSkeletons';
import { useContentBreadcrumbs } from './useContentBreadcrumbs';

/** Whether the page tells when a content came: news have a day, lessons have none. */
const IS_NEWS: Readonly<Record<RulingKind, boolean>> = { recentRuling: true, methodSchool: false };

type RecentRulingCasePageProps = {
  recentRulingCaseId: string;
  referringLearningPath?: ReferringLearningPath;
};

/** A ruling of current law, or a unit of the method school. */
export function RecentRulingCasePage({ recentRulingCaseId, ...props }: RecentRulingCasePageProps) {
  const { data: ruling } = useSuspenseQuery(libraryQueries.ruling(recentRulingCaseId)); // the route has loaded it
  if (!ruling) throw notFound();
  return <Ruling id={recentRulingCaseId} ruling={ruling} {...props} />;
}

type RulingProps = Pick<RecentRulingCasePageProps, 'referringLearningPath'> & {
  id: string;
  ruling: RecentRulingCase;
};

function Ruling({ id, ruling, referringLearningPath }: RulingProps) {
  const kind = rulingKind(ruling);
  const { label, shelf } = LIBRARY_KINDS[kind];
  const { image } = ruling;
  const title = ruling.title || label;
  const facts = ruling.facts ?? null;

  const flow = useCaseFlow(ruling, 'recent-ruling-case');
  const trail = useContentBreadcrumbs(id);

  function renderBody() {
    if (flow.isLoading) return <DetailContentSkeleton />;
    if (flow.isError) return <ErrorPanel error={flow.error} titleAs="h2" />;
    return (
      <DetailContentView
        contentId={id}
        variant="recent-ruling-case"
        facts={facts}
        fullTextTasks={ruling.fullTextTasks ?? {}}
        flow={flow}
        referringLearningPath={referringLearningPath}
      />
    );
  }

  return (
    <DetailPageLayout
      contentId={id}
      title={title}
      viewedAs={kind === 'recentRuling' ? 'recentRulingCase' : kind}
    >
      <ContentOverviewCard
        target={{ id, kind, title }}
        trail={trail.length === 0 && shelf ? [{ id: shelf, label: LIBRARY_SHELVES[shelf].title }] : trail}
        meta={[label, IS_NEWS[kind] && formatRulingDate(ruling._meta?.createdAt)]}
        image={
          image?.src && (
            <CaisyImageV2
              caisyAsset={image}
              priority
              sizes="(min-width: 1536px) 560px, (min-width: 1280px) 480px, 384px"
              useBlurPlaceholder
            />
          )
        }
        referringLearningPath={referringLearningPath}
        resetRuling={{
          disabled: flow.isLoading || !flow.progressState || flow.progressState === 'not-started',
        }}
      />
      {renderBody()}
      <DetailDrawer
        contentId={id}
        variant="recent-ruling-case"
        facts={facts}
        headings={flow.headings}
        isShowingFullText={flow.isShowingFullText}
      />
    </DetailPageLayout>
  );
}
