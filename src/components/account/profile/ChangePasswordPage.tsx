import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';

import { useUserDetails } from '@/hooks/useUserDetails';
import { api } from '@/lib/api';

import { ChangePasswordForm } from './ChangePasswordForm';
import { ProfileAlert } from './ProfileAlert';
import { ProfilePageError, ProfilePageLoading } from './ProfilePageState';
import { ProfileScreen } from './ProfileScreen';
import { SetPasswordForm } from './SetPasswordForm';

/** Whoever came with Google or Apple has no password yet and sets the first one here. */
export function ChangePasswordPage() {
  const { userDetails } = useUserDetails();
  const status = useQuery(api.authentication.getPasswordLoginStatus.queryOptions());
  const hasPasswordLogin = status.data?.hasPasswordLogin ?? true;
  const [isPasswordSet, setIsPasswordSet] = useState(false);

  return (
    <ProfileScreen
      title={hasPasswordLogin ? 'Passwort ändern' : 'Passwort festlegen'}
      description="Dein Passwort für die Anmeldung mit E-Mail-Adresse."
    >
      {status.isLoadingError && <ProfilePageError />}
      {isPasswordSet && (
        <ProfileAlert variant="clover">Dein Passwort wurde erfolgreich festgelegt</ProfileAlert>
      )}
      {status.isPending ? (
        <ProfilePageLoading />
      ) : hasPasswordLogin ? (
        <ChangePasswordForm />
      ) : (
        <SetPasswordForm email={userDetails?.email ?? ''} onPasswordSet={() => setIsPasswordSet(true)} />
      )}
    </ProfileScreen>
  );
}
