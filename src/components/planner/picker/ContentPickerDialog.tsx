import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { useState } from 'react';

import { contentPackageName } from '@/lib/planner/picker/contentSelection';
import { type ContentPickerItem, toLernpaketDraftItem } from '@/lib/planner/picker/pickerItems';

import { useOpeningCount, useSubmission } from '../frame/useOpening';
import { ContentPicker } from './ContentPicker';
import { PickerDialog } from './PickerDialog';

export type PackagePickerDialogProps = {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** Contents that the goal has already. */
  existingContentIds: readonly string[];
  /** Those of them that are skipped. */
  deselectedContentIds?: readonly string[];
  /** Answers whether the package was taken: only then the dialog closes. */
  onSubmit: (draft: LernpaketDraft) => Promise<boolean> | boolean;
  submitLabel?: string;
};

/** Puts a package together from single contents of the library and one's own flashcard sets. */
export function ContentPickerDialog(props: PackagePickerDialogProps) {
  return <OneContentPickerDialog key={useOpeningCount(props.open)} {...props} />;
}

function OneContentPickerDialog({ open, onOpenChange, onSubmit, ...picker }: PackagePickerDialogProps) {
  const [selected, setSelected] = useState<readonly ContentPickerItem[]>([]);
  const close = () => onOpenChange(false);
  const { isSubmitting, submit } = useSubmission(open, close);

  return (
    <PickerDialog
      open={open}
      title="Einzelne Lerninhalte"
      subtitle="Wähle gezielt Inhalte aus der Bibliothek oder deine Karteikarten aus."
      confirmDiscard={selected.length > 0}
      onClose={close}
    >
      <ContentPicker
        {...picker}
        selected={selected}
        setSelected={setSelected}
        submitting={isSubmitting}
        onSubmit={(items) =>
          void submit(() =>
            onSubmit({
              art: 'inhalte',
              name: contentPackageName(items),
              items: items.map(toLernpaketDraftItem),
            }),
          )
        }
      />
    </PickerDialog>
  );
}
