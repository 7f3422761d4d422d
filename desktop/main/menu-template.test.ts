/*
 * Turns the menu templates into plain text and compares them with what a user should see on macOS
 * and Windows, signed in and signed out. `describeMenu` builds a template with callbacks that only
 * note what they were asked to do, then walks the entries and clicks each one to learn its effect.
 * No Electron menu is built, so the text shows just what the template itself says. The last test
 * leaves the templates aside and checks the shortcut tables.
 */
import type { MenuItemConstructorOptions as Entry } from 'electron';
import { expect, test } from 'vitest';

import type { DesktopUser } from '@/lib/desktop/channels';
import { getDesktopMenuCommandId } from '@/lib/desktop/contract';

import { MAC_MENU_ACCELERATORS, WINDOWS_MENU_ACCELERATORS } from '../shared/menu-accelerators';
import { type MenuState, SIGNED_OUT_STATE } from '../shared/menu-state';
import { createMenuTemplates } from './menu-template';

/**
 * The ampersand is there on purpose: in a label a single one marks the access key, so the
 * snapshots expect `Lena && Co.`.
 */
const user: DesktopUser = {
  email: 'lena@example.com',
  emailVerified: true,
  id: 'u1',
  image: null,
  name: 'Lena & Co.',
};
/**
 * One direction of the history is open and the other closed, so the snapshots show `Zurück`
 * enabled and `(Vor)` disabled. The 12 has to turn up in the label of the flashcard review.
 */
const signedIn: MenuState = { canGoBack: true, canGoForward: false, dueFlashcards: 12, user };

type Menu = { platform: 'darwin' | 'win32'; state: MenuState; isDeveloperBuild?: boolean };

/** The menu as one reads it: keys on the right, disabled entries in parentheses, and what a click does. */
function describeMenu({ platform, state, isDeveloperBuild = false }: Menu) {
  // Shared by the callbacks, which write it, and `describeEntry`, which reads it right after the
  // click.
  let effect = '';
  const { buildMacTemplate, buildWindowsTemplate } = createMenuTemplates(
    { appName: 'Veltrana', isDeveloperBuild, platform, state },
    {
      reloadWithoutCache: () => (effect = 'reload without cache'),
      runMainAction: (action) => (effect = action),
      // The id makes a command readable in one word: going back in the history appears as
      // `history.back`.
      sendMenuCommand: (command) => (effect = getDesktopMenuCommandId(command)),
      showBuildInfo: () => (effect = 'build info'),
    },
  );

  // Gives the line of one entry followed by the lines of its submenu, two spaces deeper.
  const describeEntry = (entry: Entry, indent: string): string[] => {
    if (entry.type === 'separator') return [`${indent}--`];
    const { accelerator, click, enabled = true, label, role } = entry;
    // Set anew for each entry, or one without a click would show the effect of the entry before. A
    // role stands in brackets, and a click would replace it.
    effect = role ? `[${role}]` : '';
    // Disabled entries are clicked as well, which is why `(Vor)` still shows `history.forward`.
    (click as (() => void) | undefined)?.();
    // Missing parts drop out with their separator: `Neue Collection` has no shortcut, so its line
    // is `Neue Collection | create.folder`.
    const parts = [enabled ? label : `(${label})`, accelerator, effect].filter(Boolean);
    return [`${indent}${parts.join(' | ')}`, ...describeEntries(entry.submenu as Entry[], `${indent}  `)];
  };
  // An entry without a submenu passes undefined, which becomes an empty list and ends the
  // recursion.
  const describeEntries = (entries: Entry[] = [], indent = '') =>
    entries.flatMap((entry) => describeEntry(entry, indent));

  return describeEntries(platform === 'darwin' ? buildMacTemplate() : buildWindowsTemplate());
}

