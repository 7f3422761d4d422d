/*
 * Tells the user how much can be paid out and lets them request it through a confirmation dialog.
 * The trigger is enabled from the minimum amount on. Confirming runs the mutation without
 * arguments, so the amount in the dialog is for display and is not sent along. Success closes the
 * dialog, and the way the request went decides where the focus goes afterwards.
 */
import {
  AlertDialog,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogFooter,
  AlertDialogIntro,
  AlertDialogTrigger,
} from '@veltrana/design-system/alert-dialog';
import { Button } from '@veltrana/design-system/button';
import { Card, CardFooter } from '@veltrana/design-system/card';
import { MIN_PAYOUT_CENTS } from '@veltrana/shared/account/affiliate';
import { formatCents } from '@veltrana/shared/account/affiliateFormats';
import { Banknote } from 'lucide-react';
import { useRef, useState } from 'react';

import { CardHeading } from '@/components/page/CardHeading';
import { useRequestPayout } from '@/lib/account/mutations';

export function AffiliatePayoutCard({ availableCents }: { availableCents: number }) {
  // The limit is inclusive: a balance of exactly MIN_PAYOUT_CENTS can be paid out. Both sides are
  // in cents.
  const isEnough = availableCents >= MIN_PAYOUT_CENTS;
  const cardRef = useRef<HTMLDivElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  // Only success closes the dialog, so after an error it stays open for another try.
  const request = useRequestPayout({ onSuccess: () => setIsOpen(false) });

  function handleCloseAutoFocus(event: Event) {
    // If nothing was requested or the request failed, the dialog may return the focus to its
    // trigger as usual. The rest applies while a request is pending or after it succeeded.
    if (request.isIdle || request.isError) return;
    // The button that opened the dialog has nothing left to ask for, and a disabled one takes no focus.
    event.preventDefault();
    // The tabIndex of -1 on the card makes this possible without adding a stop to the tab order.
    cardRef.current?.focus();
  }

  return (
    <Card ref={cardRef} tabIndex={-1} className="outline-none">
      <CardHeading title="Auszahlung">
        {isEnough
          ? `Du kannst ${formatCents(availableCents)} auszahlen lassen.`
          : `Eine Auszahlung ist ab ${formatCents(MIN_PAYOUT_CENTS)} verfügbarem Guthaben möglich.`}
      </CardHeading>
      <CardFooter className="justify-end border-t">
        <AlertDialog open={isOpen} onOpenChange={setIsOpen}>
          <AlertDialogTrigger asChild>
            <Button type="button" disabled={!isEnough}>
              <Banknote />
              Auszahlung anfordern
            </Button>
          </AlertDialogTrigger>
          <AlertDialogContent onCloseAutoFocus={handleCloseAutoFocus}>
            <AlertDialogIntro title="Auszahlung anfordern?">
              Du forderst eine Auszahlung von {formatCents(availableCents)} an. Unser Team bearbeitet die
              Anfrage.
            </AlertDialogIntro>
            <AlertDialogFooter>
              <AlertDialogCancel>Abbrechen</AlertDialogCancel>
              <Button type="button" loading={request.isPending} onClick={() => request.mutate()}>
                <Banknote />
                Auszahlung anfordern
              </Button>
            </AlertDialogFooter>
          </AlertDialogContent>
        </AlertDialog>
      </CardFooter>
    </Card>
  );
}
