/*
 * Changes the email address of an account in two steps inside one card. The address form asks for
 * a code, and once that request goes through, pendingEmail is set and the code entry takes the
 * form's place. Redeeming the code reports the new address to the parent, writes it into the shown
 * user details and then has them read again. Going back only clears pendingEmail, so the record of
 * the last code sent outlives the return to the form. Accounts of an external provider see the
 * form disabled, with a notice that explains why.
 */
import { useMutation } from '@tanstack/react-query';
import { Button } from '@veltrana/design-system/button';
import { Card } from '@veltrana/design-system/card';
import { AS_TYPED } from '@veltrana/design-system/input';
import { TextField } from '@veltrana/design-system/TextField';
import { emailSchema, newEmailSchema } from '@veltrana/shared/account/userData.validation';
import { useState } from 'react';
import { z } from 'zod';

import { CardHeading } from '@/components/page/CardHeading';
import { CardForm } from '@/components/page/FormCard';
import { Notice } from '@/components/page/Notice';
import { useStepsBack } from '@/hooks/useStepsBack';
import type { UserDetails } from '@/lib/account/queries';
import { showInUserDetails } from '@/lib/account/showInUserDetails';
import { invalidateQueries } from '@/lib/api/invalidateQueries';
import {
  emailChangeErrorText,
  isEmailFieldError,
  redeemEmailChangeCode,
  requestEmailChangeCode,
} from '@/lib/auth/changeEmail';
import type { SentCodeInfo } from '@/lib/auth/emailCode';

import { EmailCodeEntry } from '../../kit/EmailCodeEntry';
import { useTextForm } from '../../kit/useTextForm';

/**
 * Compares the values as the two field schemas put them out, and pins the message to newEmail, the
 * one of the two that has an input.
 */
const changeEmailSchema = z
  .object({ currentEmail: emailSchema, newEmail: newEmailSchema })
  .refine(({ currentEmail, newEmail }) => newEmail !== currentEmail, {
    path: ['newEmail'],
    message: 'Die neue E-Mail Adresse darf nicht mit der aktuellen E-Mail Adresse übereinstimmen.',
  });

type ChangeEmailFormProps = {
  userDetails: UserDetails;
  /**
   * Runs once the code is redeemed, before the user details are refreshed.
   */
  onChanged: (newEmail: string) => void;
  /**
   * Runs after every code that went out, resends included.
   */
  onCodeSent: () => void;
};

/** First the new address, then the code that was sent there. */
export function ChangeEmailForm({ userDetails, onChanged, onCodeSent }: ChangeEmailFormProps) {
  const { authProvider, email: currentEmail } = userDetails;
  // Any provider but 'email' counts as external, which disables both the input and the submit
  // button.
  const isExternal = authProvider !== 'email';
  // The current address has no input here; it is among the values because the schema needs it for
  // the comparison.
  const { field, handleSubmit, isChanged, refuse } = useTextForm(changeEmailSchema, {
    currentEmail,
    newEmail: '',
  });
  // Kept when the user goes back to the address form, where its presence means that a code was
  // sent before and the input should take the focus.
  const [sentCode, setSentCode] = useState<SentCodeInfo>();
  // Decides the step: undefined shows the address form, an address shows the code entry for it.
  const [pendingEmail, setPendingEmail] = useState<string>();
  const [failure, setFailure] = useState<string>();
  const enterOtherAddress = () => setPendingEmail(undefined);
  // Stepping back is handled only while the code entry shows; on the address form there is no
  // earlier step, so no handler is passed.
  useStepsBack(pendingEmail ? enterOtherAddress : undefined);

  // Shared by the first request and by resending. It hands back the refusal, or undefined when the
  // code went out; only then are the time of sending and the parent updated.
  async function sendCode(newEmail: string) {
    const refusal = await requestEmailChangeCode(newEmail);
    if (refusal) return refusal;
    setSentCode({ email: newEmail, sentAt: Date.now() });
    onCodeSent();
  }

  const request = useMutation({
    async mutationFn(newEmail: string) {
      // Cleared before the request, so that the notice of an earlier try doesn't stand beside a
      // new one.
      setFailure(undefined);
      const refusal = await sendCode(newEmail);
      // A refusal isn't thrown, so the mutation counts as successful either way and the outcome is
      // sorted here: on to the code, a message at the input if the address is at fault, or else
      // the notice above the card.
      if (!refusal) setPendingEmail(newEmail);
      else if (isEmailFieldError(refusal)) refuse('newEmail', emailChangeErrorText(refusal));
      else setFailure(emailChangeErrorText(refusal));
    },
  });

  return (
    <>
      {isExternal && (
        <Notice variant="apricot" title="Anmeldung über einen externen Anbieter">
          Du kannst deine E-Mail-Adresse nicht ändern, da du dich mit einem externen Anbieter angemeldet hast.
          Möchtest du auf eine Anmeldung mit E-Mail-Adresse und Passwort umstellen, melde dich bitte bei
          unserem Support.
        </Notice>
      )}
      {failure && (
        <Notice answer variant="scarlet">
          {failure}
        </Notice>
      )}
      <Card>
        <CardHeading divided title="E-Mail-Adresse">
          Deine aktuelle E-Mail-Adresse ist <strong>{currentEmail}</strong>
        </CardHeading>
        {pendingEmail ? (
          <EmailCodeEntry
            layout="card"
            email={pendingEmail}
            sentCode={sentCode}
            intro={
              <p>
                Wir haben einen 6-stelligen Code an <strong>{pendingEmail}</strong> geschickt. Gib ihn hier
                ein, dann ändern wir deine E-Mail-Adresse.
              </p>
            }
            missingMailHint="Keine E-Mail bekommen? Schau auch im Spam-Ordner nach. Gehört die Adresse schon zu einem anderen Konto, schicken wir keinen Code."
            submitLabel="E-Mail-Adresse ändern"
            secondaryAction={
              <Button type="button" variant="subtle" onClick={enterOtherAddress}>
                Andere Adresse eingeben
              </Button>
            }
            onResend={() => sendCode(pendingEmail)}
            onSubmit={(code) => changeEmail(pendingEmail, code, onChanged)}
          />
        ) : (
          <CardForm
            submitLabel="Code senden"
            disabled={!isChanged || isExternal}
            loading={request.isPending}
            onSubmit={handleSubmit(({ newEmail }) => request.mutate(newEmail))}
          >
            <TextField
              id="profile-new-email"
              label="Neue E-Mail-Adresse"
              description="An diese Adresse schicken wir dir einen Code, mit dem du den Wechsel bestätigst."
              placeholder="erika.mustermann@beispiel.de"
              type="email"
              inputMode="email"
              autoComplete="email"
              {...AS_TYPED}
              enterKeyHint="send"
              autoFocus={sentCode !== undefined} // back from the code
              disabled={isExternal}
              {...field('newEmail')}
            />
          </CardForm>
        )}
      </Card>
    </>
  );
}

/**
 * The order matters: a throw while redeeming skips everything after it, so neither the parent nor
 * the shown details take on an address that wasn't confirmed.
 */
async function changeEmail(newEmail: string, code: string, onChanged: (newEmail: string) => void) {
  await redeemEmailChangeCode(newEmail, code);
  onChanged(newEmail);
  // The address has changed, even if the details can't be read again now.
  showInUserDetails(() => ({ email: newEmail }));
  // Comes last, as a failure here rejects the whole call although the parent and the shown details
  // already have the new address.
  await invalidateQueries.invalidateUserDetails();
}
