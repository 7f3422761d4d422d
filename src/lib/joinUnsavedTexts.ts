import { unsavedTexts } from './unsavedTexts';

/** For a form whose entries lay at two places in earlier versions: adds what still waits at the other one. */
export function joinUnsavedTexts<Old>(place: string, oldPlace: string, toEntries: (old: Old) => object) {
  const old = unsavedTexts.read<Old>(oldPlace);
  if (!old) return;
  const entries = unsavedTexts.read<object>(place);
  unsavedTexts.keep(place, () => ({ ...entries, ...toEntries(old) }));
  unsavedTexts.drop(oldPlace);
}
