import { Button } from '@veltrana/design-system/button';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';
import { countRichtextLength } from '@veltrana/rich-text/richtext-validator';
import { useEffect, useRef, useState } from 'react';

import { RichtextEditor } from '@/components/content/rich-text/RichtextEditor';
import { useDataLossProtection } from '@/hooks/useDataLossProtection';
import { postDrafts } from '@/lib/postDrafts';

type CommentComposerProps = {
  ariaLabel: string;
  placeholder: string;
  submitLabel: string;
  /** Of the element, for those who lead here. */
  id?: string;
  tools?: 'comment' | 'forum';
  /** Read once. */
  initialContent?: string;
  autoFocus?: boolean;
  clearOnSuccess: boolean;
  isSubmitting: boolean;
  /** Rejects when it failed; by then somebody has told why. */
  onSubmit: (html: string) => Promise<unknown>;
  onCancel?: () => void;
  /** Where unfinished text waits for its author while the composer is not on the screen. */
  draftPlace?: string;
  /** Gets the focus when the composer goes. */
  returnFocusTo?: HTMLElement | null;
};

/** Writes what others will read, or changes it. The text leaves it by a successful post or "Abbrechen" only. */
export function CommentComposer({
  ariaLabel,
  placeholder,
  submitLabel,
  id,
  tools = 'comment',
  initialContent = '',
  autoFocus = false,
  clearOnSuccess,
  isSubmitting,
  onSubmit,
  onCancel,
  draftPlace = '',
  returnFocusTo,
}: CommentComposerProps) {
  const [begun] = useState(() => postDrafts.read(draftPlace));
  const [html, setHtml] = useState(begun ?? initialContent);
  /** Each is a fresh editor. */
  const [generation, setGeneration] = useState(0);
  const [isOnItsWay, setIsOnItsWay] = useState(false);
  const isBusy = isSubmitting || isOnItsWay;
  const isEmpty = countRichtextLength(html) === 0; // blanks and an empty list are nothing to post
  useDataLossProtection(html !== initialContent);
  useReturnFocus(returnFocusTo);
  const ref = useRef<HTMLDivElement>(null);
  const focusedGeneration = useRef(0);
  useEffect(() => {
    if (isBusy || focusedGeneration.current === generation || !ref.current) return;
    focusedGeneration.current = generation;
    goOnWriting(ref.current);
  }, [generation, isBusy]);

  function write(written: string) {
    setHtml(written);
    if (draftPlace) postDrafts.keep(draftPlace, written);
  }

  async function submit() {
    if (isEmpty || isBusy) return;
    setIsOnItsWay(true);
    postDrafts.drop(draftPlace); // who comes back before it is posted must not post it again
    try {
      await onSubmit(html);
      if (!clearOnSuccess) return;
      setHtml('');
      setGeneration(generation + 1);
    } catch {
      write(html);
    } finally {
      setIsOnItsWay(false);
    }
  }

  function cancel() {
    postDrafts.drop(draftPlace);
    onCancel?.();
  }

  return (
    <div ref={ref} id={id} className="flex flex-col gap-3 print:hidden">
      <RichtextEditor
        key={generation}
        tools={tools}
        ariaLabel={ariaLabel}
        placeholder={placeholder}
        content={generation === 0 ? (begun ?? initialContent) : initialContent}
        autoFocus={autoFocus}
        disabled={isBusy}
        minHeightClassName={tools === 'comment' ? 'min-h-20' : undefined}
        scrollingContent
        onUpdate={write}
      />
      <div className="flex flex-wrap justify-end gap-2">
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

/** The pressed button has nothing to post any more, and would drop the focus. */
function goOnWriting(composer: HTMLElement) {
  const { activeElement, body } = document;
  const isFree = activeElement === body || composer.contains(activeElement);
  if (!isFree || isTouchWithoutKeyboard()) return;
  composer.querySelector<HTMLElement>('[contenteditable]')?.focus({ preventScroll: true });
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
