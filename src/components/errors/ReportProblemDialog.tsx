/*
 * Offers the user a way to describe an error and send that description together with the error's
 * reference. `ReportProblemDialog` owns the two states that must survive closing the dialog: the
 * typed message, and whether a report has gone out. The form gets the message and its setter from
 * there, sends through `errorFeedbackChannel`, and calls back once the channel has accepted the
 * report. That single flag then swaps the trigger for a line of thanks and the form for a
 * confirmation.
 */
import { MAX_FEEDBACK_LENGTH } from '@veltrana/client-logger';
import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogIntro,
  DialogOutro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { Field, FieldDescription, FieldError, FieldLabel } from '@veltrana/design-system/field';
import { Textarea } from '@veltrana/design-system/textarea';
import { type SubmitEvent, useId, useRef, useState } from 'react';

import { usePending } from '@/hooks/usePending';
import { errorFeedbackChannel } from '@/lib/errorHandling/errorFeedbackChannel';
import type { ErrorReference } from '@/lib/errorHandling/errorReference';

type ReportProblemDialogProps = { reference: ErrorReference; source: string };

/** Lets a user tell in their own words what led to an error, once. */
export function ReportProblemDialog({ reference, source }: ReportProblemDialogProps) {
  // Nothing sets this back to false, so one mounted notice takes a single successful report.
  // Failed attempts leave it untouched and can be repeated.
  const [isSent, setIsSent] = useState(false);
  // oxlint-disable-next-line house/no-lost-text -- it is about one error, which goes with the page
  const [message, setMessage] = useState(''); // outlives the dialog that it is typed into
  // Filled only while the line of thanks is rendered, so it also tells the close handler whether
  // the trigger has been replaced.
  const thanksRef = useRef<HTMLParagraphElement>(null);
  // Has to stay below the hooks: React needs the same hooks in the same order on every render,
  // even if availability changes in between.
  if (!errorFeedbackChannel.isAvailable) return null;

  return (
    <Dialog>
      {isSent ? (
        <p ref={thanksRef} role="status" tabIndex={-1} className="outline-none">
          Danke für deine Meldung.
        </p>
      ) : (
        <DialogTrigger asChild>
          <Button type="button" variant="link" size="sm">
            Problem melden
          </Button>
        </DialogTrigger>
      )}
      <DialogContent
        size="sm"
        onCloseAutoFocus={(event) => {
          // Nothing was sent, so the dialog's own handling applies and focus can return to the
          // trigger.
          if (!thanksRef.current) return;
          event.preventDefault(); // the trigger is gone
          thanksRef.current.focus();
        }}
      >
        {isSent ? (
          <Thanks code={reference.code} />
        ) : (
          <ReportProblemForm
            reference={reference}
            source={source}
            message={message}
            onMessageChange={setMessage}
            onSent={() => setIsSent(true)}
          />
        )}
      </DialogContent>
    </Dialog>
  );
}

type ReportProblemFormProps = ReportProblemDialogProps & {
  message: string;
  onMessageChange: (message: string) => void;
  onSent: () => void;
};

function ReportProblemForm({ reference, source, message, onMessageChange, onSent }: ReportProblemFormProps) {
  const id = useId();
  const [isSending, run] = usePending();
  const [hasFailed, setHasFailed] = useState(false);

  // `isSending` and `hasFailed` live in the form and start afresh when it mounts again; the text
  // doesn't, as it belongs to the parent.
  async function handleSubmit(event: SubmitEvent) {
    event.preventDefault();
    event.stopPropagation(); // the notice may stand in a form that failed to submit
    // The message goes out as typed. Trimming only decides whether the button is enabled, so
    // leading spaces are sent too.
    const isSent = await run(() => errorFeedbackChannel.send({ message, reference, source }));
    // Set after each answer, so an earlier failure stays on screen during the next attempt and
    // goes when that one succeeds.
    setHasFailed(!isSent);
    if (isSent) onSent();
  }

  return (
    <form className="contents" onSubmit={handleSubmit}>
      <DialogIntro title="Problem melden">
        Beschreib kurz, was du gerade gemacht hast. Wir bekommen deine Nachricht zusammen mit dem Fehlercode.
      </DialogIntro>
      <DialogBody>
        <Field>
          <FieldLabel htmlFor={id}>Was ist passiert?</FieldLabel>
          <Textarea
            id={id}
            aria-describedby={`${id}-hint`}
            maxLength={MAX_FEEDBACK_LENGTH}
            value={message}
            onChange={(event) => onMessageChange(event.target.value)}
          />
          <FieldDescription id={`${id}-hint`}>
            Bitte gib keine persönlichen Daten an, etwa deine E-Mail-Adresse oder Telefonnummer.
          </FieldDescription>
          <FieldError>
            {hasFailed && 'Deine Nachricht ist nicht angekommen. Bitte versuche es noch einmal.'}
          </FieldError>
        </Field>
      </DialogBody>
      <DialogOutro>
        <Button type="submit" loading={isSending} disabled={message.trim() === ''}>
          Senden
        </Button>
      </DialogOutro>
    </form>
  );
}

function Thanks({ code }: { code: string }) {
  return (
    <>
      <DialogIntro title="Danke für deine Meldung">
        Wir sehen uns den Fehler an. Den Fehlercode {code} haben wir mitgeschickt.
      </DialogIntro>
      <DialogFooter>
        <DialogClose asChild>
          <Button type="button">Schließen</Button>
        </DialogClose>
      </DialogFooter>
    </>
  );
}
