import { createFileRoute } from '@tanstack/react-router';

import { LearningPathsByLegalAreaPage } from '@/components/learning-paths/LearningPathsByLegalAreaPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/learning-paths/rechtsgebiet/$legalFieldId')({
  remountDeps: ({ params }) => params,
  component: function LearningPathsOfLegalArea() {
    return <LearningPathsByLegalAreaPage {...Route.useParams()} />;
  },
});
