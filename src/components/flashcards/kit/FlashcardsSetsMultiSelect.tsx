import { ComboboxTrigger } from '@veltrana/design-system/combobox';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import type { FlashcardSetRef } from '@veltrana/shared/flashcards/records';
import { FolderPlus } from 'lucide-react';
import { useState } from 'react';

import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';

import { SearchedMultiSelect } from './SearchedMultiSelect';
import { useGetAllSetsForMultiSelectSearch } from './useMultiSelectSearch';

type FlashcardsSetsMultiSelectProps = {
  selectedFlashcardsSets: readonly FlashcardSetRef[];
  /** Gets each set that is added or removed. */
  onFlashcardsSetToggle: (set: FlashcardSetRef) => void;
  /** One is enough: the list closes with the first choice. */
  isSingle?: boolean;
  placeholder?: string;
  disabled?: boolean;
  /** For a label. */
  id?: string;
};

export function FlashcardsSetsMultiSelect({
  selectedFlashcardsSets,
  onFlashcardsSetToggle,
  isSingle = false,
  placeholder = isSingle ? 'Set auswählen' : 'Sets auswählen',
  disabled = false,
  id,
}: FlashcardsSetsMultiSelectProps) {
  const [isEnabled, setIsEnabled] = useState(false);
  const { flashcardsSets, ...search } = useGetAllSetsForMultiSelectSearch({ isEnabled });
  const createTopLevelSet = useFlashcardsSetEditorStore((store) => store.createTopLevelSet);

  return (
    <div className="flex min-w-0 items-center gap-1">
      <SearchedMultiSelect
        label="Sets"
        options={flashcardsSets}
        chosen={selectedFlashcardsSets}
        onToggle={onFlashcardsSetToggle}
        search={search}
        onSearch={() => setIsEnabled(true)}
        closesOnChoice={isSingle}
      >
        <ComboboxTrigger
          id={id}
          aria-label={id ? undefined : 'Sets'}
          placeholder={placeholder}
          disabled={disabled}
          className="min-w-0 flex-1"
        />
      </SearchedMultiSelect>
      <TooltipIconButton
        icon={<FolderPlus />}
        label="Neues Set erstellen"
        disabled={disabled}
        onClick={createTopLevelSet}
      />
    </div>
  );
}
