import { expect, test } from 'vitest';

import { uuidFromKey } from './uuid.utils';

// The long keys end just below, on and above the digest's block boundary.
test.each([
  ['', '1b4db7eb-4057-5ddf-91e0-36dec72071f5'],
  ['https://example.com/', 'dd2c1780-811a-5296-81c5-178a0ef488bc'],
  ['Größe – Übung 😀', '3cfc1f21-0459-502c-a899-8a4f9d6e0a01'],
  ['x'.repeat(39), 'f4eaee1e-e483-528b-88bd-6b8932ab6e2b'],
  ['x'.repeat(40), 'f562c38a-a8fe-5cdd-b523-6f30cfb54847'],
  ['x'.repeat(200), 'cd3580b9-d244-586a-8077-74317319b48d'],
])('the URL-namespace UUID of "%s"', (key, uuid) => {
  expect(uuidFromKey(key)).toBe(uuid);
});
