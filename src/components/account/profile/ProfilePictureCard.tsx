/*
 * Shows the profile picture beside a note on where others see it, with initials made from the
 * display name and the e-mail as the fallback.
 */
import { Avatar, AvatarFallback, AvatarImage } from '@veltrana/design-system/avatar';
import { Card, CardContent, CardDescription, CardTitle } from '@veltrana/design-system/card';

import type { UserDetails } from '@/hooks/useUserDetails';
import { getUserInitials } from '@/utils/getUserInitials';

export function ProfilePictureCard({ userDetails }: { userDetails: UserDetails }) {
  const { displayName, email, profilePicture } = userDetails;
  // The URL of the picture is the key of the Avatar, so another picture mounts a new one and no
  // loading state of the old image carries over.
  return (
    <Card>
      <CardContent className="flex flex-wrap items-center gap-4">
        <Avatar key={profilePicture?.url} size="xl">
          {profilePicture && <AvatarImage src={profilePicture.url} alt="Profilbild" />}
          <AvatarFallback>{getUserInitials(displayName, email)}</AvatarFallback>
        </Avatar>
        <div className="min-w-48 flex-1">
          <CardTitle role="heading" aria-level={2}>
            Profilbild
          </CardTitle>
          <CardDescription>Andere sehen es im Forum neben deinen Beiträgen.</CardDescription>
        </div>
      </CardContent>
    </Card>
  );
}
