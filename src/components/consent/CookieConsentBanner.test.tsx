// @vitest-environment-options { "url": "https://app.veltrana.de/" }
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { openConsentSettings } from '@/lib/consent/consentEvents';
import { CONSENT_ALL_GRANTED, readConsentSelection } from '@/lib/consent/consentRecord';
import { writeConsent } from '@/lib/consent/writeConsent';
import { readAllCookies, writeFirstPartyCookie } from '@/lib/cookies';

import { CookieConsentBanner } from './CookieConsentBanner';

beforeEach(() => void vi.spyOn(location, 'reload').mockReturnValue());
afterEach(() => {
  for (const name of Object.keys(readAllCookies())) writeFirstPartyCookie(name, '', -1);
});

function show(options: Partial<Parameters<typeof CookieConsentBanner>[0]> = {}) {
  render(
    <CookieConsentBanner imprintUrl="/impressum" privacyUrl="/datenschutz" isDeferred={false} {...options} />,
  );
}

const press = (name: string) => userEvent.click(screen.getByRole('button', { name }));
const flip = (name: string) => userEvent.click(screen.getByRole('switch', { name }));
const isOn = (name: string) => screen.getByRole('switch', { name }).getAttribute('aria-checked');

// The first test, as the banner loads once.
test('who asked for the settings before it had loaded gets them', () => {
  writeConsent(CONSENT_ALL_GRANTED);
  openConsentSettings();
  show();
  expect(isOn('PostHog')).toBe('true');
});

test('saving what the first view shows grants nothing', async () => {
  show();
  await press('Einstellungen speichern');
  expect(readConsentSelection()).toEqual({ gtm: false, posthog: false });
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('keys pressed while it appears decide nothing', async () => {
  show();
  await userEvent.keyboard(' {Enter} ');
  expect(isOn('Funktional')).toBe('false');
  expect(readConsentSelection()).toBeUndefined();
});

test('a single service can be allowed', async () => {
  const onDecision = vi.fn();
  show({ onDecision });
  await press('Cookie-Einstellungen öffnen');
  await flip('PostHog');
  expect(isOn('Funktional')).toBe('false');
  await press('Einstellungen speichern');
  expect(readConsentSelection()).toEqual({ gtm: false, posthog: true });
  expect(onDecision).toHaveBeenCalledWith({ gtm: false, posthog: true }, expect.any(Number));
});

test('what was switched and not saved is forgotten', async () => {
  show();
  await press('Cookie-Einstellungen öffnen');
  await flip('PostHog');
  await press('Schließen');
  await press('Einstellungen speichern');
  expect(readConsentSelection()).toEqual({ gtm: false, posthog: false });
});

test('only a decision closes the first view; Escape closes the settings', async () => {
  show();
  await userEvent.keyboard('{Escape}');
  await press('Cookie-Einstellungen öffnen');
  await userEvent.keyboard('{Escape}');
  await press('Alle Cookies akzeptieren');
  expect(readConsentSelection()).toEqual(CONSENT_ALL_GRANTED);
});

test('the settings open again with the stored decision', async () => {
  writeConsent({ gtm: true, posthog: false });
  show();
  expect(screen.queryByRole('dialog')).toBeNull();
  openConsentSettings();
  await screen.findByRole('dialog', { name: 'Datenschutz-Einstellungen' });
  expect([isOn('PostHog'), isOn('Google Tag Manager (Google Ads, Meta, TikTok, OpenAI)')]).toEqual([
    'false',
    'true',
  ]);
});

test('while deferred it neither shows nor listens', () => {
  show({ isDeferred: true });
  openConsentSettings();
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('a decision is kept even when nobody can be told', async () => {
  const unhandled = vi.fn((event: Event) => event.preventDefault());
  window.addEventListener('error', unhandled);
  show({
    onDecision() {
      throw new Error('offline');
    },
  });
  await press('Alle Cookies akzeptieren');
  expect(readConsentSelection()).toEqual(CONSENT_ALL_GRANTED);
  expect(unhandled).toHaveBeenCalledOnce();
  window.removeEventListener('error', unhandled);
});
