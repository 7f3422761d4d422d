import { isPlatformLernpaket } from '@veltrana/shared/planner/drafts';
import type { ContentItem, LernpaketDraft } from '@veltrana/shared/planner/records';

import { useContentPickerItems } from './usePickerItems';

/** Tells which picked contents are gone: editors take them back, and people throw their sets away. */
export function useLostContents() {
  const { contentById, items, status } = useContentPickerItems();
  const sets = new Set(items.flatMap(({ id, kind }) => (kind === 'set' ? id : [])));

  return (draft: LernpaketDraft): ContentItem[] => {
    if (!isPlatformLernpaket(draft)) return [];
    return draft.items.filter(({ contentId, kind }) => {
      if (kind === 'test' || status[kind].hasError || status[kind].isPending) return false;
      return kind === 'set' ? !sets.has(contentId) : !contentById.has(contentId);
    });
  };
}
