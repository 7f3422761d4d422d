import { useState } from 'react';

import { useUserDetails } from '@/hooks/useUserDetails';
import { isSameEmail } from '@/lib/auth/isSameEmail';

import { ChangeEmailForm } from './ChangeEmailForm';
import { ProfileAlert } from './ProfileAlert';
import { ProfilePageError, ProfilePageLoading } from './ProfilePageState';
import { ProfileScreen } from './ProfileScreen';

export function ChangeEmailPage() {
  return (
    <ProfileScreen
      title="E-Mail ändern"
      description="Mit dieser Adresse meldest du dich an, und an sie schicken wir dir unsere E-Mails."
    >
      <ChangeEmail />
    </ProfileScreen>
  );
}

function ChangeEmail() {
  const { userDetails, isLoading } = useUserDetails();
  const [changedEmail, setChangedEmail] = useState<string>();

  if (isLoading) return <ProfilePageLoading />;
  if (!userDetails) return <ProfilePageError />;
  const { email } = userDetails;

  return (
    <>
      {changedEmail && isSameEmail(changedEmail, email) && (
        <ProfileAlert variant="clover" title="E-Mail-Adresse geändert">
          Du meldest dich ab jetzt mit <strong>{email}</strong> an.
        </ProfileAlert>
      )}
      <ChangeEmailForm
        key={email.toLowerCase()}
        userDetails={userDetails}
        onChanged={setChangedEmail}
        onCodeSent={() => setChangedEmail(undefined)}
      />
    </>
  );
}
