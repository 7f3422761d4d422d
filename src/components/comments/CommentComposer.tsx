import { Button } from '@veltrana/design-system/button';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';
import { countRichtextLength } from '@veltrana/rich-text/richtext-validator';
import { findTextFault } from '@veltrana/shared/postedText';
import { useEffect, useRef, useState } from 'react';

import { RichtextEditor } from '@/components/content/rich-text/RichtextEditor';
import { useUnsavedText } from '@/hooks/useUnsavedText';
import { toast } from '@/lib/errorHandling/toast';
import { askToReplace } from '@/lib/mayReplaceSaved';
import { readPostedText } from '@/lib/replies';

type CommentComposerProps = {
  ariaLabel: string;
  placeholder: string;
  submitLabel: string;
  /** Of the element, for those who lead here. */
  id?: string;
  tools?: 'comment' | 'forum';
  /** The post that it changes, and what that says on the page. */
  postId?: string;
  initialContent?: string;
  autoFocus?: boolean;
  clearOnSuccess: boolean;
  /** The same text is on its way already, from before the composer was closed. */
  isSubmitting?: boolean;
  /** Rejects when it failed; by then somebody has told why. */
  onSubmit: (html: string) => Promise<unknown>;
  onCancel?: () => void;
  /** Where unfinished text waits for its author. */
  draftPlace: string;
  /** What was pressed for it. Gets the focus when the composer goes. */
  returnFocusTo?: HTMLElement | null;
};

/** Writes what others will read, or changes it. The text leaves it by a successful post or "Abbrechen" only. */
export function CommentComposer({
  ariaLabel,
  placeholder,
  submitLabel,
  id,
  tools = 'comment',
  postId,
  initialContent = '',
  autoFocus = false,
  clearOnSuccess,
  isSubmitting = false,
  onSubmit,
  onCancel,
  draftPlace,
  returnFocusTo,
}: CommentComposerProps) {
  const draft = useUnsavedText(draftPlace, initialContent, { isNothing });
  const [postCount, setPostCount] = useState(0);
  const isBusy = isSubmitting || draft.isSaving;
  const isEmpty = isNothing(draft.text);
  useReturnFocus(returnFocusTo);
  const ref = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (returnFocusTo) bringIntoSight(ref.current); // it may open below a long thread
  }, [returnFocusTo]);
  const followedPost = useRef(0);
  useEffect(() => {
    if (isBusy || followedPost.current === postCount || !ref.current) return;
    followedPost.current = postCount;
    goOnWriting(ref.current);
  }, [postCount, isBusy]);

  async function submit() {
    if (isEmpty || isBusy) return;
    const fault = findTextFault(draft.text);
    if (fault) return void toast.error(fault.title, { description: fault.text });
    if (!(await draft.save(replacePosted)) || !clearOnSuccess) return;
    draft.drop();
    setPostCount(postCount + 1);
  }

  async function replacePosted(html: string) {
    const posted = (postId && (await readPostedText(postId))) || initialContent;
    return (draft.isKnown(posted) || (await askToReplace('Dein Beitrag'))) && onSubmit(html);
  }

  function cancel() {
    draft.drop();
    onCancel?.();
  }

  return (
    <div ref={ref} id={id} className="flex flex-col gap-3 print:hidden">
      <RichtextEditor
        key={draft.arrival}
        tools={tools}
        ariaLabel={ariaLabel}
        placeholder={placeholder}
        content={draft.text}
        autoFocus={autoFocus}
        disabled={isBusy}
        minHeightClassName={tools === 'comment' ? 'min-h-20' : undefined}
        scrollingContent
        onUpdate={draft.write}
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

/** Blanks and an empty list are nothing to post. */
const isNothing = (html: string) => countRichtextLength(html) === 0;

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
