/*
 * Shows the user's profile picture, or the initials in its place, with a button that opens the
 * dialog for a new one. The card owns only whether the dialog is open; the picture comes from the
 * user details, so a new one appears here once those change.
 */
import { Avatar, AvatarFallback, AvatarImage } from '@veltrana/design-system/avatar';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardDescription, CardTitle } from '@veltrana/design-system/card';
import { Camera } from 'lucide-react';
import { useState } from 'react';

import type { UserDetails } from '@/lib/account/queries';
import { getUserInitials } from '@/utils/getUserInitials';

import { ProfilePictureDialog } from './ProfilePictureDialog';

export function ProfilePictureCard({ userDetails }: { userDetails: UserDetails }) {
  const [isDialogOpen, setIsDialogOpen] = useState(false);
  const { displayName, email, profilePicture } = userDetails;
  // Undefined without a picture: the avatar then renders no image at all, and the dialog starts
  // from the initials too.
  const url = profilePicture?.url;
  const initials = getUserInitials(displayName, email);

  // The avatar is keyed by its URL, so another picture mounts a new one instead of reusing the
  // loading state of the last.
  return (
    <Card>
      <CardContent className="flex flex-wrap items-center gap-4">
        <Avatar key={url} size="xl">
          {url && <AvatarImage src={url} alt="Profilbild" />}
          <AvatarFallback>{initials}</AvatarFallback>
        </Avatar>
        <div className="min-w-48 flex-1">
          <CardTitle role="heading" aria-level={2}>
            Profilbild
          </CardTitle>
          <CardDescription>Andere sehen es im Forum neben deinen Beiträgen.</CardDescription>
        </div>
        <Button type="button" variant="secondary" onClick={() => setIsDialogOpen(true)}>
          <Camera />
          Profilbild ändern
        </Button>
      </CardContent>
      <ProfilePictureDialog
        currentUrl={url}
        initials={initials}
        open={isDialogOpen}
        onOpenChange={setIsDialogOpen}
      />
    </Card>
  );
}
