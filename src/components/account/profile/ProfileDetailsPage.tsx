import { useUserDetails } from '@/hooks/useUserDetails';

import { PersonalDataForm } from './PersonalDataForm';
import { ProfilePageError, ProfilePageLoading } from './ProfilePageState';
import { ProfilePictureCard } from './ProfilePictureCard';
import { ProfileScreen } from './ProfileScreen';

export function ProfileDetailsPage() {
  return (
    <ProfileScreen
      title="Persönliche Daten"
      description="Wie du in Veltrana erscheinst und was wir über dein Studium wissen."
    >
      <Details />
    </ProfileScreen>
  );
}

function Details() {
  const { userDetails, isLoading } = useUserDetails();
  if (isLoading) return <ProfilePageLoading height="h-96" />;
  if (!userDetails) return <ProfilePageError />;
  return (
    <>
      <ProfilePictureCard userDetails={userDetails} />
      <PersonalDataForm userDetails={userDetails} />
    </>
  );
}
