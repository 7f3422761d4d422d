/*
 * Asks for a code, sends it as soon as the last digit is there, and deals with a refusal. Typing,
 * Enter and the button all lead to submit, which decides whether anything goes out, then to send,
 * and after a failure to showRefusal. Asking for a new code runs beside this and has a wait of its
 * own. The error in state marks or locks the input, and the two layouts only arrange parts that
 * are built here.
 */
import { Button } from '@veltrana/design-system/button';
import { CardContent, CardFooter } from '@veltrana/design-system/card';
import { Field, FieldDescription, FieldError, FieldLabel } from '@veltrana/design-system/field';
import { type ReactNode, type Ref, type SubmitEvent, useEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import {
  classifyCodeError,
  codeCooldownSeconds,
  type CodeEntryError,
  INCOMPLETE_CODE_ERROR,
  type SentCodeInfo,
} from '@/lib/auth/emailCode';
import { toast } from '@/lib/errorHandling/toast';

import { CODE_LENGTH, CodeInput, CodeInputSeparator, CodeInputSlot } from './CodeInput';

type EmailCodeEntryProps = {
  email: string;
  /**
   * Together with the e-mail address this gives the wait before another code can be asked for.
   */
  sentCode?: SentCodeInfo;
  /** Ends once the code was accepted, or fails with the backend's refusal. */
  onSubmit: (code: string) => Promise<void>;
  /** Has a new code sent, or answers with what kept it from being sent. */
  onResend: () => Promise<unknown>;
  /**
   * Called when a refusal ends the use of the code, after the emptied and locked input has been
   * rendered.
   */
  onCodeUsedUp?: () => void;
  /** The code was accepted and what came after it failed: the button repeats that alone. */
  isCodeRedeemed?: boolean;
  submitLabel?: string;
  missingMailHint?: string;
  intro?: ReactNode;
  secondaryAction?: ReactNode;
  /** `card` fills a `Card` that stands around it. */
  layout?: 'card' | 'stack';
};

/** Asks for the code from an e-mail. The screen around it decides what the code is for. */
export function EmailCodeEntry({
  email,
  sentCode,
  onSubmit,
  onResend,
  onCodeUsedUp,
  isCodeRedeemed = false,
  submitLabel = 'Bestätigen',
  missingMailHint = 'Keine E-Mail bekommen? Schau auch im Spam-Ordner nach.',
  intro,
  secondaryAction,
  layout = 'stack',
}: EmailCodeEntryProps) {
  const [code, setCode] = useState('');
  const [error, setError] = useState<CodeEntryError>();
  const [isSubmitting, setIsSubmitting] = useState(false);
  const [isResending, setIsResending] = useState(false);
  // A refusal to send more codes counts like a code: trying again has to wait as long.
  const [sendRefusal, setSendRefusal] = useState<SentCodeInfo>();
  const { cooldown, readClock } = useCooldown(email, sentCode, sendRefusal);
  const inputRef = useRef<HTMLInputElement>(null);
  const errorRef = useRef<HTMLDivElement>(null);
  const resendRef = useRef<HTMLButtonElement>(null);

  async function submit(digits: string) {
    // Lets one request run at a time. Six digits completed meanwhile are not sent from here; send
    // looks at the field again when a refusal comes. A used-up code stays blocked until a new one
    // was sent.
    if (isSubmitting || error?.isCodeUsedUp) return;
    // A redeemed code passes without digits, because onSubmit then only repeats what comes after
    // it. Its error is also left standing during that repeat.
    if (!isCodeRedeemed && digits.length < CODE_LENGTH) return setError(INCOMPLETE_CODE_ERROR);
    if (!isCodeRedeemed) setError(undefined);
    setIsSubmitting(true);
    await send(digits);
  }

  // Calls itself when the digits were corrected in the meantime: 111111 is refused, the field
  // holds 111112, so that goes out next and the first refusal is never shown. It stops once the
  // field holds the refused digits or fewer than six. isSubmitting stays true throughout.
  async function send(digits: string): Promise<void> {
    try {
      await onSubmit(digits); // the button stays busy: the screen moves on
    } catch (thrown) {
      const refused = classifyCodeError(thrown);
      // Read from the input itself, because the code in this closure is still that of the render
      // in which the request began.
      const entered = inputRef.current?.value ?? '';
      const isCorrected = entered !== digits && entered.length === CODE_LENGTH;
      // Whoever sees the slip at once has put it right before the answer comes, which says nothing of the new digits.
      if (refused.isCodeInvalid && isCorrected) return send(entered);
      showRefusal(refused);
    }
  }

  // A code that is merely wrong stays in the field, so that a single digit can be put right. A
  // used-up one is cleared, and the focus has to leave the input, which is disabled from then on.
  function showRefusal(refused: CodeEntryError) {
    // At once, so that what the focus is about to go to is there and enabled.
    flushSync(() => {
      setError(refused);
      setIsSubmitting(false);
      if (refused.isCodeUsedUp) setCode('');
    });
    if (!refused.isCodeUsedUp) return;
    onCodeUsedUp?.();
    // A disabled button cannot take the focus. While the wait still runs, the message gets it
    // instead, for which it has a tabIndex of -1.
    (resendRef.current?.disabled ? errorRef : resendRef).current?.focus();
  }

  async function resend() {
    if (isResending || cooldown > 0) return;
    setIsResending(true);
    const failure = await onResend();
    setIsResending(false);
    // The clock stands still while no wait is running, so the time in state may be minutes old.
    // Without this reading the new wait would show a wrong number until the first tick.
    readClock();
    if (failure) {
      const refused = classifyCodeError(failure);
      // Counts as a code sent at this moment, which starts the wait for this address.
      if (refused.isSendLimited) setSendRefusal({ email, sentAt: Date.now() });
      // Only the message is taken over. That no code could be sent says nothing about the digits
      // in the field, so they are not marked; and a used-up code stays used up, which keeps the
      // input locked. The update function sees the error shown now, not the one from before the
      // request.
      setError((shown) => ({
        ...refused,
        isCodeInvalid: false,
        isCodeUsedUp: shown?.isCodeUsedUp ?? false,
      }));
      return;
    }

    // If the old code was used up, the input is still disabled. It has to be enabled in the DOM
    // before the call to focus, and an ordinary update would come after it.
    flushSync(() => {
      setCode('');
      setError(undefined);
    });
    inputRef.current?.focus();
    toast.success('Neuer Code gesendet', {
      description: `Wir haben dir einen neuen Code an ${email} geschickt.`,
    });
  }

  function handleChange(digits: string) {
    setCode(digits);
    if (!isCodeRedeemed) setError(undefined);
    // A seventh digit is cut off again, so 123456 comes back unchanged; the comparison keeps it
    // from being sent a second time.
    if (digits.length === CODE_LENGTH && digits !== code) void submit(digits);
  }

  function handleSubmit(event: SubmitEvent) {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    void submit(code);
  }

  // Both layouts are defined outside this function. Defined in here, they would be a new component
  // type at each render, and React would mount the form again and lose the focus.
  const Layout = layout === 'card' ? CardLayout : StackLayout;
  return (
    <Layout
      intro={intro}
      field={
        <CodeField ref={inputRef} errorRef={errorRef} code={code} error={error} onChange={handleChange} />
      }
      submitButton={
        <Button type="submit" disabled={error?.isCodeUsedUp} loading={isSubmitting}>
          {submitLabel}
        </Button>
      }
      missingMail={
        <div className="text-muted-foreground flex flex-col items-start gap-2 text-sm">
          <p>{missingMailHint}</p>
          <Button
            ref={resendRef}
            type="button"
            variant="link"
            size="sm"
            disabled={cooldown > 0 || isCodeRedeemed}
            loading={isResending}
            onClick={() => void resend()}
          >
            <span className="tabular-nums">
              {cooldown > 0 ? `Code erneut senden (${cooldown} s)` : 'Code erneut senden'}
            </span>
          </Button>
        </div>
      }
      secondaryAction={secondaryAction}
      onSubmit={handleSubmit}
    />
  );
}

/**
 * Finished elements that each layout has to place. The submit button must end up inside the form
 * together with the field, or neither the click nor Enter would reach onSubmit.
 */
type LayoutProps = {
  intro: ReactNode;
  field: ReactNode;
  submitButton: ReactNode;
  missingMail: ReactNode;
  secondaryAction: ReactNode;
  onSubmit: (event: SubmitEvent) => void;
};

/**
 * The form goes around content and footer, because the submit button stands in the footer. The
 * secondaryAction lies inside it too, so a button in there must not be of type submit, or it would
 * send the code.
 */
function CardLayout({ intro, field, submitButton, missingMail, secondaryAction, onSubmit }: LayoutProps) {
  return (
    <form noValidate onSubmit={onSubmit} className="flex flex-col gap-5">
      <CardContent className="flex flex-col gap-6">
        {intro}
        {field}
        {missingMail}
      </CardContent>
      <CardFooter className="flex-wrap justify-end gap-2 border-t">
        {secondaryAction}
        {submitButton}
      </CardFooter>
    </form>
  );
}

/**
 * Here the form holds only field and button; the resend button and the secondaryAction stand
 * outside it.
 */
function StackLayout({ intro, field, submitButton, missingMail, secondaryAction, onSubmit }: LayoutProps) {
  return (
    <div className="flex flex-col gap-6">
      {intro}
      <form noValidate onSubmit={onSubmit} className="flex flex-col gap-6">
        {field}
        {submitButton}
      </form>
      {missingMail}
      {secondaryAction}
    </div>
  );
}

/**
 * The two refs belong to EmailCodeEntry, which moves the focus to the input after a new code and
 * to the message when the resend button cannot take it.
 */
type CodeFieldProps = {
  ref: Ref<HTMLInputElement>;
  errorRef: Ref<HTMLDivElement>;
  code: string;
  error: CodeEntryError | undefined;
  onChange: (code: string) => void;
};

/**
 * The ids are fixed, so only one such field may be on a page at a time. The || undefined leaves an
 * attribute out altogether: for false React would write data-invalid="false", which a style that
 * asks only for the attribute would still match.
 */
function CodeField({ ref, errorRef, code, error, onChange }: CodeFieldProps) {
  return (
    <Field data-invalid={error?.isCodeInvalid || undefined}>
      <FieldLabel htmlFor="email-code">Bestätigungscode</FieldLabel>
      <FieldDescription id="email-code-description">
        Der Code gilt 10 Minuten. Hast du mehrere Codes angefordert, gilt nur der neueste.
      </FieldDescription>
      <CodeInput
        id="email-code"
        ref={ref}
        value={code}
        onChange={onChange}
        disabled={error?.isCodeUsedUp}
        aria-describedby={error ? 'email-code-description email-code-error' : 'email-code-description'}
        aria-invalid={error?.isCodeInvalid || undefined}
        // The one thing to do on this screen.
        autoFocus
      >
        <CodeInputSlot position={0} />
        <CodeInputSlot position={1} />
        <CodeInputSlot position={2} />
        <CodeInputSeparator />
        <CodeInputSlot position={3} />
        <CodeInputSlot position={4} />
        <CodeInputSlot position={5} />
      </CodeInput>
      {error && (
        <FieldError id="email-code-error" ref={errorRef} tabIndex={-1} className="outline-none">
          {error.message}
        </FieldError>
      )}
    </Field>
  );
}

/** The seconds until a new code can be asked for, counting down. */
function useCooldown(email: string, ...sentCodes: (SentCodeInfo | undefined)[]) {
  // Date.now is handed over uncalled, so React reads the clock for the first render only.
  const [now, setNow] = useState(Date.now);
  // The longest wait wins: 20 seconds left from a sent code and 60 from a refusal give 60.
  const cooldown = Math.max(...sentCodes.map((sentCode) => codeCooldownSeconds(sentCode, email, now)));
  const isRunning = cooldown > 0;

  // Depends on whether a wait is running, not on its seconds, so one interval lasts for the whole
  // wait and is cleared when it reaches zero.
  useEffect(() => {
    if (!isRunning) return;
    // Reads the clock at each tick instead of taking one off, so that late ticks, as in a
    // background tab, do not make the wait longer.
    const interval = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(interval);
  }, [isRunning]);

  return { cooldown, readClock: () => setNow(Date.now()) };
}
