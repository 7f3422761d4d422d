import { Button } from '@veltrana/design-system/button';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import { useEffect, useRef, useState } from 'react';

import { RichtextEditor } from '@/components/content/RichtextEditor';
import { useDataLossProtection } from '@/hooks/useDataLossProtection';
import { answerDrafts } from '@/lib/forum/answerDrafts';

type ForumComposerProps = {
  ariaLabel: string;
  placeholder: string;
  submitLabel: string;
  /** Of the element, for those who lead here. */
  id?: string;
  initialValue?: string;
  autoFocus?: boolean;
  clearAfterSubmit?: boolean;
  isPending: boolean;
  /** Rejects when it failed; by then somebody has told why. */
  onSubmit: (html: string) => Promise<unknown>;
  onCancel?: () => void;
  /** Where unfinished text waits for its author while the composer is not on the screen. */
  draftPlace?: string;
  /** Gets the focus when the composer goes. */
  returnFocusTo?: HTMLElement | null;
};

/** Writes answers, replies and what becomes of them. The text leaves it by a successful post or "Abbrechen" only. */
export function ForumComposer({
  ariaLabel,
  placeholder,
  submitLabel,
  id,
  initialValue = '',
  autoFocus = false,
  clearAfterSubmit = false,
  isPending,
  onSubmit,
  onCancel,
  draftPlace = '',
  returnFocusTo,
}: ForumComposerProps) {
  const [begun] = useState(() => answerDrafts.read(draftPlace));
  const [html, setHtml] = useState(begun ?? initialValue);
  /** Each is a fresh editor. */
  const [generation, setGeneration] = useState(0);
  const [isSubmitting, setIsSubmitting] = useState(false);
  const isBusy = isPending || isSubmitting;
  const isEmpty = html.trim() === '';
  useDataLossProtection(html !== initialValue);
  useReturnFocus(returnFocusTo);

  function write(written: string) {
    setHtml(written);
    if (draftPlace) answerDrafts.keep(draftPlace, written);
  }

  async function submit() {
    if (isEmpty || isBusy) return;
    setIsSubmitting(true);
    answerDrafts.drop(draftPlace); // who comes back before it is posted must not post it again
    try {
      await onSubmit(html);
      if (!clearAfterSubmit) return;
      setHtml('');
      setGeneration(generation + 1);
    } catch {
      write(html);
    } finally {
      setIsSubmitting(false);
    }
  }

  function cancel() {
    answerDrafts.drop(draftPlace);
    onCancel?.();
  }

  return (
    <div id={id} className="flex flex-col gap-3">
      <RichtextEditor
        key={generation}
        tools="forum"
        ariaLabel={ariaLabel}
        placeholder={placeholder}
        content={generation === 0 ? (begun ?? initialValue) : initialValue}
        autoFocus={autoFocus}
        disabled={isBusy}
        scrollingContent
        onUpdate={write}
      />
      <div className="flex justify-end gap-2">
        {onCancel && (
          <Button type="button" variant="subtle" size="sm" disabled={isBusy} onClick={cancel}>
            Abbrechen
          </Button>
        )}
        <Button type="button" size="sm" disabled={isEmpty} loading={isBusy} onClick={() => void submit()}>
          {submitLabel}
        </Button>
      </div>
    </div>
  );
}

function useReturnFocus(element: HTMLElement | null | undefined) {
  const latest = useRef(element);
  useEffect(() => {
    latest.current = element;
  });
  useEffect(
    () => () => {
      if (latest.current) focusIfFree(latest.current);
    },
    [],
  );
}
