import { REQUEST_ID_HEADER } from '@veltrana/shared/observability';
import { generateUuid } from '@veltrana/utils/uuid.utils';

import { onClearUserData } from '@/lib/userData';

import { PROCEDURE_ENDPOINT } from './address';
import { backendFetch } from './backendFetch';

/** Writes that leave a second thing behind when they are done twice. */
const ADDING_PROCEDURES: ReadonlySet<string> = new Set([
  'affiliate.requestPayout',
  'casesProgress.submitSolution',
  'collections.createCollectionItems',
  'comments.postComment',
  'comments.postReply',
  'flashcards.createMany',
  'flashcards.reviews.saveReview',
  'flashcards.sets.upsert',
  'flashcards.upsert',
  'forum.postAnswer',
  'forum.postQuestion',
  'gamesProgress.setGameProgress',
  'gutachtenstil.startEvaluation',
  'lernplaner.addFreeRange',
  'lernplaner.addLernpaket',
  'lernplaner.addTask',
  'lernplaner.copyTaskToDays',
  'lernplaner.createLernziel',
  'llmFeedback.startLlmFeedback',
]);

/** The ids of those that got no answer, by area and call. */
const unanswered = new Map<string, Map<string, string>>();
onClearUserData(() => unanswered.clear());

/**
 * Sends a write. One whose answer was lost may have been done all the same. When somebody sends it once more, it goes
 * under the same id, and the backend answers with what it has done already.
 */
export async function sendWrite(address: string, options: RequestInit): Promise<Response> {
  const procedure = address.slice(PROCEDURE_ENDPOINT.length + 1);
  const [area = ''] = procedure.split('.');
  const call = `${procedure} ${options.body as string}`;
  const requestId = unanswered.get(area)?.get(call) ?? generateUuid();
  const headers = new Headers(options.headers);
  headers.set(REQUEST_ID_HEADER, requestId);
  try {
    const response = await backendFetch(address, { ...options, headers });
    await response.clone().json(); // it can break off, or be a hotspot's greeting
    // Whoever has gone on since, and then says the same again, means another one.
    unanswered.delete(area);
    return response;
  } catch (error) {
    if (ADDING_PROCEDURES.has(procedure))
      unanswered.set(area, new Map(unanswered.get(area)).set(call, requestId));
    throw error;
  }
}
