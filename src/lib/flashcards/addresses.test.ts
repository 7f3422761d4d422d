import { expect, test } from 'vitest';

import { normalizeImageUrl, normalizeLinkUrl } from './addresses';

test.each([
  [' dejure.org ', 'https://dejure.org'],
  ['beispiel.de:8080/a b', 'https://beispiel.de:8080/a b'],
  ['http://beispiel.de./', 'http://beispiel.de./'],
  ['mailto:lena@beispiel.de', 'mailto:lena@beispiel.de'],
  ['mailto:2lena@beispiel.de', 'mailto:2lena@beispiel.de'],
  ['mailto:@beispiel.de', undefined],
  ['mailto:%', undefined],
  ['localhost:3000', undefined],
  ['beispiel', undefined],
  ['ftp://beispiel.de', undefined],
  ['javascript:alert(1)//beispiel.de', undefined],
  ['https://', undefined],
  ['', undefined],
])('the link address "%s" is read as %s', (input, address) => {
  expect(normalizeLinkUrl(input)).toBe(address);
});

test('a picture has a web address', () => {
  expect(normalizeImageUrl('bild.beispiel.de/a.png')).toBe('https://bild.beispiel.de/a.png');
  expect(normalizeImageUrl('mailto:lena@beispiel.de')).toBeUndefined();
  expect(normalizeImageUrl('data:image/png;base64,AAAA')).toBeUndefined();
});
