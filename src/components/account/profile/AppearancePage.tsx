/*
 * Frames the colour mode switch with a heading and a note on where the choice is kept.
 */
import { Card, CardContent } from '@veltrana/design-system/card';

import { AppearanceToggle } from '@/components/app-shell/nav/appearance-menu';
import { CardHeading } from '@/components/page/CardHeading';

import { ProfileScreen } from './frame/ProfileScreen';

/**
 * Holds no state and hands none to AppearanceToggle, so reading and saving the choice is up to the
 * toggle. The texts here are fixed and have to be kept in line with what it does.
 */
export function AppearancePage() {
  return (
    <ProfileScreen title="Darstellung" description="Wähle, wie Veltrana für dich aussieht.">
      <Card>
        <CardHeading title="Farbmodus">
          Hell ist der Standard. System folgt der Darstellung deines Geräts.
        </CardHeading>
        <CardContent className="flex flex-col gap-3">
          <div className="max-w-sm">
            <AppearanceToggle />
          </div>
          <p className="text-muted-foreground text-sm">
            Deine Auswahl wird in diesem Browser gespeichert und gilt für alle Seiten.
          </p>
        </CardContent>
      </Card>
    </ProfileScreen>
  );
}
