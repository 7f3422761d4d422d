/*
 * Fills the forum with sample threads in two passes. fillForum writes the questions and answers of
 * everybody but LENA; fillStudentsPosts puts a real student in her place and adds her questions
 * with their answers, and her answers below the questions of others. Question ids come from author
 * and key through storyId, which is how the second pass finds what the first one wrote. It
 * therefore has to run after fillForum, or the threads of others are skipped.
 */
import { hoursAgo } from '../ago';
import type { Backend } from '../area';
import { sampleUserId } from '../authentication/sample';
import { findTopic, legalAreas, mainCategoryOf } from '../caisy/subjects';
import { ANSWER, LENA, PEOPLE, QUESTION, storyId } from '../story';
import { findProfile } from '../users/profile';
import { addAnswer, markAsCorrect } from './answers';
import { addQuestion, findQuestion } from './questions';
import { muenster } from './threads/muenster';
import { oeffentlichesRecht } from './threads/oeffentlichesRecht';
import { strafrecht } from './threads/strafrecht';
import type { Thread, ThreadAnswer } from './threads/thread';
import { zivilrecht } from './threads/zivilrecht';
import { type PostKind, saveUpvote } from './upvotes';
import { viewerOf } from './viewer';

/** What the story tells of the forum, and what else is asked there. */
const THREADS: readonly Thread[] = [
  { ...QUESTION, by: LENA },
  { ...ANSWER.question, answers: [{ ...ANSWER, by: LENA, isCorrect: true }] },
  ...zivilrecht,
  ...oeffentlichesRecht,
  ...strafrecht,
  ...muenster,
];

/** What the others wrote among themselves. */
export function fillForum(backend: Backend) {
  for (const thread of THREADS.filter(({ by }) => by !== LENA)) {
    const id = storyId(thread.by, thread.key);
    writeQuestion(backend, thread, id, sampleUserId(backend, thread.by));
    for (const answer of thread.answers ?? []) if (answer.by !== LENA) writeAnswer(backend, answer, id);
  }
}

/** The student's posts in Lena's place, with what others wrote below them. Answers the number of questions and answers. */
export function fillStudentsPosts(backend: Backend, studentId: string) {
  const viewer = viewerOf(backend.db, studentId);
  let count = 0;
  for (const thread of THREADS) {
    const isOwn = thread.by === LENA;
    const id = storyId(isOwn ? studentId : thread.by, thread.key);
    // LENA's threads are written under an id made from the student's own. A thread of somebody
    // else must already exist and be visible to the student, so one from another university is
    // passed over and not counted.
    if (isOwn) writeQuestion(backend, thread, id, studentId);
    else if (!findQuestion(backend.db, viewer, id)) continue; // deleted since, or just now as their own
    // An own question brings all its answers, a foreign one only LENA's. In 'quiet-places', asked
    // by CLARA, that is one answer of two, so the count grows by 1. Replies are written but not
    // counted.
    const answers = (thread.answers ?? []).filter(({ by }) => isOwn || by === LENA);
    for (const answer of answers) writeAnswer(backend, answer, id, studentId);
    count += answers.length + Number(isOwn);
  }
  return count;
}

function writeQuestion(backend: Backend, thread: Thread, id: string, userId: string) {
  const { title, text, topics = [], editedHoursAgo } = thread;
  // Stays undefined for a thread without a legal area, and the fields below follow from that:
  // audience 'university', no field, subfield or topics, and the university from the author's
  // profile.
  const legalArea = legalAreas.find(({ legalAreaName }) => legalAreaName === thread.legalArea);
  addQuestion(backend.db, {
    id,
    userId,
    title,
    text,
    audience: legalArea ? 'legal_field' : 'university',
    legalFieldId: legalArea ? mainCategoryOf(legalArea).id : null,
    subfieldsIds: legalArea ? [legalArea.id] : [],
    topicsIds: legalArea ? topics.map((name) => findTopic(legalArea.id, name).id) : [],
    university: legalArea ? null : findProfile(backend.db, userId).university,
    createdAt: hoursAgo(thread.hoursAgo),
    updatedAt: editedHoursAgo === undefined ? undefined : hoursAgo(editedHoursAgo),
  });
  writeUpvotes(backend, 'question', id, thread);
}

function writeAnswer(backend: Backend, answer: ThreadAnswer, questionId: string, studentId?: string) {
  // Serves answers and replies alike; a null answerId marks a direct answer, the kind that
  // QUESTIONS counts.
  const write = (post: ThreadAnswer, answerId: string | null) => {
    // An id is derived only for a post with a key in a student's pass. The id that addAnswer
    // returns is used from here on, as it holds in both cases.
    const id = addAnswer(backend.db, {
      id: studentId && post.key && storyId(studentId, post.key),
      userId: (post.by === LENA && studentId) || sampleUserId(backend, post.by),
      questionId,
      answerId,
      text: post.text,
      createdAt: hoursAgo(post.hoursAgo),
    });
    writeUpvotes(backend, 'answer', id, post);
    return id;
  };
  // The answer goes first, because marking it and attaching replies both need its id.
  const id = write(answer, null);
  if (answer.isCorrect) markAsCorrect(backend.db, id);
  for (const reply of answer.replies ?? []) write(reply, id);
}

/** Not by the student, whose votes would be gone after the first renewal, and not by those who have only just come. */
function writeUpvotes(
  backend: Backend,
  kind: PostKind,
  id: string,
  { by, upvotes = [] }: Pick<Thread, 'by' | 'upvotes'>,
) {
  const others = PEOPLE.filter(({ name }) => name)
    .map(({ email }) => email)
    .filter((email) => email !== by && email !== LENA);
  // A number takes that many people from the start of the list, without the author and LENA, and
  // at most as many as there are. A list of voters is used as it stands.
  const voters = typeof upvotes === 'number' ? others.slice(0, upvotes) : upvotes.map((voter) => voter.by);
  // Calls saveUpvote directly and not upvote, so sample votes notify nobody.
  for (const voter of voters) saveUpvote(backend.db, kind, id, sampleUserId(backend, voter));
}