test('the menus of macOS', () => {
  // The whole text counts: order, separators, labels, shortcuts and effects. Settings, account and
  // updates stand in the menu named after the app, and the developer menu is absent because the
  // flag is off by default.
  expect(describeMenu({ platform: 'darwin', state: signedIn }).join('\n')).toMatchInlineSnapshot(`
    "Veltrana
      Über Veltrana | [about]
      Nach Updates suchen … | check-updates
      --
      Einstellungen … | CmdOrCtrl+, | navigate.settings
      (Angemeldet als Lena && Co.)
      Abmelden | sign-out
      --
      Dienste | [services]
      --
      Veltrana ausblenden | Command+H | [hide]
      Andere ausblenden | Command+Alt+H | [hideOthers]
      Alle einblenden | [unhide]
      --
      Veltrana beenden | CommandOrControl+Q | [quit]
    Ablage
      Neue Karteikarte | CmdOrCtrl+N | create.flashcard
      Neues Karteikartenset | Shift+CmdOrCtrl+N | create.flashcard-set
      Neues Dokument | Alt+CmdOrCtrl+N | create.document
      Neue Collection | create.folder
      Datei hochladen … | create.upload
      Neue Forumfrage … | create.forum-question
      --
      Link kopieren | CmdOrCtrl+Shift+C | copy-link
      Im Browser öffnen | open-in-browser
      --
      Fenster schließen | CommandOrControl+W | [close]
    Bearbeiten
      Widerrufen | CommandOrControl+Z | [undo]
      Wiederholen | Shift+CommandOrControl+Z | [redo]
      --
      Ausschneiden | CommandOrControl+X | [cut]
      Kopieren | CommandOrControl+C | [copy]
      Einsetzen | CommandOrControl+V | [paste]
      Alles auswählen | CommandOrControl+A | [selectAll]
      --
      Suchen
        Suchen … | CmdOrCtrl+F | find.open
        Weitersuchen | CmdOrCtrl+G | find.next
        Rückwärts suchen | Shift+CmdOrCtrl+G | find.previous
    Ansicht
      Seitenleiste ein-/ausblenden | Control+CmdOrCtrl+S | toggle-sidebar
      --
      Neu laden | CmdOrCtrl+R | [reload]
      --
      Originalgröße | CommandOrControl+0 | [resetZoom]
      Vergrößern | CommandOrControl+Plus | [zoomIn]
      Verkleinern | CommandOrControl+- | [zoomOut]
      --
      Vollbildmodus | Control+Command+F | [togglefullscreen]
    Gehe zu
      Zurück | CmdOrCtrl+[ | history.back
      (Vor) | CmdOrCtrl+] | history.forward
      --
      Home | CmdOrCtrl+1 | navigate.home
      Lernpfade | CmdOrCtrl+2 | navigate.learning-paths
      Bibliothek | CmdOrCtrl+3 | navigate.library
      Karteikarten | CmdOrCtrl+4 | navigate.flashcards
      Forum | CmdOrCtrl+5 | navigate.forum
      Lernplaner | CmdOrCtrl+6 | navigate.lernplaner
      Collections | CmdOrCtrl+7 | navigate.personal-space
      Favoriten | CmdOrCtrl+8 | navigate.favorites
      Verlauf | CmdOrCtrl+9 | navigate.history
      Benachrichtigungen | navigate.notifications
      --
      Suche | CmdOrCtrl+K | navigate.search
      --
      Heutiger Lernplan | learn.today
      Karteikarten wiederholen (12 fällig) | learn.review-flashcards
    Fenster | [window]
      Im Dock ablegen | CommandOrControl+M | [minimize]
      Zoomen | [zoom]
      --
      Alle nach vorne bringen | [front]
    Hilfe | [help]
      Was ist neu | navigate.changelog
      Support kontaktieren … | contact-support
      Diagnose-Infos kopieren | copy-diagnostics
      --
      AGB | open-legal-terms
      Datenschutzerklärung | open-legal-privacy
      Impressum | open-legal-imprint"
  `);
});

