/*
 * Takes the desktop program through one sign-in and three account changes: picture, address and
 * password. The sign-in leaves the program through an external URL, is finished by signInInBrowser
 * and comes back through a second launch, after which the open window goes on to the dashboard.
 * The later steps need that session, so they all run in one test, in order.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { SAMPLE_PASSWORD } from '../backend/story';
import type { Desktop } from './support/desktop';
import { type DesktopProgram, signInInBrowser, startDesktopProgram } from './support/desktopProgram';

let program: DesktopProgram;
let desktop: Desktop;

beforeAll(async () => {
  program = await startDesktopProgram();
  desktop = await program.launch();
});
// The optional calls keep the cleanup working when the start failed before a variable was set.
afterAll(async () => {
  await desktop?.close();
  await program?.stop();
});

test('picture, address and password change in the desktop program too', async () => {
  const { page } = desktop;
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await press('Im Browser anmelden');
  // The click returns before the URL is handed out, so the list is polled first; read too early it
  // would be empty.
  await expect.poll(() => desktop.openedExternally()).toHaveLength(1);
  const [signInUrl = ''] = await desktop.openedExternally();
  await desktop.secondLaunch(await signInInBrowser(program.backend, signInUrl));

  await page.waitForURL('**/dashboard');
  await page.goto(new URL('/profile', page.url()).href);
  await press('Profilbild ändern');
  const buffer = await page.screenshot({ clip: { x: 0, y: 0, width: 600, height: 300 } });
  const file = { name: 'ich.png', mimeType: 'image/png', buffer };
  await page.getByLabel('Bild', { exact: true }).setInputFiles(file);
  await press('Hochladen und speichern');
  await page.getByAltText('Profilbild', { exact: true }).waitFor();

  const email = 'lena.am.rechner@beispiel.de';
  await page.getByRole('link', { name: 'E-Mail ändern' }).click();
  await page.getByLabel('Neue E-Mail-Adresse').fill(email);
  await press('Code senden');
  const code = page.getByLabel('Bestätigungscode');
  await code.waitFor();
  // Filling in the code is enough: no button is pressed before the success text is awaited.
  await code.fill(program.backend.mailbox.read(email)[0]?.code ?? '');
  await page.getByText(`Du meldest dich ab jetzt mit ${email} an.`).waitFor();

  await page.getByRole('link', { name: 'Passwort ändern' }).click();
  await page.getByLabel('Aktuelles Passwort').fill(SAMPLE_PASSWORD);
  await page.getByLabel('Neues Passwort', { exact: true }).fill('noch-besser-lernen');
  await page.getByLabel('Neues Passwort erneut eingeben').fill('noch-besser-lernen');
  await press('Passwort ändern');
  await page.getByText('Dein Passwort wurde erfolgreich geändert').waitFor();
});
