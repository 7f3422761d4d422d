// @vitest-environment node
import { sampleQuestion } from '@veltrana/shared/forum/sampleQuestion.testing';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { contentId } from '../../../backend/caisy/contentId';
import { JONAS, LENA } from '../../../backend/story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../../../backend/testing';
import type { NOTIFICATION_KINDS } from './describeNotification';

let backend: TestBackend;
let lena: Browser['api'];
let jonas: Browser['api'];

beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  lena = (await signIn(backend, LENA)).api;
  jonas = (await signIn(backend, JONAS)).api;
});
afterAll(() => backend.stop());

const text = '<p>Das kommt darauf an.</p>';

async function ask() {
  await lena.forum.postQuestion.mutate({ ...sampleQuestion, audience: 'university' });
  const newest = { cursor: { cursorType: 'newest' }, limit: 1, view: { type: 'mine' } } as const;
  return (await lena.forum.getQuestions.query(newest)).questions[0]!.id;
}

type Subject = (typeof NOTIFICATION_KINDS)[keyof typeof NOTIFICATION_KINDS]['about'];

/** Lets Lena hear of something, and answers how that is deleted. */
const HAPPENINGS: Record<Subject, () => Promise<() => Promise<void>>> = {
  async question() {
    const questionId = await ask();
    await jonas.forum.upvoteQuestion.mutate({ questionId });
    return () => lena.forum.deleteQuestion.mutate({ questionId });
  },
  async answer() {
    const parent = { parentType: 'question', questionId: await ask() } as const;
    await jonas.forum.postAnswer.mutate({ parent, text });
    const [answer] = await jonas.forum.getAnswers.query({ parent, sortBy: 'newest' });
    return () => jonas.forum.deleteAnswer.mutate({ answerId: answer!.id });
  },
  async comment() {
    const article = { contentPieceId: contentId('article', 'besitz'), contentPieceType: 'article' } as const;
    const newest = { ...article, limit: 1, sortBy: 'newest', withReplies: true } as const;
    const findComment = async () => (await lena.comments.getComments.query(newest)).comments[0]!;
    await lena.comments.postComment.mutate({ ...article, text });
    await jonas.comments.postReply.mutate({ parentCommentId: (await findComment()).id, text });
    const [reply] = (await findComment()).replies!;
    return () => jonas.comments.deleteComment.mutate({ commentId: reply!.id });
  },
};

test.each(Object.entries(HAPPENINGS))('nobody hears any more of a deleted %s', async (_subject, happen) => {
  const listIds = async () =>
    (await lena.notifications.getNotifications.query({ pageSize: 50 })).notifications.map(({ id }) => id);
  const before = await listIds();
  const deleteIt = await happen();
  expect(await listIds()).toEqual([expect.any(String), ...before]);
  await deleteIt();
  expect(await listIds(), 'deleting it calls removeNotificationsAbout').toEqual(before);
});
