import { type ComponentProps, useState } from 'react';

import { InputGroup, InputGroupInput } from './input-group';
import { mergeClassNames } from './utils';

/** Chooses a file. A browser's own field would speak the browser's language. */
export function FileInput({
  disabled,
  className,
  onChange,
  ...props
}: Omit<ComponentProps<'input'>, 'multiple' | 'type' | 'value'>) {
  const [chosen, setChosen] = useState<string>();
  const text = chosen ?? 'Keine Datei ausgewählt';

  return (
    <InputGroup className={mergeClassNames('relative', disabled && 'text-disabled', className)}>
      <span aria-hidden className="text-sm font-medium">
        Datei auswählen
      </span>
      <span aria-hidden className={mergeClassNames('min-w-0 flex-1 truncate', !chosen && 'text-placeholder')}>
        {text}
      </span>
      {/* Unseen above the words, so that presses, drops and keys are the browser's affair. */}
      <InputGroupInput
        type="file"
        title={text} // or the pointer would meet the browser's words
        disabled={disabled}
        className="absolute inset-0 cursor-pointer opacity-0"
        onChange={(event) => {
          onChange?.(event); // which may turn the file away
          setChosen(event.currentTarget.files?.[0]?.name);
        }}
        {...props}
      />
    </InputGroup>
  );
}
