/*
 * Words the mails about signing in and returns them as plain `Mail` objects; sending is up to the
 * caller. Each carries its code or link in a field of its own.
 */
import type { Mail } from '../mailbox/mailbox';

/**
 * The ten minutes are `CODE_LIFETIME_SECONDS` in auth.ts; the two change together.
 */
export function codeMail(to: string, code: string): Mail {
  return {
    to,
    subject: `${code} ist dein Code für Veltrana`,
    text: 'Gib diesen Code in Veltrana ein. Er gilt 10 Minuten. Hast du ihn nicht angefordert, musst du nichts tun.',
    code,
  };
}

export function passwordResetMail(to: string, link: string): Mail {
  return {
    to,
    subject: 'Passwort zurücksetzen',
    text: 'Über diesen Link legst du ein neues Passwort für Veltrana fest. Er gilt eine Stunde.',
    link,
  };
}

/** Confirmation by link, as accounts from before the codes still have it in their mailbox. */
export function confirmationMail(to: string, pageUrl: string, token: string): Mail {
  // Both values are encoded, as a plus sign in an address would otherwise be read as a space.
  return {
    to,
    subject: 'Bestätige deine E-Mail-Adresse',
    text: 'Über diesen Link bestätigst du deine E-Mail-Adresse.',
    link: `${pageUrl}/confirm?email=${encodeURIComponent(to)}&token=${encodeURIComponent(token)}`,
  };
}
