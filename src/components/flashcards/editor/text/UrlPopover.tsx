import type { Editor } from '@tiptap/core';
import { Button } from '@veltrana/design-system/button';
import { AS_TYPED } from '@veltrana/design-system/input';
import { PopoverContent } from '@veltrana/design-system/popover';
import { TextField } from '@veltrana/design-system/TextField';
import { type FormEvent, useId, useState } from 'react';

import { EDITOR_POPOVER } from './editorAttributes';
import { returnToText } from './EditorToolbar';

type UrlPopoverProps = {
  editor: Editor;
  label: string;
  initialValue?: string;
  /** Gives the address to store, or nothing for what is none. */
  normalize: (input: string) => string | undefined;
  onSubmit: (address: string) => void;
  errorMessage: string;
  submitLabel: string;
  onRemove?: () => void;
  removeLabel?: string;
};

/** Asks for an address. It goes into a `Popover` with its anchor. */
export function UrlPopover({
  editor,
  label,
  initialValue = '',
  normalize,
  onSubmit,
  errorMessage,
  submitLabel,
  onRemove,
  removeLabel = 'Entfernen',
}: UrlPopoverProps) {
  const id = useId();
  const [address, setAddress] = useState(initialValue);
  const [isInvalid, setIsInvalid] = useState(false);

  function submit(event: FormEvent) {
    event.preventDefault();
    event.stopPropagation(); // it was opened from within another form
    const normalized = normalize(address);
    if (normalized) onSubmit(normalized);
    else setIsInvalid(true);
  }

  return (
    <PopoverContent
      {...EDITOR_POPOVER}
      align="start"
      collisionPadding={16}
      aria-label={label}
      onCloseAutoFocus={returnToText(editor)}
    >
      <form noValidate className="grid gap-3" onSubmit={submit}>
        <TextField
          id={id}
          label={label}
          placeholder="https://…"
          inputMode="url"
          enterKeyHint="done"
          {...AS_TYPED}
          autoComplete="off"
          error={isInvalid ? errorMessage : undefined}
          value={address}
          onChange={(event) => {
            setAddress(event.target.value);
            setIsInvalid(false);
          }}
        />
        <div className="flex flex-wrap justify-end gap-2">
          {onRemove && (
            <Button type="button" variant="secondary" size="sm" onClick={onRemove}>
              {removeLabel}
            </Button>
          )}
          <Button type="submit" size="sm">
            {submitLabel}
          </Button>
        </div>
      </form>
    </PopoverContent>
  );
}
