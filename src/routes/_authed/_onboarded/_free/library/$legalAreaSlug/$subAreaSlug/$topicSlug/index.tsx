import { createFileRoute } from '@tanstack/react-router';

import { TopicPage } from '@/components/library/LibraryAreaPages';

export const Route = createFileRoute(
  '/_authed/_onboarded/_free/library/$legalAreaSlug/$subAreaSlug/$topicSlug/',
)({
  component: function Topic() {
    return <TopicPage {...Route.useParams()} />;
  },
});
