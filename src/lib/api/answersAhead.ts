import { PROCEDURE_ENDPOINT } from './address';
import { fetchWithPatience } from './patience';

declare global {
  interface Window {
    /** What the backend answers the document, which asks before there are scripts, by path. */
    answersAhead?: Map<string, Promise<Response>>;
  }
}

export const isAskedAhead = (procedure: string) =>
  window.answersAhead?.has(pathOf(`${PROCEDURE_ENDPOINT}/${procedure}`)) ?? false;

/** Each counts once. Whatever is no good answer is asked for again, with all that follows from it. */
export async function takeAnswerAhead(address: string | URL, patienceMs?: number) {
  const answer = window.answersAhead?.get(pathOf(address));
  if (!answer) return undefined;
  window.answersAhead?.delete(pathOf(address));
  const response = await fetchWithPatience(address, { patienceMs }, () => answer);
  return response.ok && isJson(response) ? response : undefined;
}

export function isJson({ headers }: Response) {
  return headers.get('content-type')?.includes('json');
}

const pathOf = (address: string | URL) => new URL(address).pathname;
