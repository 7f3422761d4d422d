/*
 * Drives the forum through the API as several signed-in people, against one backend with sample
 * data. The backend and its database are shared by all the tests, so questions and notifications
 * pile up from one to the next. The tests therefore ask their own questions where they need them
 * and compare counts with a value read beforehand. A few reach past the API, to spy on published
 * events, call the search directly or prepare a row.
 */
import type {
  ForumListView,
  ForumQuestionsCursor,
  ForumQuestionsFilters,
} from '@veltrana/shared/forum/inputs';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { sampleQuestion } from '@veltrana/shared/forum/sampleQuestion.testing';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { sampleUserId } from '../authentication/sample';
import { legalAreas, mainCategories } from '../caisy/subjects';
import { AYLIN, EDITOR, JONAS, LENA, MIRIAM, NEWCOMER } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';
import { searchDocuments } from './searchDocuments';

let backend: TestBackend;
const people: Record<string, Browser['api']> = {};
/**
 * Looks the person up when called, so it works only after beforeAll has signed everybody in.
 */
const as = (email: string) => people[email]!.forum;

beforeAll(async () => {
  // Must come first, because signing in needs the running backend and its sample people.
  backend = await startTestBackend({ withSamples: true });
  for (const email of [LENA, AYLIN, JONAS, MIRIAM, EDITOR, NEWCOMER]) {
    people[email] = (await signIn(backend, email)).api;
  }
});
afterAll(() => backend.stop());

const TEXT = '<p>Wie prüft man das im Gutachten?</p>';

/**
 * Gives the first page only, at most 50 questions and by default the newest first. The cursor for
 * further pages is dropped.
 */
async function list(
  email: string,
  view: ForumListView,
  cursor: ForumQuestionsCursor = { cursorType: 'newest' },
) {
  return (await as(email).getQuestions.query({ cursor, limit: 50, view })).questions;
}

/** A question of Lena's among the students of Münster. */
async function askInMuenster() {
  await as(LENA).postQuestion.mutate({ ...sampleQuestion, audience: 'university' });
  // Posting returns no id, so the question is read back as the newest of Lena's own.
  return (await list(LENA, { type: 'mine' }))[0]!;
}

/**
 * Asks in a legal field, where people from other universities can read and answer too. The field
 * has to be an existing main category, or the post would be refused.
 */
async function askLena() {
  await as(LENA).postQuestion.mutate({
    ...sampleQuestion,
    audience: 'legal_field',
    legalFieldId: mainCategories[0]!.id,
    topicsIds: [],
  });
  return (await list(LENA, { type: 'mine' }))[0]!;
}

test("a university's forum is closed to others, whatever they ask for", async () => {
  const { id: questionId, university } = await askInMuenster();
  // Aylin can answer here because this forum is hers too. The answer gives the test an id by which
  // Miriam can try to get in from below.
  await as(AYLIN).postAnswer.mutate({ parent: { parentType: 'question', questionId }, text: TEXT });
  const parent = { parentType: 'question', questionId } as const;
  const [answer] = await as(AYLIN).getAnswers.query({ parent, sortBy: 'newest' });

  // The same question is sought by the university's name, by its id and among everything. Each
  // view has to show it to Aylin and keep it from Miriam, so a view that returns nothing at all
  // would fail too.
  for (const view of [
    { type: 'university', university: university! },
    { type: 'ids', questionIds: [questionId] },
    { type: 'all' },
  ] satisfies ForumListView[]) {
    expect((await list(AYLIN, view)).map(({ id }) => id)).toContain(questionId);
    expect((await list(MIRIAM, view)).map(({ id }) => id)).not.toContain(questionId);
  }
  const miriam = as(MIRIAM);
  expect(await miriam.getQuestionById.query({ questionId })).toBeNull();
  expect(await miriam.getQuestionsCount.query({ questionIds: [questionId] })).toEqual({ count: 0 });
  // The wanted university is passed over for somebody who is not staff: Miriam gets the overview
  // of her own.
  expect((await miriam.getOverview.query({ university: university! })).university?.name).toBe(
    'Universität Leipzig',
  );
  // The refusal says not found rather than forbidden, so it does not reveal that the question
  // exists.
  const unknown = { data: { code: 'NOT_FOUND' } };
  // Going through the answer's id must not get around the check on its question.
  const byReply = { parentType: 'answer', answerId: answer!.id } as const;
  await expect(miriam.getAnswers.query({ parent, sortBy: 'newest' })).rejects.toMatchObject(unknown);
  await expect(miriam.getAnswers.query({ parent: byReply, sortBy: 'newest' })).rejects.toMatchObject(unknown);
  await expect(miriam.postAnswer.mutate({ parent: byReply, text: TEXT })).rejects.toMatchObject(unknown);
  await expect(miriam.upvoteAnswer.mutate({ answerId: answer!.id })).rejects.toMatchObject(unknown);
});

