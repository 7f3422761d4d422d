import { expect, test } from 'vitest';

import { fileMatchesAccept, formatFileSize } from './chosenFile';

test.each([
  ['Jura.APKG', '', '.apkg', true],
  ['.apkg', '', '.apkg', false],
  ['Jura.zip', 'application/zip', '.apkg', false],
  ['Bild', 'image/png', ' .pdf , image/*', true],
  ['Bild.svg', 'image/svg+xml', 'image/png', false],
  ['Jura.zip', '', ' , ', true],
])('"%s" of type "%s" against "%s": %s', (name, type, accept, matches) => {
  expect(fileMatchesAccept({ name, type }, accept)).toBe(matches);
});

test.each([
  [0, '0 Bytes'],
  [1, '1 Byte'],
  [1023, '1023 Bytes'],
  [1024, '1 KB'],
  [1.5 * 1024 ** 2, '1,5 MB'],
  [2048 * 1024 ** 3, '2.048 GB'],
])('%i bytes are %s', (bytes, size) => expect(formatFileSize(bytes)).toBe(size));
