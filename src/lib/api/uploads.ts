import { supportViewBackendUrl } from '@/lib/support-view/support-view';

import { isBackendAddress } from './address';
import { askBackend, backendFetch } from './backendFetch';
import { passWriteCheck } from './writeCheck';

const UPLOAD_ENDPOINT = supportViewBackendUrl('/api/uploadthing');

/** What a kind of upload takes: media types with the most bytes a file may have. */
type UploadRules = { accepts: Record<string, number>; maxFiles: number };

export type UploadedFile<ServerData = unknown> = { file: File; key: string; serverData: ServerData };
export type FailedUpload = { file: File; error: UploadError };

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
  const answer = await askBackend(UPLOAD_ENDPOINT);
  return (await readAnswer(answer)) as Record<string, UploadRules>;
}

type Uploads = {
  files: readonly File[];
  input?: unknown;
  onProgress?: (percent: number) => void;
};

const FILES_AT_A_TIME = 3; // leaves the browser connections for everything else

/** Each file goes its own way: one that is refused or cut off leaves the others alone. */
export async function uploadFiles(route: string, { files, input, onProgress }: Uploads) {
  const outcomes: (UploadedFile | FailedUpload)[] = [];
  const sent = files.map(() => 0);
  const total = files.reduce((bytes, file) => bytes + file.size, 0);
  const waiting = files.entries();

  async function uploadNext() {
    for (const [index, file] of waiting) {
      const onSent = (bytes: number) => {
        sent[index] = bytes;
        onProgress?.(Math.floor((100 * sent.reduce((sum, part) => sum + part, 0)) / total));
      };
      try {
        outcomes[index] = { file, ...(await uploadFile(route, { file, input, onSent })) };
      } catch (error) {
        outcomes[index] = { file, error: toUploadError(error) };
        if (file.size > 0) onSent(file.size);
      }
    }
  }
  await Promise.all(Array.from({ length: FILES_AT_A_TIME }, uploadNext));

  return {
    uploaded: outcomes.filter((outcome) => 'key' in outcome),
    failed: outcomes.filter((outcome) => 'error' in outcome),
  };
}

type Upload = { file: File; input: unknown; onSent: (bytes: number) => void };

/** Where files were on their way to when something broke. Sent there again, none is stored twice. */
const interrupted = new WeakMap<File, { purpose: string; url: string }>();

async function uploadFile(route: string, { file, input, onSent }: Upload) {
  const purpose = JSON.stringify([route, input]);
  const earlier = interrupted.get(file);
  interrupted.delete(file);

  async function send(url: string) {
    try {
      return await transfer(url, file, onSent);
    } catch (error) {
      if (!hasAddressEnded(error)) interrupted.set(file, { purpose, url });
      throw error;
    }
  }
  if (earlier?.purpose === purpose) {
    try {
      return await send(earlier.url);
    } catch (error) {
      if (!hasAddressEnded(error)) throw error;
    }
  }
  return send(await announce(route, file, input));
}

const hasAddressEnded = (error: unknown) => error instanceof UploadError && error.code === 'FORBIDDEN';

/** Tells the backend what is coming, and learns where it goes. */
async function announce(route: string, file: File, input: unknown) {
  const { name, size, type } = file;
  if (size === 0) throw new UploadError('TOO_SMALL', 'The file is empty');
  await passWriteCheck();
  const url = `${UPLOAD_ENDPOINT}?route=${encodeURIComponent(route)}`;
  const answer = await uploadFetch(url, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ files: [{ name, size, type }], input }),
  }).catch((error: unknown) => {
    throw noAnswer(url, error);
  });
  const [place] = (await readAnswer(answer)) as [{ url: string }];
  return place.url;
}

const SILENCE_MS = 120_000; // a connection can end without a word

/** Not `fetch`, which does not tell how much has been sent. */
function transfer(url: string, file: File, onSent: (bytes: number) => void) {
  const request = new XMLHttpRequest();
  let silence: ReturnType<typeof setTimeout>;
  return new Promise<Omit<UploadedFile, 'file'>>((resolve, reject) => {
    function awaitSign() {
      clearTimeout(silence);
      silence = setTimeout(() => {
        request.abort();
        reject(noAnswer(url));
      }, SILENCE_MS);
    }
    awaitSign();
    request.upload.addEventListener('progress', ({ loaded }) => {
      awaitSign();
      onSent(Math.min(loaded, file.size));
    });
    request.addEventListener('error', () => reject(noAnswer(url)));
    request.addEventListener('load', () => {
      const answer = new Response(request.responseText, { status: request.status });
      readAnswer(answer).then((stored) => resolve(stored as UploadedFile), reject);
    });
    request.open('PUT', url);
    request.setRequestHeader('content-type', file.type);
    request.send(file);
  }).finally(() => clearTimeout(silence));
}

function noAnswer(url: string, cause?: unknown) {
  return new UploadError('INTERNAL_CLIENT_ERROR', 'The upload failed', { cause: new FetchError(url, cause) });
}

function toUploadError(error: unknown) {
  return error instanceof UploadError
    ? error
    : new UploadError('INTERNAL_CLIENT_ERROR', 'The upload failed', { cause: error });
}

async function readAnswer(answer: Response): Promise<unknown> {
  const body: unknown = await answer.json().catch(() => null);
  if (answer.ok && body !== null) return body;
  const { code = 'INTERNAL_SERVER_ERROR', message = `HTTP ${answer.status}` } = (body ??
    {}) as Partial<UploadError>;
  throw new UploadError(code, message);
}
