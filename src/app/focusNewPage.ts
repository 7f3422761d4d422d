import { readOnAtTitle } from '@/utils/readOnAt';

/** Goes on at the new page's title where the old page took the focus with it. */
export function focusNewPage({ fromLocation, pathChanged }: { fromLocation?: object; pathChanged: boolean }) {
  if (fromLocation && pathChanged && document.activeElement === document.body) readOnAtTitle();
}