test("staff look into every university's forum, but write and search only in their own", async () => {
  const { id: questionId, university } = await askInMuenster();
  // The newest question in that forum is the one just asked.
  const found = (await list(EDITOR, { type: 'university', university: university! }))[0];
  expect(found).toMatchObject({ id: questionId, canWrite: false });
  // The editor has no university, yet the scope is all and the wanted forum is shown.
  expect(await as(EDITOR).getOverview.query({ university: university! })).toMatchObject({
    university: { name: university },
    viewer: { scope: 'all', university: null },
  });
  const answer = { parent: { parentType: 'question', questionId }, text: TEXT } as const;
  await expect(as(EDITOR).postAnswer.mutate(answer)).rejects.toMatchObject({ data: { code: 'FORBIDDEN' } });

  // The search function wants a user id and not an email, so the id is first fetched as that
  // person.
  const foundBy = async (email: string) => {
    const { id } = await people[email]!.users.getUserDetails.query();
    return searchDocuments(id, backend).map((document) => document.id);
  };
  expect(await foundBy(LENA)).toContain(questionId);
  expect(await foundBy(EDITOR)).not.toContain(questionId);
});

test('an answer changes its question, and its author hears of it once', async () => {
  const { id: questionId } = await askLena();
  const parent = { parentType: 'question', questionId } as const;
  const unread = async () => (await as(LENA).getOverview.query()).unreadAnswerNotificationsCount;
  // Samples and earlier tests may have left unread notifications, so only the difference from this
  // number counts.
  const before = await unread();

  await as(JONAS).postAnswer.mutate({ parent, text: TEXT });
  expect(await as(LENA).getQuestionById.query({ questionId })).toMatchObject({
    answersCount: 1,
    status: 'answered',
    lastAnswerAt: expect.any(Date),
  });
  const [answer] = await as(LENA).getAnswers.query({ parent, sortBy: 'upvotes' });
  const reply = { parent: { parentType: 'answer', answerId: answer!.id }, text: TEXT } as const;
  await as(LENA).postAnswer.mutate(reply);
  // The reply does not appear beside the answer. The list still has one entry, and toMatchObject
  // would fail on a second one.
  expect(await as(LENA).getAnswers.query({ parent, sortBy: 'newest' })).toMatchObject([{ replyCount: 1 }]);
  // Only the answer from Jonas adds to Lena's count. Her own reply goes to Jonas, as the author of
  // the answer above.
  expect(await unread()).toBe(before + 1);

  // Set up after the posts, so that the expectation below can only be met by the deletion. The spy
  // still calls the real method.
  const tell = vi.spyOn(backend.events, 'publish');
  await as(JONAS).deleteAnswer.mutate({ answerId: answer!.id });
  // Taking a notification back is published like a new one, under the same event name.
  expect(tell).toHaveBeenCalledWith(sampleUserId(backend, LENA), 'new-notification');
  // Lena's reply went with the answer above it, so nothing is left to count and the question is
  // open again.
  expect(await as(LENA).getQuestionById.query({ questionId })).toMatchObject({
    status: 'open',
    answersCount: 0,
  });
  expect(await unread()).toBe(before);
});

