import { useState } from 'react';

import { toLernpfadDraft } from '@/lib/planner/picker/learningPathOptions';

import { useOpeningCount, useSubmission } from '../frame/useOpening';
import type { PackagePickerDialogProps } from './ContentPickerDialog';
import { LernpfadPicker, type PickedPath } from './LernpfadPicker';
import { PickerDialog } from './PickerDialog';

/** Makes a learning path a package, without the lessons that somebody doesn't need. */
export function LernpfadPickerDialog(props: PackagePickerDialogProps) {
  return <OneLernpfadPickerDialog key={useOpeningCount(props.open)} {...props} />;
}

function OneLernpfadPickerDialog({ open, onOpenChange, onSubmit, ...picker }: PackagePickerDialogProps) {
  const [picked, setPicked] = useState<PickedPath | null>(null);
  const close = () => onOpenChange(false);
  const { isSubmitting, submit } = useSubmission(open, close);

  return (
    <PickerDialog
      open={open}
      title="Lernpfad"
      subtitle="Wähle einen Lernpfad. Lektionen, die du nicht brauchst, kannst du abwählen."
      confirmDiscard={picked !== null}
      onClose={close}
    >
      <LernpfadPicker
        {...picker}
        picked={picked}
        onPick={setPicked}
        submitting={isSubmitting}
        onSubmit={(path, items) => void submit(() => onSubmit(toLernpfadDraft(path, items)))}
      />
    </PickerDialog>
  );
}
