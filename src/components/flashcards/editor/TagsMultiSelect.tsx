import { Combobox, ComboboxTrigger } from '@veltrana/design-system/combobox';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { useState } from 'react';

import { toggleChosen } from '../kit/toggleChosen';
import { toOption, useGetAllTagsForMultiSelectSearch } from '../kit/useMultiSelectSearch';

type TagsMultiSelectProps = {
  selectedTags: readonly FlashcardTagRef[];
  /** Gets each tag that is added or removed. */
  onTagToggle: (tag: FlashcardTagRef) => void;
  disabled?: boolean;
  /** For a label. */
  id?: string;
};

export function TagsMultiSelect({ selectedTags, onTagToggle, disabled, id }: TagsMultiSelectProps) {
  const [isEnabled, setIsEnabled] = useState(false);
  const { setSearch, tags, ...query } = useGetAllTagsForMultiSelectSearch({ isEnabled });

  return (
    <Combobox
      multiple
      label="Tags"
      phone="fullscreen"
      searchPlaceholder="Tags durchsuchen"
      emptyText={query.isError ? 'Die Tags konnten nicht geladen werden.' : 'Keine Tags gefunden.'}
      options={tags.map(toOption)}
      selectedOptions={selectedTags.map(toOption)}
      value={selectedTags.map((tag) => tag.id)}
      onValueChange={(ids) => toggleChosen(selectedTags, ids, tags, onTagToggle)}
      loading={query.isSearching}
      hasMore={query.hasNextPage}
      onLoadMore={() => void query.fetchNextPage()}
      onSearch={(text) => {
        setIsEnabled(true);
        setSearch(text);
      }}
    >
      <ComboboxTrigger id={id} placeholder="Tags auswählen" disabled={disabled} />
    </Combobox>
  );
}
