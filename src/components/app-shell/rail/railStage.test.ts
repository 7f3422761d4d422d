import { expect, test } from 'vitest';

import { chooseAppRailStage } from './railStage';

const metrics = {
  top: 72,
  topWithoutLogo: 16,
  bottom: 16,
  labelPitch: 60,
  iconPitch: 40,
  gap: 4,
  footer: 130,
  user: 48,
};

// Eight main entries and one extra. Labelled they take 606 px with the footer, as icons 446, and 64 are never used.
test.each([
  ['everything fits', 726, 'full', 8],
  ['the logo goes first', 725, 'labels', 8],
  ['then the labels', 669, 'icons', 8],
  ['then the footer, whose entry joins the others', 509, 'compact', 9],
  ['one row short: the last one holds "Mehr", two entries move into it', 467, 'compact', 7],
  ['however low the window, one entry stays', 90, 'compact', 1],
])('%s', (_rule, height, stage, visibleCount) => {
  expect(chooseAppRailStage(height, metrics, 8, 1)).toEqual({ stage, visibleCount });
});
