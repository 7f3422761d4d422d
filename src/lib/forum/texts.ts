import type { ForumQuestion, ForumQuestionStatus, QuestionCounts } from '@veltrana/shared/forum/records';
import { pluralize } from '@veltrana/utils/pluralize';

import { UNIVERSITIES } from '@/lib/schemas/universities';
import { formatForumRelativeTime } from '@/utils/relativeTime';

export const FORUM_STATUS_LABELS: Record<ForumQuestionStatus, string> = {
  open: 'Offen',
  answered: 'Beantwortet',
  correct: 'Gelöst',
};

export function universityShortName(university: string) {
  return UNIVERSITIES.find(({ name }) => name === university)?.shortName ?? university;
}

export function formatQuestionCounts({
  questionsCount,
  openCount,
}: Pick<QuestionCounts, 'questionsCount' | 'openCount'>) {
  return `${pluralize(questionsCount, 'Frage', 'Fragen')} · ${openCount} offen`;
}

/** As it stands after "im". */
export function legalFieldDativeName(name: string) {
  return name.replace(/es Recht$/, 'en Recht');
}

/** What the second column of a list tells. */
export type ForumListColumn = 'area' | 'subfield' | 'lastAnswer';

/** The names of the library's subjects by their ids. */
export type ForumNames = Record<'legalFields' | 'subfields' | 'topics', ReadonlyMap<string, string>>;

export function forumSecondColumnValue(
  question: ForumQuestion,
  column: ForumListColumn,
  names: ForumNames,
): string | undefined {
  const { audience, lastAnswerAt, legalFieldId, subfieldsIds, university } = question;
  switch (column) {
    case 'lastAnswer':
      return lastAnswerAt ? formatForumRelativeTime(lastAnswerAt) : undefined;
    case 'subfield':
      return names.subfields.get(subfieldsIds[0] ?? '');
    case 'area':
      return audience === 'university' && university
        ? universityShortName(university)
        : names.legalFields.get(legalFieldId ?? '');
  }
}

/** The line below a question's title; the compact one tells what has no column of its own. */
export function formatForumQuestionMeta(
  question: ForumQuestion,
  { column, isCompact, names }: { column: ForumListColumn; isCompact: boolean; names: ForumNames },
) {
  const { answersCount, author, createdAt, upvotesCount } = question;
  const facts = [author.username, formatForumRelativeTime(createdAt)];
  if (isCompact) {
    const second = forumSecondColumnValue(question, column, names);
    facts.push(
      second && column === 'lastAnswer' ? `Letzte Antwort ${second}` : (second ?? null),
      pluralize(answersCount, 'Antwort', 'Antworten'),
      pluralize(upvotesCount, 'Upvote', 'Upvotes'),
    );
  } else {
    const subfield = names.subfields.get(question.subfieldsIds[0] ?? '');
    facts.push((column !== 'subfield' && subfield) || null, firstTopic(question, names));
  }
  return facts.filter(Boolean).join(' · ');
}

function firstTopic({ topicsIds }: ForumQuestion, { topics }: ForumNames) {
  const [first, ...further] = topicsIds.flatMap((id) => topics.get(id) ?? []);
  if (!first) return null;
  return further.length > 0 ? `${first} +${further.length}` : first;
}

/** What stands below the author of a post. */
export function formatPostTime({ createdAt, updatedAt }: { createdAt: Date; updatedAt: Date }) {
  const isEdited = updatedAt.getTime() !== createdAt.getTime();
  return `${formatForumRelativeTime(createdAt)}${isEdited ? ' · bearbeitet' : ''}`;
}
