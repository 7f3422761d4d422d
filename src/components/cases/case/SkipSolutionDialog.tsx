import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
} from '@veltrana/design-system/alert-dialog';

import { useSetCaseProgress } from '@/lib/cases/CaseProgressSource';

type SkipSolutionDialogProps = {
  caseId: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
  onSkipped: () => void;
};

export function SkipSolutionDialog({ caseId, open, onOpenChange, onSkipped }: SkipSolutionDialogProps) {
  const { isPending, mutateAsync: setProgress } = useSetCaseProgress();

  async function skip() {
    try {
      await setProgress({ caseId, progressState: 'completed-solution-skipped' });
      onSkipped();
    } catch {
      // The step stays, and so does the way to try again.
    }
    onOpenChange(false);
  }

  return (
    <AlertDialog open={open} onOpenChange={onOpenChange}>
      <AlertDialogContent size="md">
        <AlertDialogHeader>
          <AlertDialogTitle>Lösung überspringen?</AlertDialogTitle>
          <AlertDialogDescription>
            Bist du sicher, dass du keine eigene Lösung schreiben und stattdessen direkt zur Musterlösung
            springen möchtest?
          </AlertDialogDescription>
        </AlertDialogHeader>
        <AlertDialogFooter>
          <AlertDialogCancel>Nein, zurück zur Lösung</AlertDialogCancel>
          <AlertDialogAction
            loading={isPending}
            onClick={(event) => {
              event.preventDefault(); // it closes when the answer is there
              void skip();
            }}
          >
            Ja, Lösung überspringen
          </AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
