/*
 * Checks which base address the staff tool gets: a local one needs the localhost environment and a
 * known local host, by port (3040 + 10 = 3050) or by name; everything else falls back to the
 * public one.
 */
import { expect, test } from 'vitest';

import type { DeploymentEnvironment } from '@/lib/readEnvironment';

import { schaubildReviewToolUrl } from './schaubildReviewTool';

test.each<[DeploymentEnvironment, string | undefined, string]>([
  ['localhost', 'http://localhost:3040', 'http://localhost:3050'],
  ['localhost', 'https://app.veltrana.localhost', 'https://quillmere.veltrana.localhost'],
  ['localhost', 'http://localhost', 'https://quillmere.veltrana.de'],
  ['localhost', 'localhost without a scheme', 'https://quillmere.veltrana.de'],
  ['localhost', undefined, 'https://quillmere.veltrana.de'],
  ['development', 'http://localhost:3040', 'https://quillmere.veltrana.de'],
])('on %s, %s belongs to the staff tool at %s', (environment, webappUrl, tool) => {
  // The slash in the id must be encoded, or it would split the path.
  expect(schaubildReviewToolUrl('a/1', environment, webappUrl)).toBe(`${tool}/schaubilder/a%2F1`);
});
