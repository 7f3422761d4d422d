/*
 * Pins how a pathname maps to its section path: trailing slash, nested pages, the create page that
 * counts as goals, and pages that return themselves.
 */
import { expect, test } from 'vitest';

import { activeSectionPath } from './sections';

test.each([
  ['/lernplaner/', '/lernplaner'],
  ['/lernplaner/plan/tag/2026-02-02', '/lernplaner/plan'],
  ['/lernplaner/ziele/klausur/pakete/skript', '/lernplaner/ziele'],
  ['/lernplaner/anlegen', '/lernplaner/ziele'],
  ['/lernplaner/einstellungen', '/lernplaner/einstellungen'],
  ['/lernplaner/willkommen', '/lernplaner/willkommen'],
])('%s belongs to %s', (pathname, section) => {
  expect(activeSectionPath(pathname)).toBe(section);
});
