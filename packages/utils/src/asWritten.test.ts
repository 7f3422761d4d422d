import { expect, test } from 'vitest';

import { asWritten } from './asWritten';

test.each([
  ['the soft hyphens of a title', 'Wein\u00ADversteigerung', 'Weinversteigerung'],
  ['the split umlauts of a PDF', 'Scha\u0308den, O\u0308ffnung', 'Schäden, Öffnung'],
  [
    'the joined letters of a PDF',
    'Verp\uFB02ichtung, De\uFB01nition, o\uFB00en',
    'Verpflichtung, Definition, offen',
  ],
  ['what a keyboard writes', '§\u00A0433 II: 1½ m² – „Übung“ 👩‍⚖️', '§\u00A0433 II: 1½ m² – „Übung“ 👩‍⚖️'],
])('%s', (_what, text, expected) => {
  expect(asWritten(text)).toBe(expected);
});
