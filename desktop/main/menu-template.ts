/*
 * Turns one snapshot of facts about the app into Electron menu templates, one arrangement for
 * macOS and one for Windows. Three small builders sort the entries by who acts on a click: the
 * page, the main process or the shell. Entries that both systems show are built once per call, and
 * the two template functions merely arrange them. Nothing is updated afterwards, so labels and
 * enabled flags hold for the state passed in, and any change of state needs a new call and a new
 * menu.
 */
import type { MenuItemConstructorOptions as Entry } from 'electron';

import type { DesktopMainAction } from '@/lib/desktop/channels';
import {
  type DesktopMenuCommand,
  getDesktopMenuCommandId,
  type NavigationPage,
} from '@/lib/desktop/contract';

import { formatReviewLabel } from '../shared/dock-menu';
import { MAC_MENU_ACCELERATORS, WINDOWS_MENU_ACCELERATORS } from '../shared/menu-accelerators';
import {
  getMenuRoleLabels,
  MAC_ROLE_ACCELERATORS,
  type MenuRole,
  WINDOWS_ROLE_ACCELERATORS,
} from '../shared/menu-roles';
import type { MenuState } from '../shared/menu-state';

/**
 * The way out for clicks that no shell role handles. The templates touch neither a window nor a
 * channel themselves, so they can be built with stubs.
 */
export type MenuServices = {
  reloadWithoutCache: () => void;
  runMainAction: (action: DesktopMainAction) => void;
  sendMenuCommand: (command: DesktopMenuCommand) => void;
  showBuildInfo: () => void;
};

type MenuFacts = { appName: string; isDeveloperBuild: boolean; platform: string; state: MenuState };

/**
 * The same object stands at many places in both templates, so it must not be changed in place.
 */
const SEPARATOR: Entry = { type: 'separator' };

/** Where "Gehe zu" leads. */
const DESTINATIONS: Record<Exclude<NavigationPage, 'changelog' | 'search' | 'settings'>, string> = {
  home: 'Home',
  'learning-paths': 'Lernpfade',
  library: 'Bibliothek',
  flashcards: 'Karteikarten',
  forum: 'Forum',
  lernplaner: 'Lernplaner',
  'personal-space': 'Collections',
  favorites: 'Favoriten',
  history: 'Verlauf',
  notifications: 'Benachrichtigungen',
};
/**
 * `Object.entries` widens the keys to plain strings, and the cast restores the page names. The
 * order of the table is the order in the menu. The three excluded pages have entries of their own
 * elsewhere in the templates.
 */
const destinations = Object.entries(DESTINATIONS) as [NavigationPage, string][];

/**
 * The application menu for one system and one moment.
 *
 * Going back and searching are the page's own: its router and its find bar know more than the web view does.
 */
