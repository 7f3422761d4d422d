/*
 * Asks for confirmation before a path is started and names the piece that opens afterwards. The
 * dialog keeps no open state of its own: it shows as long as piece isn't null, so the parent has
 * to clear piece to close it, after cancelling as well as after the start.
 */
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogFooter,
  AlertDialogIntro,
} from '@veltrana/design-system/alert-dialog';
import type { LearningPathContentPiece } from '@veltrana/shared/learning-paths/records';
import { Play } from 'lucide-react';

import { useLastDefined } from '@/hooks/useLastDefined';

type StartLearningPathDialogProps = {
  /** What opens then; without it there is nothing to ask. */
  piece: LearningPathContentPiece | null;
  /**
   * While true, the cancel button is disabled and other ways of closing, such as the Escape key,
   * are ignored.
   */
  isStarting: boolean;
  onCancel: () => void;
  onConfirm: () => void;
};

export function StartLearningPathDialog({
  piece,
  isStarting,
  onCancel,
  onConfirm,
}: StartLearningPathDialogProps) {
  const asked = useLastDefined(piece ?? undefined); // stays readable while the dialog fades out
  // Only closing is passed on, as onCancel; opening happens through piece alone.
  return (
    <AlertDialog open={piece !== null} onOpenChange={(isOpen) => !isOpen && !isStarting && onCancel()}>
      <AlertDialogContent>
        <AlertDialogIntro title="Lernpfad starten?">
          Du gehst Lektion für Lektion vor. Am Ende jeder Lektion prüft ein kurzer Test dein Wissen. Nach dem
          Start öffnet sich „{asked?.title}“.
        </AlertDialogIntro>
        <AlertDialogFooter>
          <AlertDialogCancel disabled={isStarting}>Abbrechen</AlertDialogCancel>
          <AlertDialogAction
            variant="brand"
            loading={isStarting}
            onClick={(event) => {
              event.preventDefault(); // it closes when the path is started
              onConfirm();
            }}
          >
            <Play aria-hidden />
            Starten und öffnen
          </AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
