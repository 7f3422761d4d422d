/*
 * Tests Lena's own profile pages: address, password, personal data, picture, history, menu and
 * signing out. One web app and one database serve all tests in order, so what one changes the next
 * one finds; open therefore signs in by a user name that stays the same, and the password test
 * puts the old password back. Some tests reach past the page, writing to the database or cutting
 * off requests, to show what the page does when its knowledge is old or an answer is lost.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { NEWCOMER, SAMPLE_PASSWORD } from '../backend/story';
import { loseNextAnswer, startWebApp, type WebApp } from './support/webApp';

let app: WebApp;
beforeAll(async () => {
  app = await startWebApp();
});
afterAll(() => app?.stop());

/** Lena, by the name that none of these tests changes. */
const open = (path: string) => app.openAs('lena-lernt', { path });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/**
 * Waits for a mail to the address, then returns the code of the first one in the box. With an
 * address that already had mail it would return at once, perhaps with an old code, so callers use
 * a fresh one.
 */
const codeFor = async (email: string) => {
  await expect.poll(() => app.backend.mailbox.read(email).length).toBeGreaterThan(0);
  return app.backend.mailbox.read(email)[0]?.code ?? '';
};

test('a new address counts once its code is entered, also when the details cannot be read again', async () => {
  const page = await open('/profile/change-email');
  const address = page.getByLabel('Neue E-Mail-Adresse');
  const code = page.getByLabel('Bestätigungscode');

  await address.fill('lena.hoffmann@beispiel.de');
  await page.keyboard.press('Enter');
  await page.getByText(/darf nicht mit der aktuellen/).waitFor();
  // Capitals alone do not make a new address: this spelling is recognised as the current one too,
  // only with another message.
  await address.fill('Lena.Hoffmann@beispiel.de');
  await page.keyboard.press('Enter');
  await page.getByText('Das ist schon deine aktuelle E-Mail-Adresse.').waitFor();

  // Nobody learns here who else has an account.
  await address.fill(NEWCOMER);
  await page.keyboard.press('Enter');
  await page.getByText('Gehört die Adresse schon zu einem anderen Konto').waitFor();
  expect(app.backend.mailbox.read(NEWCOMER)).toEqual([]);
  await button(page, 'Andere Adresse eingeben').click();
  await page.keyboard.press('Enter');
  await code.waitFor();
  // The code step is a place of its own in the browser's history; going back leads to the form
  // with the address kept.
  await page.goBack();
  expect(await address.inputValue()).toBe(NEWCOMER);

  const email = 'lena.neu@beispiel.de';
  await address.fill(email);
  await page.keyboard.press('Enter');
  const sent = await codeFor(email);
  // The wrong code must differ from the right one: for "482913" it is "000000", and only for
  // "000000" itself is it "111111".
  await code.fill(sent === '000000' ? '111111' : '000000');
  await page.getByText('Der Code stimmt nicht').waitFor();

  // From here on the account details cannot be read, so the new address shown below has to come
  // from the change itself.
  await page.route(/getUserDetails/, (route) => route.abort());
  await loseNextAnswer(page, app.backend, '/api/auth/email-otp/change-email');
  await code.fill(sent);
  await page.getByText('Keine Verbindung').waitFor();
  // The code is not typed again: the button sends the one still in the box, and this second try
  // must end in success.
  await button(page, 'E-Mail-Adresse ändern').click();
  await page.getByText(`Du meldest dich ab jetzt mit ${email} an.`).waitFor();
  await page.getByText(`Deine aktuelle E-Mail-Adresse ist ${email}`).waitFor();
  expect(await address.inputValue()).toBe('');
  expect(await button(page, 'Code senden').isDisabled()).toBe(true);
});

