/*
 * Lets the user pick tags from a searchable list. The selection belongs to the caller: it is
 * passed down as it is, and toggles are reported back. The only state kept here is whether the tag
 * query may run.
 */
import { ComboboxTrigger } from '@veltrana/design-system/combobox';
import type { FlashcardTagRef } from '@veltrana/shared/flashcards/records';
import { useState } from 'react';

import { SearchedMultiSelect } from '../kit/SearchedMultiSelect';
import { useGetAllTagsForMultiSelectSearch } from '../kit/useMultiSelectSearch';

type TagsMultiSelectProps = {
  selectedTags: readonly FlashcardTagRef[];
  /** Gets each tag that is added or removed. */
  onTagToggle: (tag: FlashcardTagRef) => void;
  disabled?: boolean;
  /** For a label. */
  id?: string;
};

export function TagsMultiSelect({ selectedTags, onTagToggle, disabled, id }: TagsMultiSelectProps) {
  // Off until onSearch first fires, so that showing the form alone doesn't enable the query;
  // nothing here turns it off again.
  const [isEnabled, setIsEnabled] = useState(false);
  const { tags, ...search } = useGetAllTagsForMultiSelectSearch({ isEnabled });

  return (
    <SearchedMultiSelect
      label="Tags"
      options={tags}
      chosen={selectedTags}
      onToggle={onTagToggle}
      search={search}
      onSearch={() => setIsEnabled(true)}
    >
      <ComboboxTrigger id={id} placeholder="Tags auswählen" disabled={disabled} />
    </SearchedMultiSelect>
  );
}