test('an upvote counts once, and is for what others wrote', async () => {
  const { id: questionId } = await askLena();
  const vote = { questionId };
  const { getAmountOfUnreadNotifications } = people[LENA]!.notifications;
  const { count } = await getAmountOfUnreadNotifications.query();
  const tellPages = vi.spyOn(backend.events, 'publish');

  // The second vote must change nothing: the count stays at 1 and Lena has one more notification,
  // not two.
  for (let time = 0; time < 2; time++) await as(AYLIN).upvoteQuestion.mutate(vote);
  expect(await as(AYLIN).getQuestionById.query(vote)).toMatchObject({ upvotesCount: 1, isUpvoted: true });
  // The number is the same for everybody, but isUpvoted depends on who asks.
  expect(await as(LENA).getQuestionById.query(vote)).toMatchObject({ upvotesCount: 1, isUpvoted: false });
  expect(await getAmountOfUnreadNotifications.query()).toEqual({ count: count + 1 });

  for (let time = 0; time < 2; time++) await as(AYLIN).removeQuestionUpvote.mutate(vote);
  expect(await as(AYLIN).getQuestionById.query(vote)).toMatchObject({ upvotesCount: 0, isUpvoted: false });
  expect(await getAmountOfUnreadNotifications.query()).toEqual({ count });
  // Four calls were made, two votes and two withdrawals, but only the first of each changed
  // something and was published.
  expect(tellPages).toHaveBeenCalledTimes(2);
  const refused = { data: { code: 'FORBIDDEN' } };
  await expect(as(LENA).upvoteQuestion.mutate(vote)).rejects.toMatchObject(refused);
  // Authors are refused the withdrawal as well, not just the vote.
  await expect(as(LENA).removeQuestionUpvote.mutate(vote)).rejects.toMatchObject(refused);

  const parent = { parentType: 'question', questionId } as const;
  await as(LENA).postAnswer.mutate({ parent, text: TEXT });
  expect(await getAmountOfUnreadNotifications.query()).toEqual({ count }); // nobody hears of themselves
  const [answer] = await as(LENA).getAnswers.query({ parent, sortBy: 'newest' });
  await expect(as(LENA).upvoteAnswer.mutate({ answerId: answer!.id })).rejects.toMatchObject(refused);
});

// Each text is refused for its own reason. The last one repeats six characters 9000 times, which
// makes 54,000 without the tags.
test.each([
  ['a script', '<p>Hallo</p><script>alert(1)</script>'],
  ['a picture from outside', '<p>Hallo <img src="https://example.org/pixel"></p>'],
  ['nothing to read', '<p> </p>'],
  ['more than anybody reads', `<p>${'Recht '.repeat(9000)}</p>`],
])('nobody posts %s', async (_what, text) => {
  const parent = { parentType: 'question', questionId: (await askLena()).id } as const;
  const refused = { data: { code: 'BAD_REQUEST' } };
  await expect(as(JONAS).postAnswer.mutate({ parent, text })).rejects.toMatchObject(refused);
});

test('only authors change and delete their posts', async () => {
  const { id: questionId } = await askLena();
  const refused = { data: { code: 'FORBIDDEN' } };
  await expect(as(JONAS).deleteQuestion.mutate({ questionId })).rejects.toMatchObject(refused);

  const bookmark = { resourceId: questionId, resourceType: 'forumQuestion' } as const;
  // The bookmark belongs to somebody other than the author, which shows that the deletion clears
  // other people's bookmarks too.
  await people[JONAS]!.bookmarks.addBookmark.mutate(bookmark);
  await as(LENA).deleteQuestion.mutate({ questionId });
  expect(await as(JONAS).getQuestionById.query({ questionId })).toBeNull();
  expect(await people[JONAS]!.bookmarks.getAllBookmarks.query()).not.toContainEqual(bookmark);
});

