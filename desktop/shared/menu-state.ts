import type { DesktopMenuReport, DesktopUser } from '@/lib/desktop/channels';

/** All that the menus depend on while the program runs. */
export type MenuState = {
  canGoBack: boolean;
  canGoForward: boolean;
  /** Null until the page has counted. */
  dueFlashcards: number | null;
  user: DesktopUser | null;
};

export const SIGNED_OUT_STATE: MenuState = {
  canGoBack: false,
  canGoForward: false,
  dueFlashcards: null,
  user: null,
};

/** What changes when somebody signs in or out, or when the account is read again. */
export function takeMenuUser(state: MenuState, user: DesktopUser | null): Partial<MenuState> {
  if (!user) return SIGNED_OUT_STATE;
  return user.id === state.user?.id ? { user } : { dueFlashcards: null, user };
}

export function takeMenuReport(state: MenuState, report: DesktopMenuReport): Partial<MenuState> {
  switch (report.type) {
    case 'history':
      return { canGoBack: report.canGoBack, canGoForward: report.canGoForward };
    case 'due-flashcards':
      return state.user ? { dueFlashcards: report.count } : {};
  }
}
