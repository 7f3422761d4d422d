import { supportViewBackendUrl } from '@/lib/support-view/support-view';

import { isBackendAddress } from './address';
import { backendFetch } from './backendFetch';

const UPLOAD_ENDPOINT = supportViewBackendUrl('/api/uploadthing');

/** What a kind of upload takes: media types with the most bytes a file may have. */
type UploadRules = { accepts: Record<string, number>; maxFiles: number };

export type UploadedFile<ServerData = unknown> = { key: string; serverData: ServerData };

/**
 * A failed upload. The code is the backend's, such as `FORBIDDEN` without a session, or `INTERNAL_CLIENT_ERROR`
 * with the failed request as its cause.
 */
export class UploadError extends Error {
  override readonly name = 'UploadError';

  constructor(
    readonly code: string,
    message: string,
    options?: ErrorOptions,
  ) {
    super(message, options);
  }
}

/** A request of an upload that got no answer. */
export class FetchError extends Error {
  override readonly name = 'FetchError';

  constructor(
    readonly url: string,
    cause?: unknown,
  ) {
    super('The request got no answer', { cause });
  }
}

/** Only the backend learns who uploads; a file store gets the request as it is. */
export function uploadFetch(address: string, options: RequestInit = {}): Promise<Response> {
  return isBackendAddress(address) ? backendFetch(address, options) : fetch(address, options);
}

export async function fetchUploadRules(): Promise<Record<string, UploadRules>> {
  const answer = await uploadFetch(UPLOAD_ENDPOINT);
  return (await readAnswer(answer)) as Record<string, UploadRules>;
}

type Upload = {
  files: readonly File[];
  input?: unknown;
  onProgress?: (percent: number) => void;
};

/** Announces the files, then sends each to the address it was given. One that fails ends the others. */
export async function uploadFiles(
  route: string,
  { files, input, onProgress }: Upload,
): Promise<UploadedFile[]> {
  if (files.some(({ size }) => size === 0)) throw new UploadError('TOO_SMALL', 'A file is empty');
  const announced = files.map(({ name, size, type }) => ({ name, size, type }));
  const places = await announce(`${UPLOAD_ENDPOINT}?route=${encodeURIComponent(route)}`, {
    files: announced,
    input,
  });

  const sent = files.map(() => 0);
  const total = files.reduce((bytes, file) => bytes + file.size, 0);
  const failed = new AbortController();
  const transfers = places.map(({ url }, index) =>
    transfer(url, files[index]!, failed.signal, (bytes) => {
      sent[index] = bytes;
      onProgress?.(Math.floor((100 * sent.reduce((sum, part) => sum + part, 0)) / total));
    }),
  );
  try {
    return await Promise.all(transfers);
  } catch (error) {
    failed.abort();
    throw error;
  }
}

async function announce(url: string, body: object) {
  const options = {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  };
  const answer = await uploadFetch(url, options).catch((error: unknown) => {
    throw noAnswer(url, error);
  });
  return (await readAnswer(answer)) as { key: string; url: string }[];
}

/** Not `fetch`, which does not tell how much has been sent. */
function transfer(url: string, file: File, ended: AbortSignal, onSent: (bytes: number) => void) {
  const request = new XMLHttpRequest();
  return new Promise<UploadedFile>((resolve, reject) => {
    request.upload.addEventListener('progress', ({ loaded }) => onSent(Math.min(loaded, file.size)));
    request.addEventListener('error', () => reject(noAnswer(url)));
    request.addEventListener('load', () => {
      const answer = new Response(request.responseText, { status: request.status });
      readAnswer(answer).then((uploaded) => resolve(uploaded as UploadedFile), reject);
    });
    ended.addEventListener('abort', () => request.abort());
    request.open('PUT', url);
    request.setRequestHeader('content-type', file.type);
    request.send(file);
  });
}

function noAnswer(url: string, cause?: unknown) {
  return new UploadError('INTERNAL_CLIENT_ERROR', 'The upload failed', { cause: new FetchError(url, cause) });
}

async function readAnswer(answer: Response): Promise<unknown> {
  const body: unknown = await answer.json().catch(() => null);
  if (answer.ok && body !== null) return body;
  const { code = 'INTERNAL_SERVER_ERROR', message = `HTTP ${answer.status}` } = (body ??
    {}) as Partial<UploadError>;
  throw new UploadError(code, message);
}
