/*
 * Turns a menu command into one of the page's own operations, which the caller hands in as
 * functions, so nothing here touches router or components directly. The returned `run` picks the
 * operation by command type, with the tables below giving the addresses. It awaits navigation and
 * signing out, so their failures reach its caller.
 */
import type { NavigateOptions } from '@tanstack/react-router';

import type { DesktopMenuCommand, NavigationPage } from './contract';

type CommandOf<Type> = Extract<DesktopMenuCommand, { type: Type }>;
/** Created on a page of its own, which hears of it when it is there. */
type IntentItem = Exclude<CommandOf<'create'>['item'], 'flashcard-set' | 'upload'>;

/** What the page can do for a menu. */
type MenuOperations = {
  goTo: (location: NavigateOptions) => unknown;
  historyBack: () => void;
  historyForward: () => void;
  isModalDialogOpen: () => boolean;
  lernplanerToday: () => NavigateOptions;
  openFind: () => void;
  /**
   * 1 goes to the next match, -1 to the previous one.
   */
  stepFind: (step: 1 | -1) => void;
  openFlashcardSetEditor: () => void;
  requestIntent: (item: IntentItem) => void;
  signOut: () => unknown;
  toggleSidebar: () => void;
};

export function createDesktopMenuCommandRunner(operations: MenuOperations) {
  const { goTo } = operations;

  function create(item: CommandOf<'create'>['item']) {
    switch (item) {
      case 'flashcard-set':
        return operations.openFlashcardSetEditor();
      case 'upload':
        return goTo({ to: '/personal-space', search: { isUploadDialogOpen: true } });
      // Here `item` is narrowed to `IntentItem`, so a new kind of item lands here and won't
      // compile until it has a target below.
      default:
        // Requested before navigating, so that the intent is already waiting when the target page
        // appears.
        operations.requestIntent(item);
        return goTo({ to: CREATE_INTENT_TARGETS[item] });
    }
  }

  return async function run(command: DesktopMenuCommand): Promise<void> {
    // The command is dropped, not kept for later, and that holds for signing out too.
    if (operations.isModalDialogOpen()) return; // whoever is asked something answers first

    switch (command.type) {
      case 'create':
        await create(command.item);
        break;
      case 'find':
        if (command.action === 'open') operations.openFind();
        else operations.stepFind(command.action === 'next' ? 1 : -1);
        break;
      case 'history':
        if (command.direction === 'back') operations.historyBack();
        else operations.historyForward();
        break;
      case 'learn':
        // `lernplanerToday` is asked anew for each command, so its answer isn't fixed when the
        // runner is created.
        await goTo(command.target === 'today' ? operations.lernplanerToday() : REVIEW_LOCATION);
        break;
      case 'navigate':
        await goTo(DESKTOP_NAVIGATION_TARGETS[command.page]);
        break;
      case 'sign-out':
        await operations.signOut();
        break;
      case 'toggle-sidebar':
        operations.toggleSidebar();
        break;
    }
  };
}

/**
 * `satisfies` demands an address for every page yet keeps the literal paths, from which
 * `MenuAddress` is built.
 */
const DESKTOP_NAVIGATION_TARGETS = {
  changelog: { to: '/changelog' },
  favorites: { to: '/favorites' },
  flashcards: { to: '/flashcards' },
  forum: { to: '/forum' },
  history: { to: '/history' },
  home: { to: '/dashboard' },
  'learning-paths': { to: '/learning-paths' },
  lernplaner: { to: '/lernplaner' },
  library: { to: '/library' },
  notifications: { to: '/notifications' },
  'personal-space': { to: '/personal-space' },
  search: { to: '/search' },
  settings: { to: '/profile', search: { tab: 'profile-details' } },
} as const satisfies Record<NavigationPage, NavigateOptions>;
export type MenuAddress = (typeof DESKTOP_NAVIGATION_TARGETS)[NavigationPage]['to'];

/**
 * Documents and folders share an address, so the path alone doesn't say what to create; the
 * requested intent does.
 */
const CREATE_INTENT_TARGETS = {
  document: '/personal-space',
  flashcard: '/flashcards/my-cards',
  folder: '/personal-space',
  'forum-question': '/forum',
} as const satisfies Record<IntentItem, string>;

const REVIEW_LOCATION: NavigateOptions = {
  to: '/flashcards/review/spaced-repetition',
  search: { type: 'all' },
};
