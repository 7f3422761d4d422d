/*
 * Builds picker items for tests: a counter shared by the module numbers them, and the given
 * changes override the defaults.
 */
import type { ContentPickerItem } from './pickerItems';

let count = 0;

export function itemOf(changes: Partial<ContentPickerItem> = {}): ContentPickerItem {
  count += 1;
  return {
    id: `content-${count}`,
    kind: 'case',
    title: `Fall ${count}`,
    detail: '',
    minutes: 45,
    estimated: true,
    legalAreaId: '',
    legalArea: '',
    groupRank: null,
    topicId: '',
    topic: '',
    ...changes,
  };
}
