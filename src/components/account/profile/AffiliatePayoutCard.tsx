/*
 * Offers a payout of the available balance and asks for confirmation before requesting it. The
 * card compares the balance with the minimum once and passes the result down, so its text and the
 * button agree. The dialog sends the request, and the mutation's settings take care of the toasts
 * and of refreshing affiliate data.
 */
import {
  AlertDialog,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  AlertDialogTrigger,
} from '@veltrana/design-system/alert-dialog';
import { Button } from '@veltrana/design-system/button';
import { Card, CardDescription, CardFooter, CardHeader, CardTitle } from '@veltrana/design-system/card';
import { Banknote } from 'lucide-react';
import { useState } from 'react';

import { formatCents, MIN_PAYOUT_CENTS } from '@/lib/account/affiliate';
import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

/**
 * The key covers the whole affiliate path rather than a single query, because a payout request
 * touches more than one figure or list.
 */
const useRequestPayout = createMutation(api.affiliate.requestPayout, {
  toast: {
    mode: 'progress',
    loading: 'Auszahlung wird angefordert...',
    success: 'Auszahlung erfolgreich angefordert',
    errorTitle: 'Fehler bei der Auszahlungsanfrage',
  },
  invalidateQueries: [api.affiliate.pathKey()],
});

export function AffiliatePayoutCard({ availableCents }: { availableCents: number }) {
  // The minimum itself is enough. If it were 5000 cents, a balance of 5000 would enable the
  // button, while 4999 would show the hint about the minimum instead.
  const isEnough = availableCents >= MIN_PAYOUT_CENTS;
  return (
    <Card>
      <CardHeader>
        <CardTitle role="heading" aria-level={2}>
          Auszahlung
        </CardTitle>
        <CardDescription>
          {isEnough
            ? `Du kannst ${formatCents(availableCents)} auszahlen lassen.`
            : `Eine Auszahlung ist ab ${formatCents(MIN_PAYOUT_CENTS)} verfügbarem Guthaben möglich.`}
        </CardDescription>
      </CardHeader>
      <CardFooter className="justify-end">
        <PayoutRequest availableCents={availableCents} isEnough={isEnough} />
      </CardFooter>
    </Card>
  );
}

/**
 * The balance is used only for the dialog's text: `mutate()` is called without an amount. Below
 * the minimum the trigger is disabled, so the dialog can't be opened from it.
 */
function PayoutRequest({ availableCents, isEnough }: { availableCents: number; isEnough: boolean }) {
  // Controlled so that a successful request can close the dialog. The confirming button is a plain
  // Button, not one of the dialog's own parts, so a click leaves the dialog open to show the
  // loading state. After a failure it stays open too, ready for another try or `Abbrechen`.
  const [isOpen, setIsOpen] = useState(false);
  const { isPending, mutate } = useRequestPayout({ onSuccess: () => setIsOpen(false) });

  return (
    <AlertDialog open={isOpen} onOpenChange={setIsOpen}>
      <AlertDialogTrigger asChild>
        <Button type="button" disabled={!isEnough}>
          <Banknote />
          Auszahlung anfordern
        </Button>
      </AlertDialogTrigger>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>Auszahlung anfordern?</AlertDialogTitle>
          <AlertDialogDescription>
            Du forderst eine Auszahlung von {formatCents(availableCents)} an. Unser Team bearbeitet die
            Anfrage.
          </AlertDialogDescription>
        </AlertDialogHeader>
        <AlertDialogFooter>
          <AlertDialogCancel>Abbrechen</AlertDialogCancel>
          <Button type="button" loading={isPending} onClick={() => mutate()}>
            Auszahlung anfordern
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
