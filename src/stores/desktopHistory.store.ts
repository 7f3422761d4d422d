import { create } from 'zustand';

/** Where the desktop program's "Zurück" and "Vor" lead anywhere. Only `DesktopHistoryReporter` writes it. */
export const useDesktopHistoryStore = create(() => ({ canGoBack: false, canGoForward: false }));
