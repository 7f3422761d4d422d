/*
 * Lets the user change the sign-in address and confirms it once the loaded details show the new
 * one. The form reports the changed address, the page remembers it, and the notice waits until
 * both agree.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';

import { Loaded } from '@/components/page/Loaded';
import { Notice } from '@/components/page/Notice';
import { accountQueries } from '@/lib/account/queries';
import { isSameEmail } from '@/lib/auth/isSameEmail';

import { ChangeEmailForm } from './credentials/ChangeEmailForm';
import { ProfileScreen } from './frame/ProfileScreen';

export function ChangeEmailPage() {
  const details = useQuery(accountQueries.userDetails());
  // Kept here rather than in the form, because the form's key is the lower-cased address: a new
  // address remounts the form and drops its state. Sending another code clears this, so an old
  // confirmation doesn't stand beside a new attempt.
  const [changedEmail, setChangedEmail] = useState<string>();

  return (
    <ProfileScreen
      title="E-Mail ändern"
      description="Mit dieser Adresse meldest du dich an, und an sie schicken wir dir unsere E-Mails."
    >
      <Loaded query={details}>
        {(userDetails) => (
          <>
            {changedEmail && isSameEmail(changedEmail, userDetails.email) && (
              <Notice answer variant="clover" title="E-Mail-Adresse geändert">
                Du meldest dich ab jetzt mit <strong>{userDetails.email}</strong> an.
              </Notice>
            )}
            <ChangeEmailForm
              key={userDetails.email.toLowerCase()}
              userDetails={userDetails}
              onChanged={setChangedEmail}
              onCodeSent={() => setChangedEmail(undefined)}
            />
          </>
        )}
      </Loaded>
    </ProfileScreen>
  );
}
