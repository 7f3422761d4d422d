// Runs in the head, while the page's scripts are on their way: these answers decide what comes next.
import { SUPPORT_VIEW_STORAGE_KEY } from '@veltrana/shared/support-view';

import { LAST_PERSON_STORAGE_KEY } from '@/utils/lastPerson';

declare const __BACKEND_URL__: string;

/** What the guards ask before a page may show, and the frame around it. The page takes them by these names. */
const SIGNED_IN_QUESTIONS = [
  '/api/trpc/users.getUserDetails',
  '/api/trpc/notifications.getAmountOfUnreadNotifications',
  '/api/trpc/caisy.app.getAllChangelogPosts',
  '/api/trpc/surveys.getIsOnboardingCompleted',
];

// In the desktop program the page's own address leads to the backend, too.
const backend = 'veltranaDesktop' in window ? '' : __BACKEND_URL__;

try {
  // In a support view each question names its customer.
  if (sessionStorage.getItem(SUPPORT_VIEW_STORAGE_KEY) === null) {
    const isAnybodyKnown = localStorage.getItem(LAST_PERSON_STORAGE_KEY) !== null;
    const questions = ['/api/auth/get-session', ...(isAnybodyKnown ? SIGNED_IN_QUESTIONS : [])];
    window.answersAhead = new Map(questions.map((path) => [path, ask(path)]));
  }
} catch {
  // Blocked storage: the page asks by itself.
}

function ask(path: string) {
  const calling = new AbortController();
  const options = { cache: 'no-store', credentials: 'include', signal: calling.signal } as const;
  const answer = fetch(backend + path, options).catch(() => Response.error());
  return { answer, callOff: () => calling.abort() };
}