test('an expired code asks for a new one', async () => {
  const page = await open('/profile/change-email');
  const email = 'spaet@beispiel.de';
  await page.getByLabel('Neue E-Mail-Adresse').fill(email);
  await button(page, 'Code senden').click();
  const sent = await codeFor(email);
  // Puts every pending code in the shared database into the past. The code entered is the right
  // one, so only its age can refuse it.
  app.backend.db.prepare('update verification set expiresAt = ?').run('2020-01-01T00:00:00.000Z');
  await page.getByLabel('Bestätigungscode').fill(sent);
  await page.getByText('abgelaufen').waitFor();
  expect(await button(page, 'E-Mail-Adresse ändern').isDisabled()).toBe(true);
});

test('a password changes with the current one', async () => {
  const page = await open('/profile/change-password');
  const fill = async (current: string, next: string, repeated = next) => {
    await page.getByLabel('Aktuelles Passwort').fill(current);
    await page.getByLabel('Neues Passwort', { exact: true }).fill(next);
    await page.getByLabel('Neues Passwort erneut eingeben').fill(repeated);
    await page.keyboard.press('Enter');
  };
  await fill('', 'noch-besser-lernen', 'noch-besser');
  await page.getByText('Bitte gib dein aktuelles Passwort ein').waitFor();
  await page.getByText('Die Passwörter stimmen nicht überein').waitFor();
  await fill('falsch-geraten', 'noch-besser-lernen');
  await page.getByText('Das eingegebene Passwort ist falsch').waitFor();

  await loseNextAnswer(page, app.backend, '/api/auth/change-password');
  await fill(SAMPLE_PASSWORD, 'noch-besser-lernen');
  await page.getByText('Keine Verbindung').waitFor();
  // The boxes still hold both passwords after the lost answer, so Enter alone repeats the change.
  await page.keyboard.press('Enter');
  await page.getByText('Dein Passwort wurde erfolgreich geändert').waitFor();
  expect(await page.getByLabel('Aktuelles Passwort').inputValue()).toBe('');
  await fill('noch-besser-lernen', SAMPLE_PASSWORD);
  // The success text of the first change may still stand there, so the emptied box is the sign
  // that this change went through.
  await expect.poll(() => page.getByLabel('Aktuelles Passwort').inputValue()).toBe('');
});

test('personal data is saved, and a refusal keeps what was entered', async () => {
  const page = await open('/profile');
  const save = button(page, 'Änderungen speichern');
  const name = page.getByLabel('Anzeigename (optional)');
  await name.fill('Lena H.');
  await name.fill('Lena Hoffmann');
  // Back at the stored name there is nothing to save: the button goes by the values, not by
  // whether somebody typed.
  expect(await save.isDisabled()).toBe(true);

  await name.fill('Lena H.');
  await page.getByRole('combobox', { name: 'Universität' }).click();
  await page.getByPlaceholder('Universität suchen').fill('Köln');
  await page.keyboard.press('Enter');
  await page.getByLabel('Benutzername').fill('neu-hier');
  await save.click();
  const refusal = page.getByText('Dieser Benutzername ist bereits vergeben');
  await refusal.waitFor();
  // Leaving with unsaved entries brings up a question; staying must keep them, also after a
  // refused save.
  await page.getByRole('link', { name: 'Badges' }).click();
  await button(page, 'Weiter bearbeiten').click();
  expect(await name.inputValue()).toBe('Lena H.');

  await page.getByLabel('Benutzername').fill('lena-lernt');
  await refusal.waitFor({ state: 'detached' }); // the button moves up then
  await save.click();
  await page.getByText('Änderungen erfolgreich gespeichert').waitFor();
  await expect.poll(() => save.isDisabled()).toBe(true);
  await page.reload();
  expect(await name.inputValue()).toBe('Lena H.');
  expect(await page.getByRole('combobox', { name: 'Universität' }).textContent()).toBe('Universität zu Köln');
});

