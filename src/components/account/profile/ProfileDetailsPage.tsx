/*
 * Loads the user's details with a single query and hands the same record to the picture card and
 * to the form. Both are rendered from the function given to Loaded, so neither has to handle a
 * missing record, and a placeholder of fixed height shows while loading.
 */
import { useQuery } from '@tanstack/react-query';

import { Loaded } from '@/components/page/Loaded';
import { PageLoading } from '@/components/page/PageLoading';
import { accountQueries } from '@/lib/account/queries';

import { ProfileScreen } from './frame/ProfileScreen';
import { PersonalDataForm } from './PersonalDataForm';
import { ProfilePictureCard } from './picture/ProfilePictureCard';

export function ProfileDetailsPage() {
  const details = useQuery(accountQueries.userDetails());
  return (
    <ProfileScreen
      title="Persönliche Daten"
      description="Wie du in Veltrana erscheinst und was wir über dein Studium wissen."
    >
      <Loaded query={details} loading={<PageLoading height="h-96" />}>
        {(userDetails) => (
          <>
            <ProfilePictureCard userDetails={userDetails} />
            <PersonalDataForm userDetails={userDetails} />
          </>
        )}
      </Loaded>
    </ProfileScreen>
  );
}
