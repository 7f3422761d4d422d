/*
 * Runs two ways of getting flashcards in a real browser: importing an Anki package, and having
 * cards generated from a text, edited and saved. beforeAll starts one web app, opens a page on
 * /favicon.svg and signs it in, and both tests then share that page. Each test begins with its own
 * goto, so neither depends on the screen the other left behind.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { makeAnkiPackage } from '../backend/flashcards/anki/testing';
import { JONAS } from '../backend/story';
import { hasFocus } from './support/browser';
import { signInElsewhere, startWebApp, type WebApp } from './support/webApp';

let app: WebApp;
let page: Page;
beforeAll(async () => {
  app = await startWebApp();
  app.backend.switches.aiAnswerMs = 50;
  page = await app.visit('/favicon.svg');
  await signInElsewhere(page, app.backend, JONAS);
});
afterAll(() => app?.stop());

/**
 * Without exact, "Importieren" would also match "Datei importieren", as names are otherwise
 * compared by substring and without regard to case.
 */
const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click();

test('a deck comes over from Anki with its sets, and stays in the history', async () => {
  await page.goto('/flashcards/settings');
  await press('Datei importieren');
  // Of these two notes the second nests c2 inside c1. So one card is imported, while the other
  // goes into the list to download and is explained in the import's history.
  await page.locator('input[type=file]').setInputFiles({
    name: 'Strafrecht.apkg',
    mimeType: 'application/octet-stream',
    buffer: makeAnkiPackage({
      notes: [
        { deck: 'Strafrecht::BT', fields: ['Was ist eine <b>Sache</b>?', 'Ein körperlicher Gegenstand'] },
        { deck: 'Strafrecht::BT', notetype: 'cloze', fields: ['{{c1::Eine {{c2::Lücke}}}}', ''] },
      ],
    }),
  });
  await press('Importieren');
  await page.getByText('1 Standard-Karteikarte importiert').waitFor();

  // The wait is set up before the click and awaited after it, so a download that starts at once
  // isn't missed.
  const download = page.waitForEvent('download');
  await press('Liste herunterladen');
  expect((await download).suggestedFilename()).toMatch(/^anki-import-nicht-importiert-[\d-]{10}\.csv$/);
  await press('Fertig');
  await press('Importübersicht für Strafrecht.apkg öffnen');
  await page.getByText('Verschachtelte Lückentexte werden nicht unterstützt').first().waitFor();

  await page.goto('/flashcards/my-cards');
  // The field held "<b>Sache</b>", so the row's name must come without the tags.
  await page.getByRole('row', { name: 'Was ist eine Sache?' }).waitFor();
  await page.getByText('Anki-Import', { exact: true }).first().waitFor();
});

test('a card by the AI is changed above the list of all that it wrote, and is saved there', async () => {
  await page.goto('/flashcards/my-cards');
  await press('Karte erstellen');
  await press('Mit KI erstellen');
  await page
    .getByLabel('Text für Karteikarten *')
    .fill(
      'Besitz ist die tatsächliche Gewalt über eine Sache. Eigentum ist das Recht an einer Sache, § 903 BGB.',
    );
  await press('Karteikarten generieren');
  await page.getByText('Generierte Karteikarten (2)').waitFor();

  await press('Bearbeiten und speichern');
  await page.getByRole('textbox', { name: 'Antwort' }).click();
  await page.keyboard.type('Genau: ');
  await press('Erstellen und schließen');
  await page.getByText('Gespeichert', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Speichern', exact: true }).press('Enter');
  await page.getByText(/^Alle Karten sind gespeichert/).waitFor();
  // The save button was pressed by keyboard, so the focus needs a place to go on from once saving
  // is done.
  await expect.poll(() => hasFocus(page.getByRole('button', { name: 'Sets bearbeiten' }).last())).toBe(true);
  await page.getByRole('dialog').getByRole('button', { name: 'Schließen' }).last().click();
  await page.getByRole('row', { name: 'Was ist Besitz?' }).waitFor();
});
