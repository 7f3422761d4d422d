/*
 * Builds one page of forum questions with a single SQL query and works out where the next page
 * starts. View, filters and cursor each pick a piece of fixed SQL and supply bound values for it.
 * A piece names its parameters whether or not they are in use, so the unused ones are filled with
 * null or a default.
 */
import type {
  ForumListView,
  ForumQuestionsCursor,
  ForumQuestionsInput,
  ForumQuestionsResult,
} from '@veltrana/shared/forum/inputs';

import type { Context } from '../trpc';
import { IS_VISIBLE, QUESTIONS, type QuestionRow, sqlViewer, toQuestion } from './questions';
import type { Viewer } from './viewer';

type ListedRow = QuestionRow & { place: number | null };

export function listQuestions(
  ctx: Context,
  viewer: Viewer,
  { cursor, filters, limit, view }: ForumQuestionsInput,
): ForumQuestionsResult {
  const { after, order } = ORDERS[cursor.cursorType];
  // `place` is the question's index in hitIds: with ["c","a"], question a gets 1. Without hitIds
  // json_each has no rows and `place` is null throughout.
  const rows = ctx.db
    .prepare<[object], ListedRow>(
      `select *, (select key from json_each(@hitIds) where value = question.id) as place
       from ${QUESTIONS} as question
       where ${IS_VISIBLE} and ${IS_IN_VIEW[view.type]} and ${FITS_FILTERS} and (${after})
       order by ${order} limit @limit + 1`,
    )
    .all({
      ...sqlViewer(viewer),
      ...viewValues(viewer, view),
      audience: filters?.audience ?? null,
      hitIds: filters?.questionIds ? JSON.stringify(filters.questionIds) : null,
      status: filters?.status ?? null,
      subfieldId: filters?.subfieldId ?? null,
      topicId: filters?.topicId ?? null,
      ...cursorValues(cursor),
      limit: Math.floor(limit),
    });

  const shown = rows.slice(0, Math.floor(limit));
  // The query fetches one row more than a page holds. With a limit of 20, a 21st row proves that
  // there is more, and the 20th becomes the cursor; otherwise the list ends with null.
  const last = rows.length > shown.length ? shown.at(-1) : undefined;
  return {
    questions: shown.map(({ place: _place, ...row }) => toQuestion(ctx, viewer, row)),
    nextCursor: last ? cursorAfter(last, cursor.cursorType) : null,
  };
}

/**
 * Narrows what IS_VISIBLE admits. Staff pass that check for each university, yet 'all' shows them
 * only their own one's questions beside the open ones.
 */
export const IS_IN_VIEW: Record<ForumListView['type'], string> = {
  all: `(audience <> 'university' or university = @university)`,
  legalField: `audience <> 'university' and legalFieldId = @legalFieldId`,
  university: `audience = 'university' and university = @shownUniversity`,
  mine: 'userId = @userId',
  answeredByMe: 'id in (select questionId from forumAnswer where userId = @userId)',
  ids: 'id in (select value from json_each(@viewIds))',
};

function viewValues(viewer: Viewer, view: ForumListView) {
  return {
    legalFieldId: view.type === 'legalField' ? view.legalFieldId : null,
    shownUniversity: view.type === 'university' ? shownUniversity(viewer, view.university) : null,
    viewIds: view.type === 'ids' ? JSON.stringify(view.questionIds) : '[]',
  };
}

/** Students see their own university's forum, whatever they ask for. */
export function shownUniversity({ isStaff, university }: Viewer, wanted: string | undefined) {
  // Staff who name no university get their own. A null result matches no row, since SQL never
  // finds `university = null` true.
  return (isStaff ? wanted : undefined) ?? university;
}

/**
 * A null parameter switches its filter off. An empty list of questionIds is not null but '[]', so
 * it lets nothing through.
 */
const FITS_FILTERS = `
  (@audience is null or audience = @audience)
  and (@status is null or status = @status)
  and (@subfieldId is null or @subfieldId in (select value from json_each(subfieldsIds)))
  and (@topicId is null or @topicId in (select value from json_each(topicsIds)))
  and (@hitIds is null or place is not null)`;

/**
 * Each `after` must follow its `order`, or pages would overlap or leave gaps. After a question
 * with 3 upvotes, the pair comparison goes on with older ones that also have 3, then with 2
 * upvotes of whatever age.
 */
const ORDERS: Record<ForumQuestionsCursor['cursorType'], { after: string; order: string }> = {
  newest: { after: '@moment is null or createdAt < @moment', order: 'createdAt desc' },
  upvotes: {
    after: '@moment is null or (upvotesCount, createdAt) < (@upvotes, @moment)',
    order: 'upvotesCount desc, createdAt desc',
  },
  relevance: { after: 'place >= @position', order: 'place' },
};

function cursorValues(cursor: ForumQuestionsCursor) {
  if (cursor.cursorType === 'relevance')
    return { moment: null, upvotes: null, position: cursor.position ?? 0 };
  // createdAt is stored as ISO text in UTC, where alphabetical order is order in time, so the
  // cursor's milliseconds are turned into the same form.
  const moment = cursor.index == null ? null : new Date(cursor.index).toISOString();
  return { moment, upvotes: cursor.cursorType === 'upvotes' ? (cursor.upvotes ?? 0) : null, position: 0 };
}

function cursorAfter(
  { createdAt, place, upvotesCount }: ListedRow,
  cursorType: ForumQuestionsCursor['cursorType'],
): ForumQuestionsCursor {
  if (cursorType === 'relevance') return { cursorType, position: place! + 1 };
  const index = Date.parse(createdAt);
  return cursorType === 'upvotes' ? { cursorType, index, upvotes: upvotesCount } : { cursorType, index };
}
