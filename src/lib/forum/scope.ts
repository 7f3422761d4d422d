import { useMatches, useParams } from '@tanstack/react-router';

import { useForumOverview } from './queries';
import { useCachedForumQuestion } from './useForumQuestion';

/** The area of the forum that a page belongs to. Null: none, or not known yet. */
export type ForumScope =
  | { type: 'all' | 'mine' | 'answeredByMe' | 'bookmarked' | 'university' }
  | { type: 'legalField'; legalFieldId: string }
  | null;

const FORUM_ROUTE = '/_authed/_onboarded/_free/forum';
const SCOPES: Readonly<Record<string, ForumScope>> = {
  [`${FORUM_ROUTE}/`]: { type: 'all' },
  [`${FORUM_ROUTE}/meine-fragen`]: { type: 'mine' },
  [`${FORUM_ROUTE}/meine-antworten`]: { type: 'answeredByMe' },
  [`${FORUM_ROUTE}/gemerkt`]: { type: 'bookmarked' },
  [`${FORUM_ROUTE}/uni`]: { type: 'university' },
};

export function useActiveForumScope(): ForumScope {
  const routeId = useMatches({ select: (matches) => matches.at(-1)?.routeId ?? '' });
  const legalFieldId = useParams({ strict: false, select: (params) => params.legalFieldId });
  const questionId = useParams({ strict: false, select: (params) => params.questionId });
  const questionScope = useQuestionScope(questionId);

  if (routeId === `${FORUM_ROUTE}/rechtsgebiet/$legalFieldId`) return legalFieldScope(legalFieldId);
  if (routeId === `${FORUM_ROUTE}/$questionId`) return questionScope;
  return SCOPES[routeId] ?? null;
}

/** As soon as the question's page has loaded it. */
function useQuestionScope(questionId: string | undefined): ForumScope {
  const question = useCachedForumQuestion(questionId);
  const { data: overview } = useForumOverview();
  if (!question) return null;
  if (question.audience !== 'university') return legalFieldScope(question.legalFieldId);
  const isOwn = question.university !== null && question.university === overview?.viewer.university;
  return isOwn ? { type: 'university' } : null;
}

function legalFieldScope(legalFieldId: string | null | undefined): ForumScope {
  return legalFieldId ? { type: 'legalField', legalFieldId } : null;
}
