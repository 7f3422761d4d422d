/*
 * Shows a code with a button that copies it, and selects the code when copying fails. The outcome
 * is stored together with the code it belongs to; the icon, the button's text and the spoken
 * message are all derived from it.
 */
import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Check, Copy } from 'lucide-react';
import { type ComponentProps, type ReactNode, useRef, useState } from 'react';

import { copyErrorCode } from '@/lib/errorHandling/errorReference';

type ErrorCodeDisplayProps = ComponentProps<'div'> & {
  code: string;
  /**
   * Also part of the button's accessible name and of the spoken messages, one of which puts "Der"
   * before it.
   */
  label?: string;
  align?: 'center' | 'start';
  action?: ReactNode;
  /** Whether the code is on the clipboard now. */
  copyCode?: (code: string) => Promise<boolean>;
};

export function ErrorCodeDisplay({
  code,
  label = 'Fehlercode',
  align = 'center',
  action,
  copyCode = (text) => copyErrorCode(text, navigator.clipboard),
  className,
  ...props
}: ErrorCodeDisplayProps) {
  const codeRef = useRef<HTMLElement>(null);
  // Undefined means not tried yet, which is why the failure message below tests for false and not
  // just for a falsy value.
  const [lastCopy, setLastCopy] = useState<{ code: string; isCopied: boolean }>();
  const copy = lastCopy?.code === code ? lastCopy : undefined; // a new code starts afresh

  async function handleCopy() {
    // copyCode has to resolve to false on failure; a rejection would skip the selection and the
    // message.
    const isCopied = await copyCode(code);
    if (!isCopied && codeRef.current) window.getSelection()?.selectAllChildren(codeRef.current);
    // Stores the code that was clicked. If another one is shown by now, the comparison above
    // ignores this result.
    setLastCopy({ code, isCopied });
  }

  return (
    <div
      data-slot="error-reference"
      className={mergeClassNames(
        'flex flex-wrap items-center gap-x-4 gap-y-1 text-sm text-muted-foreground',
        align === 'center' && 'justify-center',
        className,
      )}
      {...props}
    >
      <p>
        {label}:{' '}
        <code ref={codeRef} className="text-foreground font-mono break-all select-all">
          {code}
        </code>
      </p>
      <Button
        type="button"
        variant="ghost"
        size="sm"
        className="-mx-3" // lines its icon up with the text above when it wraps
        aria-label={`${label} kopieren`}
        onClick={handleCopy}
      >
        {copy?.isCopied ? <Check aria-hidden /> : <Copy aria-hidden />}
        {copy?.isCopied ? 'Kopiert' : 'Kopieren'}
      </Button>
      {action}
      <span aria-live="polite" className="sr-only">
        {copy?.isCopied && `${label} kopiert`}
        {copy?.isCopied === false && `Kopieren hat nicht geklappt. Der ${label} ist markiert.`}
      </span>
    </div>
  );
}
