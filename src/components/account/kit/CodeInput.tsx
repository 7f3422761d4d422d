/*
 * Takes a code in one transparent input and draws it in separate boxes. The parent owns the value;
 * the input holds focus and selection, and passes both value and selection through a context to
 * the slots, which only draw. Whatever is typed, filled in or pasted goes through digitsOf first,
 * so that onChange hands on nothing but digits, six at most.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  type ClipboardEvent,
  type ComponentProps,
  createContext,
  type ReactNode,
  use,
  useState,
} from 'react';

/**
 * The form around the input sends as soon as this many digits are there. The slots are placed one
 * by one by the caller, so their number has to change together with this one.
 */
export const CODE_LENGTH = 6;

/**
 * The end is exclusive, as in the DOM: 1 to 3 covers the digits at positions 1 and 2. Equal values
 * stand for a caret.
 */
type Selection = { start: number; end: number };
/**
 * Without a selection no box is marked; that is the state before the first focus and after each
 * blur.
 */
type CodeState = { code: string; selection?: Selection; isDisabled?: boolean; isInvalid?: boolean };

const CodeContext = createContext<CodeState>({ code: '' });

type CodeInputProps = Omit<ComponentProps<'input'>, 'children' | 'onChange' | 'value'> & {
  value: string;
  onChange: (code: string) => void;
  children: ReactNode;
};

/**
 * One input for all digits, so that a phone can fill in the code and a screen reader meets a single field. It lies
 * unseen over the boxes that show the digits.
 */
export function CodeInput({ value, onChange, children, disabled, ...props }: CodeInputProps) {
  const [selection, setSelection] = useState<Selection>();
  // Only the boolean counts: the string 'true' would reach the input but leave the boxes unmarked.
  const isInvalid = props['aria-invalid'] === true;

  function followSelection({ selectionEnd, selectionStart }: HTMLInputElement) {
    setSelection({ start: selectionStart ?? 0, end: selectionEnd ?? 0 });
  }

  // Inserts nothing itself. It selects the old text, and the browser's own paste then replaces it:
  // with 123 in the field, pasting '456 789' gives 456789, whereas without the selection it would
  // give 123456, cut off after six. A shorter paste goes in at the caret.
  function handlePaste(event: ClipboardEvent<HTMLInputElement>) {
    const pasted = digitsOf(event.clipboardData.getData('text'));
    // A whole code takes the place of whatever stood here.
    if (pasted.length === CODE_LENGTH) event.currentTarget.select();
  }

  // The remaining props are spread last, so an onSelect, onFocus or onBlur from a caller replaces
  // the handler here, and the marked box may then no longer follow the caret.
  return (
    <CodeContext value={{ code: value, selection, isDisabled: disabled, isInvalid }}>
      <div data-slot="code-input" className="relative flex w-full max-w-sm items-center gap-2">
        {children}
        <input
          inputMode="numeric"
          autoComplete="one-time-code"
          disabled={disabled}
          value={value}
          className="absolute inset-0 w-full cursor-text opacity-0 disabled:cursor-not-allowed"
          onBlur={() => setSelection(undefined)}
          onChange={({ target }) => onChange(digitsOf(target.value))}
          // The unseen text does not lie where the boxes are.
          onClick={({ currentTarget }) => currentTarget.setSelectionRange(value.length, value.length)}
          onFocus={({ currentTarget }) => followSelection(currentTarget)}
          onPaste={handlePaste}
          onSelect={({ currentTarget }) => followSelection(currentTarget)}
          {...props}
        />
      </div>
    </CodeContext>
  );
}

/**
 * Has to stand inside CodeInput: elsewhere it reads the default context, stays empty and is never
 * active.
 */
export function CodeInputSlot({ position }: { position: number }) {
  const { code, isDisabled, isInvalid, selection } = use(CodeContext);
  // Undefined behind the end of the code; an active box then shows the blinking line instead of a
  // digit.
  const digit = code[position];
  const isActive = !isDisabled && selection !== undefined && isSelected(position, selection);

  return (
    <div
      aria-hidden
      data-slot="code-input-slot"
      data-active={isActive}
      className={mergeClassNames(
        'flex h-12 min-w-0 flex-1 items-center justify-center rounded-md border border-input bg-background',
        'text-xl font-semibold tabular-nums transition-colors',
        isInvalid && 'border-destructive text-destructive',
        isActive &&
          (isInvalid
            ? 'border-destructive-active inset-ring inset-ring-destructive-active'
            : 'border-focus inset-ring inset-ring-focus'),
        isDisabled && 'border-border bg-muted text-disabled',
      )}
    >
      {digit}
      {isActive && !digit && (
        <span className="bg-foreground h-6 w-px animate-pulse motion-reduce:animate-none" />
      )}
    </div>
  );
}

export function CodeInputSeparator() {
  return <span aria-hidden data-slot="code-input-separator" className="bg-border h-0.5 w-3 shrink-0" />;
}

function isSelected(position: number, { start, end }: Selection) {
  // With three digits the caret behind them is at 3 and marks the next empty box. With six it is
  // at 6, where there is no box, so the last one at 5 is marked.
  const caret = Math.min(start, CODE_LENGTH - 1);
  return start === end ? position === caret : position >= start && position < end;
}

/** Codes are pasted with blanks in them, or with the words around them. */
function digitsOf(text: string) {
  return text.replace(/\D/g, '').slice(0, CODE_LENGTH);
}
