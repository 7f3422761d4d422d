import { countEntries } from '@veltrana/shared/account/demoSeed';

import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { callOffReadings } from '@/lib/api/listsBehind';
import { toast } from '@/lib/errorHandling/toast';
import { resetUniversityScopedQueries } from '@/lib/forum/universityScopedQueries';

import { accountQueries, type UserDetails } from './queries';
import { showInUserDetails } from './showInUserDetails';

export const useUpdateUserDetails = createMutation(api.users.updateUserDetails, {
  toast: {
    mode: 'progress',
    loading: 'Änderungen werden gespeichert...',
    success: 'Änderungen erfolgreich gespeichert',
    errorTitle: 'Fehler beim Speichern',
  },
  async onSuccess(_saved, changes) {
    await resetUniversityScopedQueries(changes.university);
    showInUserDetails(() => changes as Partial<UserDetails>);
  },
});

export const useCreateProfilePictureUploadUrl = createMutation(
  api.users.createSignedProfilePictureUploadUrl,
  {
    toast: { mode: 'silent' },
    invalidateQueries: [],
  },
);

export const useSetProfilePicture = createMutation(api.users.setProfilePicture, {
  toast: { mode: 'silent' },
  invalidateQueries: [], // the next address would take the picture away until it has loaded again
});

/** From the memory of this page, until the details are read the next time. */
export async function showNewProfilePicture(picture: File) {
  await callOffReadings(queryClient, accountQueries.userDetails().queryKey);
  showInUserDetails(() => ({ profilePicture: { url: URL.createObjectURL(picture) } }));
}

export const useSetPassword = createMutation(api.authentication.setPassword, {
  toast: { mode: 'error-only', errorTitle: 'Passwort konnte nicht festgelegt werden' },
  // The password is set, even if the status can't be read again now.
  onSuccess: () =>
    void queryClient.setQueryData(accountQueries.passwordLoginStatus().queryKey, { hasPasswordLogin: true }),
});

export const useCreateReferralCode = createMutation(api.referral.createReferralCode, {
  toast: { mode: 'error-only', errorTitle: 'Fehler beim Erstellen des Einladungslinks' },
  onSuccess: (code) => void queryClient.setQueryData(accountQueries.ownReferralCode().queryKey, code),
});

export const useRequestPayout = createMutation(api.affiliate.requestPayout, {
  toast: {
    mode: 'progress',
    loading: 'Auszahlung wird angefordert...',
    success: 'Auszahlung erfolgreich angefordert',
    errorTitle: 'Fehler bei der Auszahlungsanfrage',
  },
  /** All that is available is held until the team has paid it out. */
  onSuccess: () =>
    void queryClient.setQueryData(accountQueries.affiliateDashboard().queryKey, (dashboard) => {
      if (!dashboard) return;
      const { available, held } = dashboard.balances;
      return { ...dashboard, balances: { ...dashboard.balances, available: 0, held: held + available } };
    }),
});

export const useRunDemoSeed = createMutation(api.demoSeed.run, {
  toast: { mode: 'silent' }, // the dialog says what went wrong
  async onSuccess({ lastRun }) {
    await queryClient.prefetchQuery({ ...accountQueries.userDetails(), staleTime: 0 });
    await queryClient.invalidateQueries();
    toast.success('Seed-Lauf abgeschlossen', {
      description: `${countEntries(lastRun)} Demo-Einträge erstellt.`,
    });
  },
  invalidateQueries: [],
  onError: () => void queryClient.invalidateQueries(accountQueries.demoSeedStatus()),
});
