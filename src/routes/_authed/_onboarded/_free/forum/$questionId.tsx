import { createFileRoute } from '@tanstack/react-router';

import { ForumQuestionPage } from '@/components/forum/ForumQuestionPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/$questionId')({
  component: QuestionRoute,
});

function QuestionRoute() {
  const { questionId } = Route.useParams();
  return <ForumQuestionPage key={questionId} questionId={questionId} />;
}
