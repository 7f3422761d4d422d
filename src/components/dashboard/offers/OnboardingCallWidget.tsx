/*
 * Offers a personal introductory call and keeps track of whether one is booked. In a browser the
 * scheduling page opens in a dialog and reports bookings through window messages; in the desktop
 * program it opens outside, and the status is fetched again when the window regains focus. A
 * reported booking is saved first, and the status is refreshed only after the dialog is closed.
 * Dismissing the offer is permanent and asks for confirmation.
 */
import { useQueryClient } from '@tanstack/react-query';
import { Button } from '@veltrana/design-system/button';
import { CalendarCheck, CalendarClock, Check, MessageCircleQuestion, UserRound } from 'lucide-react';
import { useEffect, useState } from 'react';

import { useUserDetails } from '@/hooks/useUserDetails';
import { useWindowEvent } from '@/hooks/useWindowEvent';
import { askToConfirm } from '@/lib/askToConfirm';
import { useMarkOnboardingMeetingWidgetAsSeen, useSetSurveyInviteeUrl } from '@/lib/dashboard/mutations';
import {
  buildSchedulingAddress,
  ONBOARDING_CALL_SETTINGS,
  readBookedInvitee,
} from '@/lib/dashboard/onboardingCall';
import { dashboardQueries, useOnboardingMeetingStatus } from '@/lib/dashboard/queries';
import { getDesktopBridge } from '@/lib/desktop/bridge';
import { isProduction } from '@/lib/environment';

import { OfferCard, OfferSlide } from './OfferSlide';
import { SchedulingDialog } from './SchedulingDialog';

/**
 * Sent by the button that exists only outside production. It takes the same path as a real
 * booking, from saving to refreshing the status.
 */
const FAKE_INVITEE_ADDRESS = 'https://beispiel.de/invitees/dev';

export function OnboardingCallWidget() {
  const { userDetails } = useUserDetails();
  const { data: status } = useOnboardingMeetingStatus();
  const [isScheduling, setIsScheduling] = useState(false);
  // The hook needs to know whether the dialog is open, because it holds back the refresh until
  // then. What it returns is used directly only by the development button; real bookings arrive
  // through its own listener.
  const rememberBooking = useBookings(isScheduling);
  const { mutate: dismissForGood } = useMarkOnboardingMeetingWidgetAsSeen();

  const address = buildSchedulingAddress(ONBOARDING_CALL_SETTINGS, userDetails);
  // An unknown status counts as no meeting, which is why the booking button below also stays
  // disabled until there is a status.
  const hasMeeting = status?.hasMeeting ?? false;

  function openScheduling() {
    const desktop = getDesktopBridge();
    if (desktop) desktop.openExternal(address); // its pages take no foreign frames
    else setIsScheduling(true);
  }

  // The mutation runs only after a confirmed question, since the notice doesn't come back. The
  // slide itself isn't hidden here: the carousel drops it when the user details say that it was
  // seen.
  async function dismiss() {
    const isSure = await askToConfirm({
      title: 'Onboarding-Call wirklich ausblenden?',
      description:
        'Wenn du diesen Hinweis schließt, wird er dauerhaft ausgeblendet und nicht mehr auf deinem Dashboard angezeigt.',
      confirm: 'Dauerhaft ausblenden',
    });
    if (isSure) dismissForGood();
  }

  return (
    <OfferSlide
      title="Persönliche Einführung"
      description="Lass dir von einem der Gründer zeigen, wie Veltrana funktioniert."
      testId="onboarding-meeting-widget"
    >
      <OfferCard
        badge={{ label: 'Onboarding-Call', tone: 'clover' }}
        title="Dein Onboarding-Call"
        description="Wir erklären dir die Funktionen und die Idee hinter Veltrana. Buche dir jetzt einen Termin."
        benefits={[
          { icon: UserRound, text: 'Persönlich mit einem der Gründer' },
          { icon: MessageCircleQuestion, text: 'Deine Fragen direkt beantwortet' },
          { icon: CalendarClock, text: 'Termin frei wählbar' },
        ]}
        actions={
          <>
            {hasMeeting && (
              <p className="flex w-full items-center gap-2 text-sm">
                <Check aria-hidden className="text-clover-icon size-4" />
                Du hast bereits einen Termin gebucht.
              </p>
            )}
            <Button type="button" size="sm" disabled={!status} onClick={openScheduling}>
              {hasMeeting ? 'Neuen Termin buchen' : 'Termin buchen'}
            </Button>
            <Button type="button" variant="ghost" size="sm" onClick={() => void dismiss()}>
              Nicht mehr anzeigen
            </Button>
            {!isProduction && (
              <Button
                type="button"
                variant="secondary"
                size="sm"
                onClick={() => rememberBooking(FAKE_INVITEE_ADDRESS)}
              >
                Dev Fake Meeting
              </Button>
            )}
          </>
        }
        visual={{ icon: CalendarCheck, corner: Check, tone: 'clover' }}
      />
      <SchedulingDialog address={address} open={isScheduling} onOpenChange={setIsScheduling} />
    </OfferSlide>
  );
}

/** Hears of bookings on the scheduling page, and shows them once it is closed. */
function useBookings(isScheduling: boolean) {
  const client = useQueryClient();
  const [hasJustBooked, setHasJustBooked] = useState(false);
  // The flag is set on success only, so a booking that couldn't be saved triggers no refresh.
  const { mutate: saveInvitee } = useSetSurveyInviteeUrl({ onSuccess: () => setHasJustBooked(true) });
  const rememberBooking = (inviteeUrl: string) => saveInvitee({ inviteeUrl, type: 'onboarding' });

  // A window receives messages of many kinds. Those from which no invitee can be read are ignored,
  // and the configured scheduling address is passed along for that reading.
  useWindowEvent('message', (message) => {
    const inviteeUrl = readBookedInvitee(message, ONBOARDING_CALL_SETTINGS.address);
    if (inviteeUrl) rememberBooking(inviteeUrl);
  });

  // Needs both a saved booking and a closed dialog, in whichever order they come. Booking with the
  // dialog open sets the flag, but the effect returns early; closing it runs the effect again and
  // refreshes the status. Clearing the flag afterwards makes the next run return at once, so one
  // booking doesn't refresh again each time the dialog closes.
  useEffect(() => {
    if (isScheduling || !hasJustBooked) return;
    void client
      .invalidateQueries(dashboardQueries.onboardingMeetingStatus())
      .then(() => setHasJustBooked(false));
  }, [client, hasJustBooked, isScheduling]);

  // From the desktop program people book in their browser, which can't tell it.
  useWindowEvent('focus', () => {
    // In a browser this does nothing, as bookings are reported by message there.
    if (getDesktopBridge()) void client.invalidateQueries(dashboardQueries.onboardingMeetingStatus());
  });

  return rememberBooking;
}