export function createMenuTemplates(
  { appName, isDeveloperBuild, platform, state }: MenuFacts,
  { reloadWithoutCache, runMainAction, sendMenuCommand, showBuildInfo }: MenuServices,
) {
  // Every system other than macOS gets the Windows shortcuts and the ampersand labels.
  const isMac = platform === 'darwin';
  const accelerators = isMac ? MAC_MENU_ACCELERATORS : WINDOWS_MENU_ACCELERATORS;
  const roleAccelerators = isMac ? MAC_ROLE_ACCELERATORS : WINDOWS_ROLE_ACCELERATORS;
  const roleLabels = getMenuRoleLabels(appName, platform);

  /** Something that the page does, for those who are signed in. */
  function commandItem(label: string, command: DesktopMenuCommand, condition = true): Entry {
    // Being signed in comes first: with `canGoBack` true but no user, the entry for going back
    // stays disabled. Entries that pass no condition depend on the user alone.
    return {
      accelerator: accelerators[getDesktopMenuCommandId(command)],
      click: () => sendMenuCommand(command),
      enabled: state.user !== null && condition,
      label,
    };
  }

  /** Something that the main process does. */
  function actionItem(label: string, action: DesktopMainAction): Entry {
    // Sets no `enabled`, which Electron takes as enabled, so these entries work for people who are
    // signed out, too.
    return { accelerator: accelerators[action], click: () => runMainAction(action), label };
  }

  /** Something that the shell does. */
  function roleItem(role: MenuRole): Entry {
    // Electron carries out a role itself, so there is no `click`. Label and accelerator are given
    // explicitly because they replace the role's defaults.
    return { accelerator: roleAccelerators[role], label: roleLabels[role], role };
  }

  function menu(label: string, submenu: Entry[]): Entry {
    // On Windows the ampersand makes the first letter the Alt key of a top-level menu: `&Datei`
    // opens with Alt+D. The initials D, B, A, G, H and E differ today; a new menu needs one that
    // is still free.
    return { label: isMac ? label : `&${label}`, submenu };
  }

  // macOS shows the first menu as the app's own, which is why settings, account and quit stand
  // there and not under "Ablage".
  function buildMacTemplate(): Entry[] {
    return [
      menu(appName, [
        roleItem('about'),
        updateItem,
        SEPARATOR,
        settingsItem,
        ...accountItems,
        SEPARATOR,
        roleItem('services'),
        SEPARATOR,
        roleItem('hide'),
        roleItem('hideOthers'),
        roleItem('unhide'),
        SEPARATOR,
        roleItem('quit'),
      ]),
      menu('Ablage', [...createItems, SEPARATOR, roleItem('close')]),
      ...buildSharedMenus(),
      {
        // The role adds the open windows; its standard entries would be English.
        ...menu('Fenster', [roleItem('minimize'), roleItem('zoom'), SEPARATOR, roleItem('front')]),
        role: 'window',
      },
      { ...menu('Hilfe', helpItems), role: 'help' },
      ...developerMenus,
    ];
  }

  // Without an app menu, settings, account and quit move to "Datei", and updates and the about box
  // to "Hilfe". `accountItems` follows `settingsItem` directly in both templates, so an empty list
  // never leaves two separators side by side.
  function buildWindowsTemplate(): Entry[] {
    return [
      menu('Datei', [...createItems, SEPARATOR, settingsItem, ...accountItems, SEPARATOR, roleItem('quit')]),
      ...buildSharedMenus(),
      menu('Hilfe', [...helpItems, SEPARATOR, updateItem, roleItem('about')]),
      ...developerMenus,
    ];
  }

  // The editing roles are more than decoration on macOS: there, shortcuts such as Cmd+C reach text
  // fields through the menu.
  function buildSharedMenus(): Entry[] {
    return [
      menu('Bearbeiten', [
        roleItem('undo'),
        roleItem('redo'),
        SEPARATOR,
        roleItem('cut'),
        roleItem('copy'),
        roleItem('paste'),
        roleItem('selectAll'),
        SEPARATOR,
        {
          label: 'Suchen',
          submenu: [
            commandItem('Suchen …', { type: 'find', action: 'open' }),
            commandItem('Weitersuchen', { type: 'find', action: 'next' }),
            commandItem('Rückwärts suchen', { type: 'find', action: 'previous' }),
          ],
        },
      ]),
      menu('Ansicht', [
        commandItem('Seitenleiste ein-/ausblenden', { type: 'toggle-sidebar' }),
        SEPARATOR,
        roleItem('reload'),
        SEPARATOR,
        roleItem('resetZoom'),
        roleItem('zoomIn'),
        roleItem('zoomOut'),
        SEPARATOR,
        roleItem('togglefullscreen'),
      ]),
      menu('Gehe zu', [
        commandItem('Zurück', { type: 'history', direction: 'back' }, state.canGoBack),
        commandItem('Vor', { type: 'history', direction: 'forward' }, state.canGoForward),
        SEPARATOR,
        ...destinations.map(([page, label]) => commandItem(label, { type: 'navigate', page })),
        SEPARATOR,
        commandItem('Suche', { type: 'navigate', page: 'search' }),
        SEPARATOR,
        commandItem('Heutiger Lernplan', { type: 'learn', target: 'today' }),
        commandItem(formatReviewLabel(state.dueFlashcards), { type: 'learn', target: 'review-flashcards' }),
      ]),
    ];
  }

  // The template functions above refer to these constants but run only after `createMenuTemplates`
  // has returned; calling one earlier in this body would throw. Without a user the first six
  // entries are disabled, while the two main-process actions stay usable.
  const createItems = [
    commandItem('Neue Karteikarte', { type: 'create', item: 'flashcard' }),
    commandItem('Neues Karteikartenset', { type: 'create', item: 'flashcard-set' }),
    commandItem('Neues Dokument', { type: 'create', item: 'document' }),
    commandItem('Neue Collection', { type: 'create', item: 'folder' }),
    commandItem('Datei hochladen …', { type: 'create', item: 'upload' }),
    commandItem('Neue Forumfrage …', { type: 'create', item: 'forum-question' }),
    SEPARATOR,
    actionItem('Link kopieren', 'copy-link'),
    actionItem('Im Browser öffnen', 'open-in-browser'),
  ];

  const settingsItem = commandItem('Einstellungen …', { type: 'navigate', page: 'settings' });
  const updateItem = actionItem('Nach Updates suchen …', 'check-updates');

  // An empty name falls back to the email address because of `||`. The first row is disabled since
  // it only informs. A name such as `A&B` becomes `A&&B` in the label and is shown as `A&B` again.
  const accountItems: Entry[] = state.user
    ? [
        // A single ampersand would mark the next letter as a key.
        {
          enabled: false,
          label: `Angemeldet als ${(state.user.name || state.user.email).replaceAll('&', '&&')}`,
        },
        commandItem('Abmelden', { type: 'sign-out' }),
      ]
    : [];

  // The changelog is a page of the app and needs a user; support, diagnostics and the legal pages
  // don't.
  const helpItems = [
    commandItem('Was ist neu', { type: 'navigate', page: 'changelog' }),
    actionItem('Support kontaktieren …', 'contact-support'),
    actionItem('Diagnose-Infos kopieren', 'copy-diagnostics'),
    SEPARATOR,
    actionItem('AGB', 'open-legal-terms'),
    actionItem('Datenschutzerklärung', 'open-legal-privacy'),
    actionItem('Impressum', 'open-legal-imprint'),
  ];

  // Otherwise an empty list, which spreads into the templates as nothing.
  const developerMenus = isDeveloperBuild
    ? [
        menu('Entwickler', [
          roleItem('toggleDevTools'),
          // Not the shell's role: its Shift+CmdOrCtrl+R aligns text in the page's editor.
          { click: reloadWithoutCache, label: 'Ohne Cache neu laden' },
          { click: showBuildInfo, label: 'Build-Info' },
        ]),
      ]
    : [];

  // The caller picks the arrangement, but shortcuts and labels already follow `platform`. The
  // choice must therefore match: `buildMacTemplate` for `darwin`, the other for the rest.
  return { buildMacTemplate, buildWindowsTemplate };
}
