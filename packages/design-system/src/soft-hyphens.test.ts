/*
 * Runs German titles through `withSoftHyphens` and checks where it sets its marks. Each row is the
 * expected result, written with `-` for a soft hyphen; the input is the same row without them.
 */
import { expect, test } from 'vitest';

import { withSoftHyphens } from './soft-hyphens';

test.each([
  ['Verhältnis-mäßig-keit'],
  ['Verpflichtungs-klage'],
  ['Bundes-verfassungs-gericht'],
  ['Leistungs-störungs-recht und Kauf'],
  ['Gesell-schafts-recht'],
  ['Wein-versteigerung'],
  ['Erlaubnis-tatbestands-irrtum'],
  ['Pensions-kasse'],
  ['Rücktritts-gründe'],
  ['Medien-unternehmen'],
  ['Defini-tionen'],
  ['Öffent-liches Recht'],
  ['Unbegründetheit'],
  ['Million-schaden'],
  ['Verordnung'], // three letters are too few to stand alone
  ['Vertrag'],
])('%s breaks where its parts join', (broken) => {
  expect(withSoftHyphens(broken.replaceAll('-', '')).replaceAll('\u00AD', '-')).toBe(broken);
});
