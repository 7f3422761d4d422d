/*
 * Asks for confirmation before an account is emptied and filled with demo data, then stays open as
 * the view of that run. It keeps no state: the parent passes in whether a run is on, how it failed
 * and whether the dialog is open, and learns of clicks through callbacks. The progress line is
 * exported as well, so it can be shown without the dialog.
 */
import {
  AlertDialog,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogFooter,
  AlertDialogIntro,
} from '@veltrana/design-system/alert-dialog';
import { Button } from '@veltrana/design-system/button';
import { Spinner } from '@veltrana/design-system/spinner';
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';

import { Notice } from '@/components/page/Notice';

type DemoSeedDialogProps = {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** Whether it is known how the last run ended. */
  isReady: boolean;
  /**
   * Locks the dialog for the length of the run: it can't be closed or cancelled, and the confirm
   * button shows as loading.
   */
  isRunning: boolean;
  /**
   * Text for the notice; as long as it is set, the confirm button offers another try.
   */
  failure?: string;
  onConfirm: () => void;
};

export function DemoSeedDialog({
  open,
  onOpenChange,
  isReady,
  isRunning,
  failure,
  onConfirm,
}: DemoSeedDialogProps) {
  // Requests to open or close are dropped during a run, so the Escape key can't hide it; the
  // parent can still change open directly.
  return (
    <AlertDialog open={open} onOpenChange={(isOpen) => !isRunning && onOpenChange(isOpen)}>
      <AlertDialogContent
        size="md"
        onOpenAutoFocus={(event) => {
          // Stops the dialog from moving the focus on opening where touch is the only input.
          if (isTouchWithoutKeyboard()) event.preventDefault();
        }}
      >
        <AlertDialogIntro title="Account seeden?">
          Dein Account wird geleert und mit Demo-Daten neu gefüllt. Die E-Mail-Adresse für die Anmeldung, der
          Benutzername, der Anzeigename, das Passwort und die Rollen bleiben, wie sie sind.
        </AlertDialogIntro>
        {failure && (
          <div className="px-6">
            <Notice variant="scarlet" title="Demo-Daten nicht erstellt">
              {failure}
            </Notice>
          </div>
        )}
        <DemoSeedProgress isRunning={isRunning} className="px-6" />
        <AlertDialogFooter>
          <AlertDialogCancel disabled={isRunning}>Abbrechen</AlertDialogCancel>
          <Button
            type="button"
            variant="destructive"
            loading={isRunning}
            disabled={!isReady}
            onClick={onConfirm}
          >
            {failure ? 'Erneut versuchen' : 'Leeren und neu seeden'}
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}

type DemoSeedProgressProps = { isRunning: boolean; className?: string };

/** Always there, as screen readers only follow a region that they know before it speaks. */
export function DemoSeedProgress({ isRunning, className }: DemoSeedProgressProps) {
  // The outer element stays mounted and only its content comes and goes. The spinner is hidden
  // from screen readers, so the sentence beside it is what they announce.
  return (
    <div role="status" aria-live="polite" className="contents">
      {isRunning && (
        <div className={className}>
          <p className="type-meta flex items-center gap-2">
            <Spinner role="presentation" aria-label={undefined} aria-hidden />
            Account wird geleert und neu gefüllt …
          </p>
        </div>
      )}
    </div>
  );
}
