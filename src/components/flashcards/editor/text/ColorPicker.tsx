/*
 * A small form for one colour, with a native colour field and a text field that share the same
 * draft. Either field writes to the draft, and nothing reaches the caller until the draft is
 * applied by button or Enter and parses as a hex colour. A draft that doesn't parse shows an
 * error, which goes with the next change.
 */
import { Button } from '@veltrana/design-system/button';
import { FieldError } from '@veltrana/design-system/field';
import { AS_TYPED, Input } from '@veltrana/design-system/input';
import { type KeyboardEvent, useId, useState } from 'react';

import { parseHexColor } from './parseHexColor';

type ColorPickerProps = {
  label: string;
  /** What is chosen now, if anything. */
  value: string;
  /**
   * Gets the result of parseHexColor, not the text as it was typed.
   */
  onApply: (color: string) => void;
  clearLabel: string;
  /**
   * Without it there is no button for clearing.
   */
  onClear?: () => void;
};

export function ColorPicker({ label, value, onApply, clearLabel, onClear }: ColorPickerProps) {
  const id = useId();
  const start = parseHexColor(value);
  // Only the first render takes the start value. A later change of value leaves the draft alone,
  // so a caller who wants a fresh draft has to mount the picker anew.
  const [text, setText] = useState(start ?? '');
  const [isInvalid, setIsInvalid] = useState(false);

  function change(written: string) {
    setText(written);
    setIsInvalid(false);
  }
  function apply() {
    const color = parseHexColor(text);
    if (color) onApply(color);
    else setIsInvalid(true);
  }
  function applyOnEnter(event: KeyboardEvent) {
    if (event.key !== 'Enter') return;
    // Otherwise Enter would also submit a form around the picker.
    event.preventDefault();
    apply();
  }

  // While the draft is half typed, the colour field falls back to the start colour and then to
  // black, since a native colour input can't show an incomplete value.
  return (
    <div role="group" aria-labelledby={`${id}-label`} className="grid gap-3">
      <span id={`${id}-label`} className="text-sm font-medium">
        {label}
      </span>
      <div className="flex gap-2">
        <input
          type="color"
          aria-label="Farbe wählen"
          className="border-input bg-background outline-ring h-10 w-12 shrink-0 cursor-pointer rounded-md border p-1 focus-visible:outline-2"
          value={parseHexColor(text) ?? start ?? '#000000'}
          onChange={(event) => change(event.target.value)}
        />
        <Input
          aria-label="Hex-Wert"
          placeholder="#rrggbb"
          {...AS_TYPED}
          autoComplete="off"
          className="font-mono"
          aria-invalid={isInvalid || undefined}
          aria-describedby={isInvalid ? `${id}-error` : undefined}
          value={text}
          onChange={(event) => change(event.target.value)}
          onKeyDown={applyOnEnter}
        />
      </div>
      {isInvalid && (
        <FieldError id={`${id}-error`}>Gib einen Hex-Wert mit drei oder sechs Ziffern ein.</FieldError>
      )}
      <div className="flex flex-wrap justify-end gap-2">
        {onClear && (
          <Button type="button" variant="secondary" size="sm" onClick={onClear}>
            {clearLabel}
          </Button>
        )}
        <Button type="button" size="sm" onClick={apply}>
          Übernehmen
        </Button>
      </div>
    </div>
  );
}
