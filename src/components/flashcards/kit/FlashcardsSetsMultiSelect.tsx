import { Combobox, ComboboxTrigger } from '@veltrana/design-system/combobox';
import type { FlashcardSetRef } from '@veltrana/shared/flashcards/records';
import { FolderPlus } from 'lucide-react';
import { useState } from 'react';

import { TooltipIconButton } from '@/components/page/TooltipIconButton';
import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';

import { toggleChosen } from './toggleChosen';
import { toOption, useGetAllSetsForMultiSelectSearch } from './useMultiSelectSearch';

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
  const { flashcardsSets, setSearch, ...query } = useGetAllSetsForMultiSelectSearch({ isEnabled });
  const createTopLevelSet = useFlashcardsSetEditorStore((store) => store.createTopLevelSet);

  return (
    <div className="flex min-w-0 items-center gap-1">
      <Combobox
        multiple
        closesOnChoice={isSingle}
        label="Sets"
        phone="fullscreen"
        searchPlaceholder="Sets durchsuchen"
        emptyText={query.isError ? 'Die Sets konnten nicht geladen werden.' : 'Keine Sets gefunden.'}
        options={flashcardsSets.map(toOption)}
        selectedOptions={selectedFlashcardsSets.map(toOption)}
        value={selectedFlashcardsSets.map((set) => set.id)}
        onValueChange={(ids) =>
          toggleChosen(selectedFlashcardsSets, ids, flashcardsSets, onFlashcardsSetToggle)
        }
        loading={query.isSearching}
        hasMore={query.hasNextPage}
        onLoadMore={() => void query.fetchNextPage()}
        onSearch={(text) => {
          setIsEnabled(true);
          setSearch(text);
        }}
      >
        <ComboboxTrigger
          id={id}
          aria-label={id ? undefined : 'Sets'}
          placeholder={placeholder}
          disabled={disabled}
          className="min-w-0 flex-1"
        />
      </Combobox>
      <TooltipIconButton
        icon={<FolderPlus />}
        label="Neues Set erstellen"
        disabled={disabled}
        onClick={createTopLevelSet}
      />
    </div>
  );
}
