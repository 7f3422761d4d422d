/*
 * Plays the part of other people towards a given user: answering a question, accepting an answer,
 * giving a role. The first two go through the functions in news, so the user is notified as well.
 */
import type { Area } from '../area';
import { sampleUserId } from '../authentication/sample';
import { AYLIN, JONAS } from '../story';
import { giveRole } from '../users/roles';
import type { AnswerRow } from './answers';
import { acceptAnswer, answer } from './news';

/** What only others can do. */
export const happenings: NonNullable<Area['happenings']> = {
  'An answer in the forum': (userId, backend) => {
    const question = backend.db
      .prepare<[string], { id: string }>(
        'select id from forumQuestion where userId = ? order by createdAt desc limit 1',
      )
      .get(userId);
    // Without a question there is nothing to answer, and the call ends without effect.
    if (!question) return;
    // Jonas answers, unless the user is Jonas, in which case Aylin does. The answer thus comes
    // from somebody else.
    const jonas = sampleUserId(backend, JONAS);
    answer(backend, {
      userId: jonas === userId ? sampleUserId(backend, AYLIN) : jonas,
      questionId: question.id,
      questionAuthor: userId,
      answerId: null,
      text: '<p>Schau dir dazu noch einmal den Wortlaut an. Ich würde es im Gutachten kurz ansprechen und dann der h. M. folgen.</p>',
    });
  },

  'An answer in the forum marked as correct': (userId, backend) => {
    // Replies and answers already marked are left out, so with two answers the first run marks the
    // newer, the second the older, and a third does nothing.
    const newest = backend.db
      .prepare<[string], AnswerRow>(
        `select * from forumAnswer where userId = ? and answerId is null and not isCorrect
         order by createdAt desc limit 1`,
      )
      .get(userId);
    if (newest) acceptAnswer(backend, newest, sampleUserId(backend, JONAS));
  },

  'A job at Veltrana, which opens the forum of every university': (userId, { db }) =>
    giveRole(db, userId, 'forum-veltrana-authority'),
};
