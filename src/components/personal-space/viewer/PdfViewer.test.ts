import { expect, test } from 'vitest';

import { getPdfPageWidth } from './PdfViewer';

test.each([
  ['fills a phone up to its narrow edges', 600, 1, 584],
  ['keeps wider edges elsewhere, which do not grow', 1000, 1.5, 1452],
  ['never vanishes', 10, 0.5, 1],
])('a page %s', (_rule, viewWidth, zoom, width) => expect(getPdfPageWidth(viewWidth, zoom)).toBe(width));
