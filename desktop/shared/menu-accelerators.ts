/*
 * Assigns keyboard shortcuts to menu commands, in one table for macOS and one for Windows. Each
 * starts from the shared entries and adds the keys that differ by system.
 */
import type { DesktopMainAction } from '@/lib/desktop/channels';
import type { DesktopMenuCommandId } from '@/lib/desktop/contract';

/**
 * Partial, because a command may go without a shortcut: `toggle-sidebar` has one on macOS only.
 */
type MenuAccelerators = Partial<Record<DesktopMainAction | DesktopMenuCommandId, string>>;

/**
 * `CmdOrCtrl` means Command on macOS and Control elsewhere, so one string serves both tables.
 */
const SHARED_MENU_ACCELERATORS: MenuAccelerators = {
  'copy-link': 'CmdOrCtrl+Shift+C',
  'create.document': 'Alt+CmdOrCtrl+N',
  'create.flashcard': 'CmdOrCtrl+N',
  'create.flashcard-set': 'Shift+CmdOrCtrl+N',
  'find.open': 'CmdOrCtrl+F',
  'navigate.home': 'CmdOrCtrl+1',
  'navigate.learning-paths': 'CmdOrCtrl+2',
  'navigate.library': 'CmdOrCtrl+3',
  'navigate.flashcards': 'CmdOrCtrl+4',
  'navigate.forum': 'CmdOrCtrl+5',
  'navigate.lernplaner': 'CmdOrCtrl+6',
  'navigate.personal-space': 'CmdOrCtrl+7',
  'navigate.favorites': 'CmdOrCtrl+8',
  'navigate.history': 'CmdOrCtrl+9',
  'navigate.search': 'CmdOrCtrl+K',
  'navigate.settings': 'CmdOrCtrl+,',
};

/**
 * The shared entries are spread first, so an entry below would win over a shared one of the same
 * name.
 */
export const MAC_MENU_ACCELERATORS: MenuAccelerators = {
  ...SHARED_MENU_ACCELERATORS,
  'find.next': 'CmdOrCtrl+G',
  'find.previous': 'Shift+CmdOrCtrl+G',
  'history.back': 'CmdOrCtrl+[',
  'history.forward': 'CmdOrCtrl+]',
  'toggle-sidebar': 'Control+CmdOrCtrl+S', // CmdOrCtrl+B is bold in the editor
};

export const WINDOWS_MENU_ACCELERATORS: MenuAccelerators = {
  ...SHARED_MENU_ACCELERATORS,
  'find.next': 'F3',
  'find.previous': 'Shift+F3',
  'history.back': 'Alt+Left',
  'history.forward': 'Alt+Right',
};
