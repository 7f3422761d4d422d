/*
 * Asks before progress is deleted, once for a case and once for a ruling. Each dialog brings its
 * own mutation and question, and ResetDialog gives both the same buttons. Whether one is open is
 * the caller's state, passed through as it comes; nothing here calls `onOpenChange` itself.
 */
import { CustomAlertDialog } from '@veltrana/design-system/custom-alert-dialog';
import type { ReactNode } from 'react';

import { useCaseProgressSource } from '@/lib/cases/CaseProgressSource';
import { useResetRulingProgress } from '@/lib/cases/mutations';
import { showErrorToast } from '@/lib/errorHandling/toast';

type OpenState = { open: boolean; onOpenChange: (open: boolean) => void };

type ResetCaseProgressDialogProps = OpenState & {
  caseId: string;
  caseTitle: string;
  /**
   * Called when the deletion has succeeded, not when it is confirmed. After a failure a toast
   * appears instead.
   */
  onReset?: () => void;
  /** Whether an own solution is lost, too. */
  withGutachten?: boolean;
};

/**
 * `withGutachten` changes only the wording of the question: the mutation gets the case id and
 * nothing else.
 */
export function ResetCaseProgressDialog({
  caseId,
  caseTitle,
  onReset,
  withGutachten = true,
  ...openState
}: ResetCaseProgressDialogProps) {
  const { mutate: reset } = useCaseProgressSource().useResetCaseProgress();

  return (
    <ResetDialog
      title="Fallfortschritt zurücksetzen?"
      onConfirm={() =>
        reset(
          { caseId },
          {
            onSuccess: () => onReset?.(),
            onError: (error) =>
              showErrorToast(error, { fallbackTitle: 'Der Fall konnte nicht zurückgesetzt werden' }),
          },
        )
      }
      {...openState}
    >
      Bist du dir sicher, dass du deine Antworten in der geführten Lösung
      {withGutachten && ' und dein Gutachten'} zu <strong>{caseTitle}</strong> löschen willst?
    </ResetDialog>
  );
}

type ResetRulingProgressDialogProps = OpenState & { recentRulingCaseId: string; title: string };

export function ResetRulingProgressDialog({
  recentRulingCaseId,
  title,
  ...openState
}: ResetRulingProgressDialogProps) {
  // While a reset is under way the confirming action is disabled, so that a second click doesn't
  // send another.
  const { isPending, mutate: reset } = useResetRulingProgress();

  return (
    <ResetDialog
      title="Lernfortschritt zurücksetzen?"
      disabled={isPending}
      onConfirm={() => reset({ recentRulingCaseId })}
      {...openState}
    >
      Möchtest du deine Antworten und deinen Fortschritt zu <strong>{title}</strong> löschen? Der Inhalt wird
      auch im Lernpfad wieder als offen angezeigt.
    </ResetDialog>
  );
}

type ResetDialogProps = OpenState & {
  title: string;
  disabled?: boolean;
  onConfirm: () => void;
  children: ReactNode;
};

/**
 * The children become the description, so a question can hold markup such as the bold title.
 */
function ResetDialog({ title, disabled, onConfirm, children, ...openState }: ResetDialogProps) {
  return (
    <CustomAlertDialog
      {...openState}
      title={title}
      description={children}
      cancelText="Nein, behalten"
      actions={[{ label: 'Ja, zurücksetzen', variant: 'destructive', disabled, onClick: onConfirm }]}
    />
  );
}