test('the menus of Windows, in a build for developers', () => {
  // Windows has no menu named after the app, so settings, account and quitting move to `&Datei`,
  // and updates and the about entry to `&Hilfe`. Several keys differ too, such as F3 for the next
  // match and Alt+Left for going back. The flag adds `&Entwickler` at the end.
  const menu = describeMenu({ platform: 'win32', state: signedIn, isDeveloperBuild: true });
  expect(menu.join('\n')).toMatchInlineSnapshot(`
    "&Datei
      Neue Karteikarte | CmdOrCtrl+N | create.flashcard
      Neues Karteikartenset | Shift+CmdOrCtrl+N | create.flashcard-set
      Neues Dokument | Alt+CmdOrCtrl+N | create.document
      Neue Collection | create.folder
      Datei hochladen … | create.upload
      Neue Forumfrage … | create.forum-question
      --
      Link kopieren | CmdOrCtrl+Shift+C | copy-link
      Im Browser öffnen | open-in-browser
      --
      Einstellungen … | CmdOrCtrl+, | navigate.settings
      (Angemeldet als Lena && Co.)
      Abmelden | sign-out
      --
      Beenden | [quit]
    &Bearbeiten
      Rückgängig | CommandOrControl+Z | [undo]
      Wiederholen | Ctrl+Y | [redo]
      --
      Ausschneiden | CommandOrControl+X | [cut]
      Kopieren | CommandOrControl+C | [copy]
      Einfügen | CommandOrControl+V | [paste]
      Alles auswählen | CommandOrControl+A | [selectAll]
      --
      Suchen
        Suchen … | CmdOrCtrl+F | find.open
        Weitersuchen | F3 | find.next
        Rückwärts suchen | Shift+F3 | find.previous
    &Ansicht
      Seitenleiste ein-/ausblenden | toggle-sidebar
      --
      Neu laden | CmdOrCtrl+R | [reload]
      --
      Originalgröße | CommandOrControl+0 | [resetZoom]
      Vergrößern | CommandOrControl+Plus | [zoomIn]
      Verkleinern | CommandOrControl+- | [zoomOut]
      --
      Vollbildmodus | F11 | [togglefullscreen]
    &Gehe zu
      Zurück | Alt+Left | history.back
      (Vor) | Alt+Right | history.forward
      --
      Home | CmdOrCtrl+1 | navigate.home
      Lernpfade | CmdOrCtrl+2 | navigate.learning-paths
      Bibliothek | CmdOrCtrl+3 | navigate.library
      Karteikarten | CmdOrCtrl+4 | navigate.flashcards
      Forum | CmdOrCtrl+5 | navigate.forum
      Lernplaner | CmdOrCtrl+6 | navigate.lernplaner
      Collections | CmdOrCtrl+7 | navigate.personal-space
      Favoriten | CmdOrCtrl+8 | navigate.favorites
      Verlauf | CmdOrCtrl+9 | navigate.history
      Benachrichtigungen | navigate.notifications
      --
      Suche | CmdOrCtrl+K | navigate.search
      --
      Heutiger Lernplan | learn.today
      Karteikarten wiederholen (12 fällig) | learn.review-flashcards
    &Hilfe
      Was ist neu | navigate.changelog
      Support kontaktieren … | contact-support
      Diagnose-Infos kopieren | copy-diagnostics
      --
      AGB | open-legal-terms
      Datenschutzerklärung | open-legal-privacy
      Impressum | open-legal-imprint
      --
      Nach Updates suchen … | check-updates
      Über Veltrana | [about]
    &Entwickler
      Entwicklertools | Ctrl+Shift+I | [toggleDevTools]
      Ohne Cache neu laden | reload without cache
      Build-Info | build info"
  `);
});

test('a stranger can read, ask for help and leave', () => {
  const lines = describeMenu({ platform: 'win32', state: SIGNED_OUT_STATE });
  // Keeps the lines that have a key or an effect, then drops those with parentheses, which are
  // disabled, and those with a role in brackets. `&Datei` has neither key nor effect and falls out
  // at the first condition.
  const usable = lines.filter((line) => line.includes(' | ') && !/\(.+\)|\[\w+\]/.test(line));
  // The list is exact, so a further entry that becomes usable without a sign-in fails the test.
  // Only the label is compared: `Link kopieren | CmdOrCtrl+Shift+C | copy-link` becomes `Link
  // kopieren`.
  expect(usable.map((line) => line.trim().split(' | ')[0])).toEqual([
    'Link kopieren',
    'Im Browser öffnen',
    'Support kontaktieren …',
    'Diagnose-Infos kopieren',
    'AGB',
    'Datenschutzerklärung',
    'Impressum',
    'Nach Updates suchen …',
  ]);
  // Searched in all lines, since the account entry is disabled and the filter above would have
  // hidden it.
  expect(lines.join()).not.toContain('Angemeldet');
});

test('somebody without a name is called by the address', () => {
  // An empty name counts as none, so the label must fall back to the email address.
  const state = { ...signedIn, user: { ...user, name: '' } };
  expect(describeMenu({ platform: 'darwin', state }).join()).toContain('(Angemeldet als lena@example.com)');
});

test('no entry takes a shortcut of the page’s editor', () => {
  // Each letter or digit stands for one shortcut with the modifiers of its row: the `C` in the
  // last row is `Alt+CmdOrCtrl+C`.
  const RESERVED_BY_RENDERER = [
    ...'ABCEISUVXYZ'.split('').map((key) => `CmdOrCtrl+${key}`),
    ...'BLERJHSXZ789'.split('').map((key) => `CmdOrCtrl+Shift+${key}`),
    ...'C0123456'.split('').map((key) => `Alt+CmdOrCtrl+${key}`),
  ].map(toComparable);
  // Both tables are checked in one run, whatever system the test runs on.
  const taken = [MAC_MENU_ACCELERATORS, WINDOWS_MENU_ACCELERATORS].flatMap((table) => Object.values(table));
  // An entry without a shortcut becomes an empty string, which matches nothing. Filtering, instead
  // of a yes or no, makes a failure name the shortcuts that clash.
  expect(taken.filter((keys) => RESERVED_BY_RENDERER.includes(toComparable(keys ?? '')))).toEqual([]);
});

/**
 * The order of the keys does not matter: `Shift+CmdOrCtrl+N` and `CmdOrCtrl+Shift+N` both become
 * `CmdOrCtrl+N+Shift`. It may stand below its use, because the test runs after the module has
 * loaded.
 */
const toComparable = (accelerator: string) => accelerator.split('+').toSorted().join('+');
