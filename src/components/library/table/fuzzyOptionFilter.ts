import type { ComboboxOption } from '@veltrana/design-system/combobox';
import Fuse from 'fuse.js';

/** Finds "Anfechtung" also for "anfectung", the best match first. */
export function fuzzyOptionFilter(options: readonly ComboboxOption[], query: string) {
  return new Fuse(options, { keys: ['label'], threshold: 0.5 }).search(query).map(({ item }) => item);
}
