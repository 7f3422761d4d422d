/*
 * Runs describeNotification over a table of partial notifications and compares parts of the
 * result: title, tone, link and target. A row states just the facts its rule depends on, and the
 * test body fills in a sender and an empty forumAnswer.
 */
import { expect, test } from 'vitest';

import { describeNotification, type UserNotification } from './describeNotification';

/**
 * Shared by the forum rows. An upvote row carries the answer as well, to show that the type
 * decides about the hash and not the presence of forumAnswer.
 */
const answer = { resourceId: 'frage', forumAnswer: { id: '7' } };
const question = { to: '/forum/$questionId', params: { questionId: 'frage' } };

test.each<[string, Partial<UserNotification>, object]>([
  [
    'an answer leads to its place',
    { ...answer, typeIdentifier: 'answerToForumQuestionPosted' },
    { title: 'Jonas hat auf deine Frage geantwortet', link: { ...question, hash: 'antwort-7' } },
  ],
  [
    'an upvote leads to the question alone',
    { ...answer, typeIdentifier: 'forumQuestionUpvoted' },
    { link: { ...question, hash: undefined } },
  ],
  [
    'who marked an answer does not matter',
    { ...answer, typeIdentifier: 'forumAnswerAccepted' },
    { title: 'Deine Antwort wurde als richtig markiert', tone: 'clover' },
  ],
  [
    'a reply to a comment leads below the content',
    { typeIdentifier: 'comment-reply', contentPieceType: 'recentRulingCase', resourceId: 'urteil' },
    {
      kind: 'Recht Aktuell',
      link: { params: { recentRulingCaseId: 'urteil' }, hash: 'kommentare' },
      target: { type: 'recentRulingCase', recentRulingCaseId: 'urteil' },
    },
  ],
  [
    'what is about nothing leads nowhere',
    { typeIdentifier: 'comment-reply', contentPieceType: 'case', resourceId: null },
    { kind: 'Artikel', link: null, target: null },
  ],
])('%s', (_rule, facts, expected) => {
  // The facts are spread last, so a row's own forumAnswer replaces the null.
  const notification = { sender: { displayName: 'Jonas' }, forumAnswer: null, ...facts } as UserNotification;
  expect(describeNotification(notification)).toMatchObject(expected);
});
