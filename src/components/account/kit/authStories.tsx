import type { ReactNode } from 'react';

/** What the panel beside a screen tells. */
export type AuthStory = {
  eyebrow: string;
  title: ReactNode;
  description: string;
  noteTitle?: string;
  noteText?: string;
};

/** What the desktop program's screens call the computer. The program runs on Windows and macOS. */
export const DESKTOP_DEVICE = /\bWindows\b/.test(globalThis.navigator?.userAgent ?? '')
  ? { device: 'PC', system: 'Windows' }
  : { device: 'Mac', system: 'Mac' };

export const DESKTOP_AUTH_KICKER = `Veltrana für ${DESKTOP_DEVICE.system}`;

export const WEB_AUTH_STORY: AuthStory = {
  eyebrow: 'Jura online lernen',
  title: (
    <>
      Jura lernen, wie du <span className="underline underline-offset-4">heute</span> lernst.
    </>
  ),
  description: 'Ein Konto. Dein ganzes Studium.',
};

export const DESKTOP_AUTH_STORY: AuthStory = {
  eyebrow: DESKTOP_AUTH_KICKER,
  title: `Jura lernen, direkt auf deinem ${DESKTOP_DEVICE.device}.`,
  description: 'Die Anmeldung läuft sicher in deinem Browser. Danach lernst du ohne Umweg in der App weiter.',
  noteTitle: `Ein Konto für Web und ${DESKTOP_DEVICE.device}`,
  noteText: 'Fortschritt, Karteikarten und Notizen sind im Browser und in der App dieselben.',
};

/** What stands around every screen of the desktop app's sign-in. */
export const DESKTOP_AUTH_BRAND = { kicker: DESKTOP_AUTH_KICKER, story: DESKTOP_AUTH_STORY };

export const DESKTOP_RETURN_STORY: AuthStory = {
  eyebrow: DESKTOP_AUTH_KICKER,
  title: 'Weiter geht es in der App.',
  description: 'Was du im Browser erledigt hast, ist in der App schon da.',
  noteTitle: 'Zurück in der App',
  noteText: 'Du landest dort, wo du aufgehört hast, und lernst gleich weiter.',
};
