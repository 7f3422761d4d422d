/*
 * Checks the upload rule, built from the shared image extensions and types, with sizes around its
 * limits and with names and types it has to refuse.
 */
import { IMAGE_FILE_EXTENSIONS, IMAGE_MIME_TYPES } from '@veltrana/shared/images';
import { expect, test } from 'vitest';

import { buildUploadFileFactsRule } from './uploadFile';

const rule = buildUploadFileFactsRule(IMAGE_FILE_EXTENSIONS, IMAGE_MIME_TYPES);

// The sizes rest on a configured limit of 10 MB, which is 10,000,000 bytes. Each refused row
// breaks one condition.
test.each([
  ['a photo', 'ich.jpeg', 'image/jpeg', 4_000_000, true],
  ['capitals', 'DSC_0042.JPG', 'image/jpeg', 4_000_000, true],
  ['the largest file', 'ich.png', 'image/png', 10_000_000, true],
  ['one byte more', 'ich.png', 'image/png', 10_000_001, false],
  ['an empty file', 'ich.png', 'image/png', 0, false],
  ['no extension', 'ich', 'image/png', 1, false],
  ['another kind behind the name of a picture', 'ich.png', 'image/gif', 1, false],
])('%s: %s, %s, %i bytes, is accepted: %s', (_case, filename, contentType, fileSizeInBytes, isAccepted) => {
  expect(rule.safeParse({ filename, contentType, fileSizeInBytes }).success).toBe(isAccepted);
});
