import { hoursAgo } from '../ago';
import type { Backend } from '../area';
import { sampleUserId } from '../authentication/sample';
import { findTopic, legalAreas, mainCategoryOf } from '../caisy/subjects';
import { ANSWER, LENA, PEOPLE, QUESTION, storyId } from '../story';
import { findProfile } from '../users/profile';
import { addAnswer, markAsCorrect } from './answers';
import { addQuestion } from './questions';
import type { Thread, ThreadAnswer } from './threads/thread';
import { type PostKind, saveUpvote } from './upvotes';

/** What the story tells of the forum, in the form of all other threads. */
const STORY: readonly Thread[] = [
  { ...QUESTION, by: LENA },
  {
    ...ANSWER.question,
    answers: [{ ...ANSWER, by: LENA, isCorrect: true }],
  },
];
const THREADS = [...STORY];

/** What the others wrote among themselves. */
export function fillForum(backend: Backend) {
  write(backend);
}

/** The student's posts, and what others wrote below them. Answers the number of posts. */
export function fillStudentsPosts(backend: Backend, studentId: string) {
  return write(backend, studentId);
}

function write(backend: Backend, studentId?: string) {
  let count = 0;
  const userIdOf = (email: string) => (email === LENA && studentId) || sampleUserId(backend, email);

  for (const thread of THREADS) {
    const isStudents = thread.by === LENA;
    const questionId = storyId((isStudents && studentId) || thread.by, thread.key);
    if (isStudents === Boolean(studentId)) {
      writeQuestion(thread, questionId);
      count++;
    }
    for (const answer of thread.answers ?? []) {
      if ((isStudents || answer.by === LENA) !== Boolean(studentId)) continue;
      count += 1 + (answer.replies?.length ?? 0);
      const answerId = writeAnswer(answer, { questionId, answerId: null });
      for (const reply of answer.replies ?? []) writeAnswer(reply, { questionId, answerId });
    }
  }
  return count;

  function writeQuestion(thread: Thread, id: string) {
    const { by, title, text, topics = [], editedHoursAgo } = thread;
    const userId = userIdOf(by);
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
    writeUpvotes('question', id, thread);
  }

  function writeAnswer(answer: ThreadAnswer, place: { questionId: string; answerId: string | null }) {
    const id = addAnswer(backend.db, {
      ...place,
      id: answer.key && storyId(studentId ?? answer.by, answer.key),
      userId: userIdOf(answer.by),
      text: answer.text,
      createdAt: hoursAgo(answer.hoursAgo),
    });
    if (answer.isCorrect) markAsCorrect(backend.db, id);
    writeUpvotes('answer', id, answer);
    return id;
  }

  function writeUpvotes(kind: PostKind, id: string, { by, upvotes = [] }: Pick<Thread, 'by' | 'upvotes'>) {
    // The student's own votes would be gone after the first renewal.
    const others = PEOPLE.filter(({ email }) => email !== by && email !== LENA);
    const voters = typeof upvotes === 'number' ? others.slice(-upvotes) : upvotes;
    for (const voter of voters) {
      saveUpvote(backend.db, kind, id, userIdOf('email' in voter ? voter.email : voter.by));
    }
  }
}
