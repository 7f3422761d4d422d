import { expect, test } from 'vitest';

import { slugifyGerman, uniqueSlug } from './mainCategory';

test.each([
  ['Öffentliches Baurecht', 'oeffentliches-baurecht'],
  [' Schuldrecht AT ', 'schuldrecht-at'],
  ['Maßnahmen & Café – §§ 1, 2', 'massnahmen-cafe-1-2'],
  ['§ …', ''],
])('the slug of "%s" is "%s"', (name, slug) => {
  expect(slugifyGerman(name)).toBe(slug);
});

test('a slug that is taken, or a name without letters, falls back on the id', () => {
  const taken = new Set<string>();
  const slugs = [
    ['Besitz', '11111111-a'],
    ['Besitz', '22222222-b'],
    ['§', '33333333-c'],
  ].map(([name = '', id = '']) => uniqueSlug(name, id, taken));
  expect(slugs).toEqual(['besitz', 'besitz-22222222', '33333333']);
});
