import { askToConfirm } from '@/lib/askToConfirm';
import { isDesktop } from '@/lib/desktop/bridge';
import { toast } from '@/lib/errorHandling/toast';
import { logger, reportError } from '@/lib/logger';
import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';
import { endSupportView } from '@/lib/support-view/supportViewApi';
import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { forgetUnsavedText, isTextKept, setLeaving } from '@/lib/userData';

import { webAuthClient } from './webAuthClient';

const operation = 'auth.signOut';

/** For whoever chose to: text that wasn't saved goes with the session, and they hear of it when it takes long or fails. */
export async function signOutByChoice() {
  if (getSupportViewGrantId()) {
    await performSignOut();
    return;
  }
  const isLosingText = hasUnsavedChanges() || isTextKept();
  if (isLosingText && !(await askToConfirm(LOSING_TEXT))) return;

  setLeaving(true);
  const waiting = setTimeout(tellProgress, LONG_WAIT_MS);
  try {
    if (await performSignOut()) forgetUnsavedText();
    else if (isDesktop) toast.dismiss(toastId); // the program has forgotten its session all the same
    else tellFailure();
  } finally {
    clearTimeout(waiting);
    setLeaving(false);
  }
}

const LONG_WAIT_MS = 1000;

const LOSING_TEXT = {
  title: 'Ohne Speichern abmelden?',
  description: 'Du hast ungespeicherte Änderungen. Meldest du dich ab, gehen sie verloren.',
  cancel: 'Weiter bearbeiten',
  confirm: 'Abmelden',
};

/**
 * Ends the session at the backend, and answers whether it did. Everything else on the page follows the session by
 * itself.
 */
export async function performSignOut() {
  const grantId = getSupportViewGrantId();
  if (grantId) {
    logger.info({ operation: 'support-view.leave' }, 'Leaving the support view');
    await endSupportView(grantId);
    return false;
  }

  logger.info({ operation }, 'Signing out');
  try {
    const { error } = await webAuthClient.signOut();
    if (error) logger.warn({ httpStatus: error.status, operation }, 'Sign out refused');
    else toast.dismiss(toastId); // what an attempt before this one said no longer holds
    return !error;
  } catch (error) {
    reportError(error, { operation });
    tellFailure();
    throw error;
  }
}

/** Each attempt speaks in the place of the last one: a failure is told once. */
let toastId: string | number = operation;

function tellProgress() {
  toastId = toast.loading('Du wirst abgemeldet...', { id: toastId });
}

function tellFailure() {
  toastId = toast.error('Ups, da ist etwas schiefgelaufen!', {
    description: 'Du konntest nicht abgemeldet werden.',
    duration: Number.POSITIVE_INFINITY,
    id: toastId,
  });
}
