/*
 * Tests the address of the scheduling page, character by character, and the recognition of a
 * booking among messages posted to the window.
 */
import { expect, test } from 'vitest';

import { buildSchedulingAddress, ONBOARDING_CALL_SETTINGS, readBookedInvitee } from './onboardingCall';

/**
 * Already has a query, so the added keys must follow an ampersand and not a second question mark.
 */
const address = 'https://termine.example/einfuehrung?hide_gdpr_banner=1';
const settings = { ...ONBOARDING_CALL_SETTINGS, address };

test('the scheduling page greets a guest by what the profile tells', () => {
  // The empty last name makes the name fall back to the first name, ahead of the display name, and
  // last_name is left out. The plus in the email must become %2B, since a query may read a bare
  // plus as a space.
  const guest = {
    id: 'u/1',
    email: 'lena+jura@beispiel.de',
    firstName: 'Lena',
    lastName: '',
    displayName: 'LH',
  };
  expect(buildSchedulingAddress(settings, guest)).toBe(
    `${address}&background_color=ffffff&primary_color=A90000&name=Lena&first_name=Lena` +
      '&email=lena%2Bjura%40beispiel.de&utm_campaign=onboarding&utm_content=onboarding-flow' +
      '&utm_medium=onboarding&utm_source=veltrana&embed_type=Inline&embed_domain=1&a2=u%2F1',
  );
  expect(buildSchedulingAddress(settings)).not.toMatch(/name=|email=|a2=/);
});

const scheduled = {
  event: 'calendly.event_scheduled',
  payload: { invitee: { uri: 'https://termine.example/7' } },
};

// Origins are compared without the path, so the sender's origin matches although the address goes
// on with /einfuehrung.
test.each([
  ['a booking', 'https://termine.example', scheduled, 'https://termine.example/7'],
  ['a booking that another page claims', 'https://elsewhere.example', scheduled, undefined],
  [
    'a date that was only chosen',
    'https://termine.example',
    { event: 'calendly.date_and_time_selected' },
    undefined,
  ],
  ['a booking without its address', 'https://termine.example', { event: scheduled.event }, undefined],
  ['nothing', 'https://termine.example', null, undefined],
])('%s', (_what, origin, data, invitee) => {
  expect(readBookedInvitee({ data, origin }, address)).toBe(invitee);
});
