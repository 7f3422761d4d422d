/*
 * Closes a package form with a line on what will come of it, a way out and the submit button.
 */
import { Button } from '@veltrana/design-system/button';
import { Plus } from 'lucide-react';
import type { ReactNode } from 'react';

type PackageFormFooterProps = {
  /** What will come of the form. */
  children: ReactNode;
  onCancel: () => void;
  pending?: boolean;
  submitLabel?: string;
};

/**
 * Has to stand inside the form, as its submit button names no handler and relies on the form's
 * onSubmit. Cancelling is a plain button, so it doesn't submit. The text is a polite live region:
 * screen readers announce it when it changes.
 */
export function PackageFormFooter({
  children,
  onCancel,
  pending = false,
  submitLabel = 'Hinzufügen',
}: PackageFormFooterProps) {
  return (
    <footer className="border-subtle flex flex-wrap items-center justify-between gap-x-6 gap-y-4 border-t pt-5">
      <p aria-live="polite" className="type-meta max-w-prose min-w-0 flex-1 basis-60 tabular-nums">
        {children}
      </p>
      <div className="flex gap-2 max-sm:w-full max-sm:*:flex-1">
        <Button type="button" variant="subtle" onClick={onCancel}>
          Abbrechen
        </Button>
        <Button type="submit" loading={pending} aria-disabled={pending}>
          <Plus />
          {submitLabel}
        </Button>
      </div>
    </footer>
  );
}
