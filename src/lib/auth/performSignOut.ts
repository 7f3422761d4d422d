import { askToConfirm } from '@/lib/askToConfirm';
import { toast } from '@/lib/errorHandling/toast';
import { logger, reportError } from '@/lib/logger';
import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';
import { endSupportView } from '@/lib/support-view/supportViewApi';
import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { forgetUnsavedText, isTextKept, setLeaving } from '@/lib/userData';

import { webAuthClient } from './webAuthClient';

const operation = 'auth.signOut';

/** For whoever chose to: text that wasn't saved goes with the session. */
export async function signOutByChoice() {
  const isLosingText = (hasUnsavedChanges() || isTextKept()) && !getSupportViewGrantId();
  if (isLosingText && !(await askToConfirm(LOSING_TEXT))) return;
  setLeaving(true);
  try {
    if (await performSignOut()) forgetUnsavedText();
  } finally {
    setLeaving(false);
  }
}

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
    else toast.dismiss(operation); // what an attempt before this one said no longer holds
    return !error;
  } catch (error) {
    reportError(error, { operation });
    toast.error('Ups, da ist etwas schiefgelaufen!', {
      description: 'Du konntest nicht abgemeldet werden.',
      duration: Number.POSITIVE_INFINITY,
      id: operation, // another attempt that fails says it once more, not twice
    });
    throw error;
  }
}