test('a changed title leaves the subfields that its form does not show', async () => {
  const { id } = await askLena();
  const [first, second] = legalAreas.map((area) => area.id);
  const subfieldsIds = JSON.stringify([first, second]);
  // Written straight to the database, because the form takes a single subfieldId and could not
  // store two.
  backend.db.prepare('update forumQuestion set subfieldsIds = ? where id = ?').run(subfieldsIds, id);
  const question = { ...sampleQuestion, title: 'Wann verjährt der Anspruch denn nun?' };
  const subjects = { legalFieldId: mainCategories[0]!.id, topicsIds: [] };
  // Saves as Lena and reads back as Jonas, so the result is what others see.
  const change = async (subfieldId: string | undefined) => {
    const updatedValues = { ...question, ...subjects, audience: 'legal_field', subfieldId } as const;
    await as(LENA).updateQuestion.mutate({ id, updatedValues });
    return as(JONAS).getQuestionById.query({ questionId: id });
  };
  // The form sends the first subfield, which is already the first one stored, so the list stays
  // whole.
  expect((await change(first))?.subfieldsIds).toEqual([first, second]);
  // Choosing another one replaces the list, even though the second was already in it: two entries
  // become one.
  expect((await change(second))?.subfieldsIds).toEqual([second]);
  // The values are valid in themselves. Only the change of audience makes them refused.
  const moved = { ...question, audience: 'university' } as const;
  await expect(as(LENA).updateQuestion.mutate({ id, updatedValues: moved })).rejects.toMatchObject({
    data: { code: 'BAD_REQUEST' },
  });
});

test('each filter leaves the questions that fit it', async () => {
  const all = await list(LENA, { type: 'all' });
  // Taken from an existing question with topics, so the subfield and topic filters have at least
  // one match.
  const { subfieldsIds, topicsIds } = all.find((question) => question.topicsIds.length > 0)!;
  const [subfieldId, topicId] = [subfieldsIds[0]!, topicsIds[0]!];
  // Each filter stands beside a predicate that says the same in plain code.
  const filters: [ForumQuestionsFilters, (question: ForumQuestion) => boolean][] = [
    [{ audience: 'university' }, ({ audience }) => audience === 'university'],
    [{ status: 'open' }, ({ status }) => status === 'open'],
    [{ subfieldId }, (question) => question.subfieldsIds.includes(subfieldId)],
    [{ topicId }, (question) => question.topicsIds.includes(topicId)],
  ];
  for (const [narrowed, fits] of filters) {
    const request = { cursor: { cursorType: 'newest' }, limit: 50, view: { type: 'all' } } as const;
    const { questions } = await as(LENA).getQuestions.query({ ...request, filters: narrowed });
    // Both lists have the newest first, so the first hit must be the same. The check below would
    // also pass on an empty page, which is why this one is needed.
    expect(questions[0]).toEqual(all.find(fits));
    expect(questions.every(fits)).toBe(true);
  }
});

test.each(['newest', 'upvotes', 'relevance'] as const)(
  'pages by %s hold every question once',
  async (cursorType) => {
    // Reversed, so that the order asked for differs from the newest first and the relevance case
    // cannot pass by accident.
    const questionIds = (await list(LENA, { type: 'all' })).map(({ id }) => id).reverse();
    const ids: string[] = [];
    let cursor: ForumQuestionsCursor | null = { cursorType };
    while (cursor) {
      const filters = { questionIds };
      // Two at a time forces several pages: five questions would come as 2, 2 and 1.
      const request = { cursor, filters, limit: 2, view: { type: 'all' } } as const;
      // The type is spelled out because the page depends on the cursor, which is then set from the
      // page. TypeScript cannot infer such a circle.
      const page: Awaited<ReturnType<ReturnType<typeof as>['getQuestions']['query']>> =
        await as(LENA).getQuestions.query(request);
      ids.push(...page.questions.map(({ id }) => id));
      cursor = page.nextCursor;
    }
    // Relevance keeps the order of the given ids. For the other sorts both sides are sorted, which
    // still reveals a question that is missing or comes twice.
    if (cursorType === 'relevance') expect(ids).toEqual(questionIds);
    else expect(ids.toSorted()).toEqual(questionIds.toSorted());
  },
);

test('whoever has told no university asks in the legal fields', async () => {
  const question = { ...sampleQuestion, audience: 'university' } as const;
  const refused = { data: { code: 'BAD_REQUEST' } };
  // The same question would be accepted from somebody with a university. Here the viewer's
  // university is null.
  await expect(as(NEWCOMER).postQuestion.mutate(question)).rejects.toMatchObject(refused);
  expect((await as(NEWCOMER).getOverview.query()).university).toBeNull();
});
