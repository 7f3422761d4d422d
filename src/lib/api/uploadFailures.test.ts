import { expect, test } from 'vitest';

import { FetchError, UploadError } from '@/lib/api/uploads';

import { classifyUploadFailure } from './uploadFailures';

const lost = (cause: Error) => new UploadError('INTERNAL_CLIENT_ERROR', 'The upload failed', { cause });

test.each([
  ['a rule by its code', new UploadError('TOO_LARGE', ''), { kind: 'file-rule', rule: 'TOO_LARGE' }],
  [
    "a rule of the backend's route",
    new UploadError('BAD_REQUEST', 'Invalid config: FileSizeMismatch'),
    { kind: 'file-rule', rule: 'FileSizeMismatch' },
  ],
  ['another bad request', new UploadError('BAD_REQUEST', 'Invalid config: Foo'), { kind: 'other' }],
  ['a session that has ended', new UploadError('FORBIDDEN', ''), { kind: 'signed-out' }],
  [
    'a backend out of reach',
    lost(new FetchError('https://api.example/api/uploadthing?route=a', new TypeError('Failed to fetch'))),
    { kind: 'connection', host: 'api.example', phase: 'presign', reason: 'Failed to fetch' },
  ],
  [
    'a transfer that broke off',
    lost(new FetchError('https://files.example:8443/1')),
    { kind: 'connection', host: 'files.example:8443', phase: 'ingest', reason: 'FetchError' },
  ],
  [
    "a browser's own words",
    lost(new TypeError('Load failed')),
    { kind: 'connection', phase: 'unknown', reason: 'Load failed' },
  ],
  ['a fault of the program', lost(new TypeError('x is undefined')), { kind: 'other' }],
])('tells %s', (_case, error, failure) => expect(classifyUploadFailure(error)).toEqual(failure));
