/*
 * Gathers the numbers for the forum's start page: questions in view, per legal field and in one
 * university, and the viewer's unread answers. The same count columns serve each group, so the
 * figures are comparable.
 */
import type { ForumOverview, QuestionCounts } from '@veltrana/shared/forum/records';

import { daysAgo } from '../ago';
import { type Database, readValue } from '../database';
import { countUnread } from '../notifications/notifications';
import { IS_IN_VIEW, shownUniversity } from './questionList';
import { QUESTIONS } from './questions';
import type { Viewer } from './viewer';

/** `wanted` is the university into whose forum a member of staff looks. */
export function readOverview(db: Database, viewer: Viewer, wanted: string | undefined): ForumOverview {
  const { isStaff, university, userId } = viewer;
  const name = shownUniversity(viewer, wanted);
  // One set of named values serves the statements below. weekAgo is an ISO string because
  // createdAt is compared as text.
  const values = { userId, university, shownUniversity: name, weekAgo: daysAgo(7).toISOString() };
  // Counting without group by gives one row even when no question matches, hence the assertion.
  const countIn = (view: 'all' | 'university') =>
    db
      .prepare<[object], QuestionCounts>(`select ${COUNTS} from ${QUESTIONS} where ${IS_IN_VIEW[view]}`)
      .get(values)!;

  return {
    all: countIn('all'),
    legalFields: db
      .prepare<[object], ForumOverview['legalFields'][number]>(
        `select legalFieldId, ${COUNTS} from ${QUESTIONS}
         where audience <> 'university' group by legalFieldId`,
      )
      .all(values),
    university:
      name === null ? null : { name, membersCount: countMembers(db, name), ...countIn('university') },
    viewer: { university, scope: isStaff ? 'all' : 'own' },
    unreadAnswerNotificationsCount: countUnread(db, userId, [
      'answerToForumQuestionPosted',
      'replyToForumAnswerPosted',
    ]),
  };
}

/**
 * Of three questions, one of them open and two from this week, these columns give 3, 1 and 2.
 */
const COUNTS = `
  count(*) as questionsCount,
  count(*) filter (where status = 'open') as openCount,
  count(*) filter (where createdAt >= @weekAgo) as newCount`;

function countMembers(db: Database, university: string) {
  return readValue<number>(db, 'select count(*) from profile where university = ?', university)!;
}
