import { CustomAlertDialog } from '@veltrana/design-system/custom-alert-dialog';

import { useSetCaseProgress } from '@/lib/cases/CaseProgressSource';
import { showErrorToast } from '@/lib/errorHandling/toast';

type SkipSolutionDialogProps = {
  caseId: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
  onSkipped: () => void;
};

export function SkipSolutionDialog({ caseId, onSkipped, ...openState }: SkipSolutionDialogProps) {
  const { mutateAsync: setProgress } = useSetCaseProgress();

  async function skip() {
    try {
      await setProgress({ caseId, progressState: 'completed-solution-skipped' });
      onSkipped();
    } catch (error) {
      showErrorToast(error, { fallbackTitle: 'Die Lösung konnte nicht übersprungen werden' });
    }
  }

  return (
    <CustomAlertDialog
      {...openState}
      size="md"
      title="Lösung überspringen?"
      description="Bist du sicher, dass du keine eigene Lösung schreiben und stattdessen direkt zur Musterlösung springen möchtest?"
      cancelText="Nein, zurück zur Lösung"
      actions={[{ label: 'Ja, Lösung überspringen', onClick: skip }]}
    />
  );
}