test('however often somebody presses back before they answer, they stay or get there', async () => {
  const page = await open('/profile/badges');
  const path = () => new URL(page.url()).pathname;
  // Builds the history of badges, history and personal data, so two steps back lead to the badges.
  for (const name of ['Verlauf', 'Persönliche Daten']) await page.getByRole('link', { name }).click();
  await page.getByLabel('Vorname (optional)').fill('Leni');
  const pressBackTwice = async () => {
    for (const place of ['/profile/history', '/profile/badges']) {
      await page.evaluate(() => window.history.back());
      await expect.poll(path).toBe(place);
    }
  };

  await pressBackTwice();
  await button(page, 'Weiter bearbeiten').click();
  // Staying has to undo both steps back, and leave the history so that the same two can be taken
  // again.
  await expect.poll(path).toBe('/profile');
  await pressBackTwice();
  await button(page, 'Verwerfen').click();
  // The address already said badges before the answer, so only the heading proves that the page
  // followed.
  await page.getByRole('heading', { name: 'Badges', level: 1 }).waitFor();
  expect(path()).toBe('/profile/badges');
});

test('saving here does not undo what was changed on another device', async () => {
  const page = await open('/profile');
  const firstName = page.getByLabel('Vorname (optional)');
  const lastName = page.getByLabel('Nachname (optional)');
  await lastName.fill('Hoffmann-Weber');
  app.backend.db.prepare('update profile set firstName = ? where handle = ?').run('Helena', 'lena-lernt');

  // With the clock two minutes on and the window seemingly looked at again, the page reads the
  // profile anew. The untouched first name takes the new value, the edited last name keeps its
  // own.
  await page.clock.setSystemTime(Date.now() + 120_000);
  await page.evaluate(() => window.dispatchEvent(new Event('visibilitychange')));
  await expect.poll(() => firstName.inputValue()).toBe('Helena');
  await button(page, 'Änderungen speichern').click();
  await page.getByText('Änderungen erfolgreich gespeichert').waitFor();
  await page.reload();
  expect([await firstName.inputValue(), await lastName.inputValue()]).toEqual(['Helena', 'Hoffmann-Weber']);
});

test('a profile picture is made small and shown; what is no picture is turned away', async () => {
  const page = await open('/profile');
  await button(page, 'Profilbild ändern').click();
  const picker = page.getByLabel('Bild', { exact: true });
  const send = button(page, 'Hochladen und speichern');

  await picker.setInputFiles({ name: 'ich.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-') });
  await page.getByText('Ungültige Datei').waitFor();
  expect(await send.isDisabled()).toBe(true);

  const picture = await page.screenshot({ clip: { x: 0, y: 0, width: 600, height: 300 } });
  await picker.setInputFiles({ name: 'ICH.PNG', mimeType: 'image/png', buffer: picture });
  await page.route('**/files/*', (route) => route.fulfill({ status: 503 }));
  await send.click();
  await page.getByText('Es ist ein Fehler beim Hochladen').waitFor();
  await page.unroute('**/files/*');
  // The dialog kept the chosen picture, so a second click is enough.
  await send.click();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  const shown = page.getByAltText('Profilbild', { exact: true });
  await shown.waitFor();
  // The clip is twice as wide as high, and 600 by 300 comes out as 150 by 75: smaller, in the same
  // proportion.
  expect(
    await shown.evaluate((image: HTMLImageElement) => [image.naturalWidth, image.naturalHeight]),
  ).toEqual([150, 75]);
});

test('the history goes on while somebody scrolls, and after a failure', async () => {
  const page = await open('/profile/history');
  await page.getByText('Verdrängt § 816 BGB').waitFor();
  await page.route(/getViewsHistory/, (route) => route.abort());
  await page.reload();
  const retry = button(page, 'Erneut versuchen');
  await retry.waitFor();
  await page.unroute(/getViewsHistory/);
  await retry.click();

  const end = page.getByText('Der Verlauf ist auf 14 Tage begrenzt.');
  await expect
    .poll(async () => {
      // One turn of the wheel may end where the next part is still to load, so each try scrolls
      // again until the end is visible.
      await page.mouse.wheel(0, 2000);
      return end.isVisible();
    })
    .toBe(true);
  expect(await page.getByRole('main').getByRole('listitem').count()).toBe(25);
});

