/*
 * Offers the account that is signed in to this browser to the desktop app, with two ways on.
 * Continuing gets a token for the request and gives it to the parent through onHandoff; switching
 * signs out of the browser. One state says which of the two is running, so that its button shows
 * the loading while the other one is disabled.
 */
import { Avatar, AvatarFallback, AvatarImage } from '@veltrana/design-system/avatar';
import { Button } from '@veltrana/design-system/button';
import { Item, ItemContent, ItemDescription, ItemMedia, ItemTitle } from '@veltrana/design-system/item';
import { useState } from 'react';

import { transferSessionToDesktop } from '@/lib/auth/desktopHandOff';
import type { DesktopAuthorizeRequest } from '@/lib/auth/desktopRequest';
import { performSignOut } from '@/lib/auth/performSignOut';

import { AuthErrorAlert } from '../kit/AuthErrorAlert';

type DesktopAccountChoiceProps = {
  request: DesktopAuthorizeRequest;
  user: { name: string; email: string; image?: string | null };
  onHandoff: (token: string) => void;
};

/** Nobody's account goes to the app unasked: the link could have come from anywhere. */
export function DesktopAccountChoice({ request, user, onHandoff }: DesktopAccountChoiceProps) {
  const [running, setRunning] = useState<'continue' | 'switch'>();
  const [error, setError] = useState<unknown>();
  // 'Lena Maria' gives 'Lena'. A name that is empty or only blanks trims to '', and splitting that
  // gives [''], so the button falls back to its general label.
  const firstName = user.name.trim().split(/\s+/)[0];

  async function continueWithAccount() {
    setRunning('continue');
    setError(undefined);
    try {
      // After a success running stays set, so the button keeps loading until the parent, which now
      // has the token, puts another screen in place of this one.
      onHandoff(await transferSessionToDesktop(request));
    } catch (failure) {
      setError(failure);
      // Only a failure frees the buttons here, so that both ways can be tried again below the
      // error.
      setRunning(undefined);
    }
  }

  async function switchAccount() {
    setRunning('switch');
    await performSignOut().catch(() => {}); // it has told the user itself
    // Reached after a failed sign-out as well, since its rejection is swallowed; otherwise both
    // buttons would stay locked.
    setRunning(undefined);
  }

  return (
    <div className="flex flex-col gap-4">
      <Item role="group" className="rounded-lg border">
        <ItemMedia>
          <Avatar size="lg">
            {user.image && <AvatarImage src={user.image} alt="" />}
            <AvatarFallback />
          </Avatar>
        </ItemMedia>
        <ItemContent>
          {user.name && (
            <ItemTitle>
              <span className="truncate">{user.name}</span>
            </ItemTitle>
          )}
          <ItemDescription className="block truncate">{user.email}</ItemDescription>
        </ItemContent>
      </Item>
      <AuthErrorAlert error={error} />
      <Button
        className="w-full"
        loading={running === 'continue'}
        disabled={running === 'switch'}
        onClick={() => void continueWithAccount()}
      >
        <span className="truncate">
          {firstName ? `Weiter als ${firstName}` : 'Mit diesem Konto fortfahren'}
        </span>
      </Button>
      <Button
        variant="subtle"
        className="w-full"
        loading={running === 'switch'}
        disabled={running === 'continue'}
        onClick={() => void switchAccount()}
      >
        Anderes Konto verwenden
      </Button>
      <p className="text-muted-foreground text-sm">
        Beim Kontowechsel wirst du auch in diesem Browser abgemeldet. Hast du die Anmeldung nicht selbst in
        der App gestartet? Dann schließe dieses Fenster.
      </p>
    </div>
  );
}
