import { PROCEDURE_ENDPOINT } from './address';
import { fetchWithPatience, type PatientRequest } from './patience';

declare global {
  interface Window {
    /** What the backend answers the document, which asks before there are scripts, by path. */
    answersAhead?: Map<string, { answer: Promise<Response>; callOff: () => void }>;
  }
}

export const isAskedAhead = (procedure: string) =>
  window.answersAhead?.has(pathOf(`${PROCEDURE_ENDPOINT}/${procedure}`)) ?? false;

/** Each counts once. Whatever is no good answer is asked for again, with all that follows from it. */
export async function takeAnswerAhead(address: string | URL, { patienceMs, signal }: PatientRequest) {
  const asked = window.answersAhead?.get(pathOf(address));
  if (!asked) return undefined;
  window.answersAhead?.delete(pathOf(address));
  const response = await fetchWithPatience(address, { patienceMs, signal }, (_address, options) => {
    options?.signal?.addEventListener('abort', asked.callOff);
    return asked.answer;
  });
  return response.ok && isJson(response) ? response : undefined;
}

export function isJson({ headers }: Response) {
  return headers.get('content-type')?.includes('json');
}

const pathOf = (address: string | URL) => new URL(address).pathname;