test('the menu stands beside the page, or above it in a narrow window', async () => {
  const page = await open('/profile');
  await page.goto('/profile?utm_source=newsletter');
  const menu = page.getByRole('navigation', { name: 'Profil', exact: true });
  await menu.getByText(/^Lena H/).waitFor();
  expect(await menu.locator('[aria-current="page"]').textContent()).toBe('Persönliche Daten');

  await page.setViewportSize({ width: 1023, height: 700 });
  await menu.waitFor({ state: 'hidden' });
  await page.setViewportSize({ width: 360, height: 640 });
  const chips = page.getByRole('navigation', { name: 'Bereiche des Profils' });
  await chips.getByRole('button', { name: 'Alle' }).click();
  await page.getByRole('dialog').getByRole('link', { name: 'Datenschutz' }).click();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  await page.getByRole('heading', { name: 'Datenschutz' }).waitFor();
  const chip = chips.getByRole('link', { name: 'Datenschutz' });
  await expect.poll(() => chip.getAttribute('aria-current')).toBe('page');
  // The chosen chip must have been scrolled into sight: its left edge lies under 260 of the 360
  // pixels. A chip without a box counts as 360 and fails.
  await expect.poll(async () => (await chip.boundingBox())?.x ?? 360).toBeLessThan(260);
});

test('after signing out nothing of the last user is left', async () => {
  const page = await open('/profile');
  await page.getByLabel('Anzeigename (optional)').fill('Noch nicht gespeichert');
  await page.getByRole('link', { name: 'E-Mail ändern' }).click();
  await button(page, 'Verwerfen').click();
  await page.getByLabel('Neue E-Mail-Adresse').fill('lena@beispiel.de');
  const menu = page.getByRole('navigation', { name: 'Profil', exact: true });
  await menu.getByRole('button', { name: 'Abmelden' }).click();

  const identifier = page.getByLabel('E-Mail oder Benutzername');
  // The visible text and both stores in one string. Text in input boxes is not part of it, so the
  // identifier is checked by itself.
  const traces = () =>
    page.evaluate(() => JSON.stringify([document.body.innerText, localStorage, sessionStorage]));
  // The first round looks at the page after signing out, the second at what the back button leads
  // to.
  for (let step = 0; step < 2; step++) {
    await identifier.waitFor();
    expect(await identifier.inputValue()).toBe('');
    expect(await traces()).not.toMatch(/lena|hoffmann|gespeichert/i);
    await page.goBack();
  }
});

test('whoever came with Google keeps the address, and can add a password', async () => {
  const page = await open('/profile/change-email');
  // Turns every password account in the shared database into a Google one, not just Lena's, so a
  // test added behind this one starts from that state.
  app.backend.db.prepare(`update account set providerId = 'google' where providerId = 'credential'`).run();
  await page.reload();
  await page.getByText('Anmeldung über einen externen Anbieter').waitFor();
  expect(await page.getByLabel('Neue E-Mail-Adresse').isDisabled()).toBe(true);

  await page.getByRole('link', { name: 'Passwort ändern' }).click();
  await page.getByRole('heading', { name: 'Passwort festlegen' }).waitFor();
  await page.getByLabel('Passwort', { exact: true }).fill(SAMPLE_PASSWORD);
  await page.getByLabel('Passwort erneut eingeben').fill(SAMPLE_PASSWORD);
  // The page cannot ask whether there is a password now, so the new heading must come from the
  // successful change, and the failed question must not show as an alert.
  await page.route(/getPasswordLoginStatus/, (route) => route.abort());
  await page.keyboard.press('Enter');
  await page.getByRole('heading', { name: 'Passwort ändern' }).waitFor();
  await page.getByText('Dein Passwort wurde erfolgreich festgelegt').waitFor();
  expect(await page.getByRole('main').getByRole('alert').count()).toBe(0);
});
