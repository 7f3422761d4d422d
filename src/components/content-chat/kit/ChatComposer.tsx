/*
 * Lets somebody write a question and send it by Enter or the button, which turns into a stop
 * button while an answer streams. The text belongs to the caller: it comes in as value, and each
 * change goes out again. Both ways of sending meet in one check, so the caller hears onSubmit only
 * for a text that may be sent. The field grows with its content up to a maximum height.
 */
import { inputClassName } from '@veltrana/design-system/input';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { isComposing } from '@veltrana/utils/isComposing';
import { ArrowUp, Square } from 'lucide-react';
import { type KeyboardEvent, type Ref, useId, useImperativeHandle, useLayoutEffect, useRef } from 'react';

type ChatComposerProps = {
  value: string;
  onValueChange: (value: string) => void;
  onSubmit: () => void;
  onStop: () => void;
  /** The button stops the answer then. */
  isStreaming: boolean;
  /** Of the field. */
  label: string;
  placeholder: string;
  /**
   * Holds for the trimmed text, while the maximum and its count hold for the text as typed, spaces
   * included.
   */
  minLength: number;
  maxLength: number;
  /** What people should know before they send. */
  notice: string;
  /** What it stands on. */
  surface?: keyof typeof SURFACES;
  disabled?: boolean;
  autoFocus?: boolean;
  /** The field. */
  ref?: Ref<HTMLTextAreaElement>;
};

/**
 * The keys are the values that the surface prop accepts.
 */
const SURFACES = { card: 'bg-card', page: 'bg-page', popover: 'bg-popover' };
/** Of what may be written; from there on it is counted. */
const COUNTED_FROM = 0.8;

export function ChatComposer({
  value,
  onValueChange,
  onSubmit,
  onStop,
  isStreaming,
  label,
  placeholder,
  minLength,
  maxLength,
  notice,
  surface = 'page',
  disabled = false,
  autoFocus = false,
  ref,
}: ChatComposerProps) {
  const id = useId();
  const fieldRef = useRef<HTMLTextAreaElement>(null);
  // The composer needs the element itself to measure it, so it keeps its own ref and hands the
  // same element on to the caller.
  useImperativeHandle(ref, () => fieldRef.current!);
  useGrowingHeight(fieldRef, value);

  const canSend = !disabled && !isStreaming && value.trim().length >= minLength;
  // With a maximum of 1000, the count appears at 801 characters, not at 800.
  const isCounted = value.length > maxLength * COUNTED_FROM;
  // The disabled button does not keep Enter from getting here, so the condition is checked again.
  const send = () => canSend && onSubmit();

  function sendByEnter(event: KeyboardEvent) {
    // Shift and Enter make a new line, and an Enter that confirms a word in an input method must
    // not send it half written.
    if (event.key !== 'Enter' || event.shiftKey || isComposing(event.nativeEvent)) return;
    // Comes before the check in send, so Enter adds no line break even when the text is too short
    // or an answer is still running.
    event.preventDefault();
    send();
  }

  return (
    <form
      data-slot="chat-composer"
      className={mergeClassNames('flex flex-col gap-1.5', SURFACES[surface])}
      onSubmit={(event) => {
        // Without it the browser would submit the form itself and load the page anew.
        event.preventDefault();
        send();
      }}
    >
      <label htmlFor={id} className="sr-only">
        {label}
      </label>
      <div className="relative">
        <textarea
          ref={fieldRef}
          id={id}
          rows={1}
          value={value}
          placeholder={placeholder}
          maxLength={maxLength}
          disabled={disabled}
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- the caller knows who waits for it
          autoFocus={autoFocus}
          aria-describedby={`${id}-notice${isCounted ? ` ${id}-count` : ''}`}
          onChange={(event) => onValueChange(event.target.value)}
          onKeyDown={sendByEnter}
          className={mergeClassNames(inputClassName, 'block max-h-48 resize-none py-2 pr-12 pl-3')}
        />
        <div className="absolute right-1.5 bottom-1.5">
          {isStreaming ? (
            <TooltipIconButton
              variant="primary"
              icon={<Square aria-hidden className="fill-current" />}
              label="Antwort stoppen"
              disabled={disabled}
              onClick={onStop}
            />
          ) : (
            <TooltipIconButton
              type="submit"
              variant="primary"
              icon={<ArrowUp aria-hidden />}
              label="Frage senden"
              disabled={!canSend}
            />
          )}
        </div>
      </div>
      <div className="text-muted-foreground flex justify-between gap-3 text-xs">
        <p id={`${id}-notice`}>{notice}</p>
        {isCounted && (
          <p
            id={`${id}-count`}
            className={mergeClassNames(
              'shrink-0 tabular-nums',
              value.length >= maxLength && 'text-destructive',
            )}
          >
            {value.length} / {maxLength}
          </p>
        )}
      </div>
    </form>
  );
}

/** As high as what is written in it; an empty field has one line, however long its placeholder is. */
function useGrowingHeight(fieldRef: React.RefObject<HTMLTextAreaElement | null>, value: string) {
  // Runs before the browser paints, so the field is never seen at its old height with the new
  // text.
  useLayoutEffect(() => {
    const field = fieldRef.current!;
    // scrollHeight is never less than the element's own height, so without this reset the field
    // would grow but not shrink when text is deleted.
    field.style.height = 'auto';
    // Leaves an empty field to its single row, as a long placeholder could count towards
    // scrollHeight.
    if (!value) return;
    // scrollHeight leaves the borders out. With an offsetHeight of 42, a clientHeight of 40 and a
    // scrollHeight of 60, the field becomes 62 px high; 60 would cut off the last 2 px.
    const borders = field.offsetHeight - field.clientHeight;
    field.style.height = `${field.scrollHeight + borders}px`;
  }, [fieldRef, value]);
}
