/*
 * Checks how picked contents are named, summed up, grouped and searched. The cases list only the
 * fields that matter, and `itemOf` turns them into full picker items. Expected texts are compared
 * whole, so a change of wording in the kind texts shows up here.
 */
import { expect, test } from 'vitest';

import {
  buildContentGroupTree,
  contentKindsSummary,
  contentPackageName,
  contentSelectionSummary,
  filterContentItems,
} from './contentSelection';
import { itemOf } from './pickerItems.testing';

const civil = { legalAreaId: 'bgb', legalArea: 'BGB AT' };
const rights = { legalAreaId: 'verf', legalArea: 'Verfassungsrecht', topicId: 'gr', topic: 'Grundrechte' };
const year = (name: string) => ({ kind: 'recentRuling', legalAreaId: name, legalArea: name }) as const;
const method = (id: string) => ({ kind: 'methodSchool', legalAreaId: id, legalArea: id }) as const;
const set = { kind: 'set', title: 'Strafrecht AT' } as const;

// A row without a kind is named as a case. The rows run through the fallbacks, from a shared topic
// over a shared area and a count of areas down to the bare word.
test.each([
  ['Veltrana-Inhalte', []],
  ['Strafrecht AT', [set]],
  ['Karteikarten-Sets', [set, set]],
  ['Fälle · Grundrechte', [rights, rights, rights]],
  ['Inhalte · Grundrechte', [rights, rights, { ...rights, kind: 'article' as const }]],
  ['Fälle · Verfassungsrecht', [rights, { ...rights, topicId: 'staat', topic: 'Staatsorganisation' }]],
  ['Fälle aus 3 Rechtsgebieten', [civil, rights, { legalAreaId: 'stgb' }]],
  ['Urteile aus 2 Jahren', [year('2024'), year('2023')]],
  ['Urteile · 2024', [year('2024'), year('2024')]],
  ['Methodenschule aus 2 Bereichen', [method('a'), method('b')]],
  ['Inhalte', [civil, year('2024')]],
  ['Inhalte', [civil, set]],
  ['Inhalte aus 2 Rechtsgebieten', [civil, rights, set]],
  ['Urteile', [{ kind: 'recentRuling' as const }]],
])('names a package "%s"', (name, contents) => {
  expect(contentPackageName(contents.map(itemOf))).toBe(name);
});

test('adds up what is picked', () => {
  expect(contentSelectionSummary([])).toBe('0 Inhalte · 0 min');
  // 45 + 15 + 15 = 75 minutes, hence 1 h 15. One estimate among the three is enough for the "≈".
  const minutes = [45, 15, 15].map((value) => itemOf({ minutes: value, estimated: value === 45 }));
  expect(contentSelectionSummary(minutes)).toBe('3 Inhalte · ≈ 1 h 15');
  // 'test' is not a kind of the picker and goes uncounted; the order is that of the picker, not of
  // the list.
  const kinds = ['recentRuling', 'case', 'test', 'case', 'article'].map((kind) => ({ kind }));
  expect(contentKindsSummary(kinds)).toBe('2 Fälle · 1 Artikel · 1 Urteil');
});

test('sorts groups by rank, then by name, and their topics by name', () => {
  const tree = buildContentGroupTree(
    [
      { legalAreaId: 'z', legalArea: 'Zuletzt' },
      { legalAreaId: 'ö', legalArea: 'Öffentliches Recht', topicId: 't2', topic: 'Verwaltung' },
      { legalAreaId: 'ö', legalArea: 'Öffentliches Recht', topicId: 't1', topic: 'Ämter' },
      { legalAreaId: 'r', legalArea: 'Zuerst', groupRank: 1 },
      { legalAreaId: '' },
    ].map(itemOf),
  );
  // Rank 1 puts 'Zuerst' ahead of names that sort before it. Ö and Ä are placed as in German,
  // where a plain comparison of characters would put them after Z. The item with an empty area
  // forms no group.
  expect(tree.map(({ count, name, topics }) => [name, count, topics.map((topic) => topic.name)])).toEqual([
    ['Zuerst', 1, []],
    ['Öffentliches Recht', 2, ['Ämter', 'Verwaltung']],
    ['Zuletzt', 1, []],
  ]);
});

test('a search finds titles and topics, whatever their case', () => {
  const items = [itemOf({ title: 'Grundlagen' }), itemOf(rights), itemOf(civil)];
  // Finds 'Grundlagen' by its title and 'Grundrechte' by its topic, once the blanks are trimmed.
  expect(filterContentItems(items, { search: '  GRUND ' })).toEqual(items.slice(0, 2));
  expect(filterContentItems(items, { search: '', legalAreaId: 'verf' })).toEqual([items[1]]);
});
