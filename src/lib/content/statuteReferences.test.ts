/*
 * Checks at which blanks a reference to a statute may still break. Up to 24 characters it is
 * joined throughout, as "§§ 119, 120, 123 BGB" with its 20; a longer row may break after a comma
 * before a new provision, or before words such as "und".
 */
import { expect, test } from 'vitest';

import { joinReferences, joinReferencesInHtml } from './statuteReferences';

// "_" stands for a blank at which no line ends.
test.each([
  '§_433_BGB',
  'nach §_433_Abs._1_S._2_BGB ist',
  'aus §_812_Abs._1_S._1_Alt._1_BGB.',
  '§_823_I_BGB und_Art._14_I_1_GG',
  '§§_433_ff._BGB',
  '§_312g_Abs._2_Nr._13_Hs._2_BGB',
  '§§_437_Nr._2, 323_Abs._1, 346_Abs._1_BGB',
  '§§_119,_120,_123_BGB',
  '§§_280_I,_III,_281_BGB',
  '§§_280_Abs._1,_3, 281_Abs._1_S._1_BGB',
  '§_42_Abs._1_2._Alt._VwGO',
  '§§_985, 1007, 861 und_823_BGB',
  '§§_634_Nr._2, 637_Abs._1_BGB',
  'Art._2_Abs._1 i._V._m. Art._1_Abs._1_GG',
  '§_823_Abs._2_BGB i.V.m. §_263_Abs._1_StGB',
  '§_434_Abs._2_S._1_Nr._2_BGB a._F.',
  '§_22_StGB in einem Satz mit 3 Wörtern',
  'nach Abs._2_S._1 gilt, für Satz_3 aber nicht',
  'Art._5_Abs._1_S._1_Hs._1_GG schützt',
  '§_1_ProdHaftG, §_42_VwGO, Art._6_EUV',
  'im §_5 Haus',
  'zahlt 2.400_€ an D',
])('%s', (expected) => {
  // One string serves as input and expectation: its underscores become plain blanks going in, and
  // the blanks that were joined come back as underscores.
  expect(joinReferences(expected.replaceAll('_', ' ')).replaceAll('\u00a0', '_')).toBe(expected);
});

test('leaves the code around a text as it is', () => {
  const html = '<p title="§ 1 BGB">§ 1 BGB <b>§ 2 BGB</b></p>';
  expect(joinReferencesInHtml(html)).toBe(
    '<p title="§ 1 BGB">§_1_BGB <b>§_2_BGB</b></p>'.replaceAll('_', '\u00a0'),
  );
});
