/*
 * Shows which categories of services are active in this browser and opens the cookie settings on
 * request. The stored selection is read through a subscription to consent changes, reduced to a
 * single status and shown as a badge, so that a change made in the settings appears here without a
 * reload. Where there is no consent banner, the badges are left out and a sentence takes the place
 * of the button, worded differently for the desktop app and the support view.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import { Item, ItemContent, ItemDescription, ItemGroup, ItemTitle } from '@veltrana/design-system/item';
import { Check, CircleSlash, Contrast } from 'lucide-react';
import { type ReactNode, useState, useSyncExternalStore } from 'react';

import { CardHeading } from '@/components/page/CardHeading';
import { type ConsentCategoryStatus, consentCategoryStatus } from '@/lib/consent/consentCategoryStatus';
import { onConsentChanged, openConsentSettings, showsConsentBanner } from '@/lib/consent/consentEvents';
import { type ConsentSelection, readConsentSelection } from '@/lib/consent/consentRecord';
import { CONSENT_VENDORS } from '@/lib/consent/vendors';
import { isDesktop } from '@/lib/desktop/bridge';

import { ProfileScreen } from './frame/ProfileScreen';

export function PrivacyPage() {
  // The function is passed as the initializer and not called here, so React evaluates it on mount
  // and the answer stays the same while the page is open.
  const [hasBanner] = useState(showsConsentBanner);
  const status = consentCategoryStatus(useStoredSelection());

  return (
    <ProfileScreen
      title="Datenschutz"
      description="Lege fest, welche optionalen Dienste Veltrana in deinem Browser nutzen darf."
    >
      <Card>
        <CardHeading divided title="Cookies und Dienste" />
        <CardContent>
          <ItemGroup variant="flush" aria-label="Kategorien">
            <Category
              name="Notwendig"
              description="Anmeldung und das Speichern dieser Auswahl."
              badge={
                hasBanner && (
                  <Badge variant="clover">
                    <Check />
                    Immer aktiv
                  </Badge>
                )
              }
            />
            <Category
              name="Funktional"
              description={CONSENT_VENDORS.map(({ name }) => name).join(', ')}
              badge={hasBanner && STATUS_BADGES[status]}
            />
          </ItemGroup>
        </CardContent>
        <CardFooter className="border-t">
          {hasBanner ? (
            <Button type="button" variant="secondary" className="ml-auto" onClick={openConsentSettings}>
              Cookie-Einstellungen öffnen
            </Button>
          ) : (
            <p className="type-meta">
              {isDesktop
                ? 'In der Desktop-App lädt Veltrana keine Werbe-Tags. Die Cookie-Einstellungen gelten für den Browser.'
                : 'In der Support-Ansicht sind die Cookie-Einstellungen nicht verfügbar.'}
            </p>
          )}
        </CardFooter>
      </Card>
    </ProfileScreen>
  );
}

/**
 * The Record type demands an entry for each ConsentCategoryStatus, so a new status does not
 * compile until it has a badge. The elements carry no state and can be shared between renders.
 */
const STATUS_BADGES: Record<ConsentCategoryStatus, ReactNode> = {
  active: (
    <Badge variant="clover">
      <Check />
      Aktiv
    </Badge>
  ),
  inactive: (
    <Badge>
      <CircleSlash />
      Inaktiv
    </Badge>
  ),
  partial: (
    <Badge variant="slate">
      <Contrast />
      Teilweise aktiv
    </Badge>
  ),
};

type CategoryProps = { name: string; description: string; badge: ReactNode };

/**
 * The badge may be false when there is no banner. React renders nothing for it, which leaves the
 * name and the description.
 */
function Category({ name, description, badge }: CategoryProps) {
  return (
    <Item>
      <ItemContent>
        <ItemTitle className="flex-wrap">
          {name}
          {badge}
        </ItemTitle>
        <ItemDescription className="line-clamp-none">{description}</ItemDescription>
      </ItemContent>
    </Item>
  );
}

/** Follows the cookie. As text it stays the same value until something in it changes. */
function useStoredSelection() {
  // React compares snapshots with Object.is, so returning a newly parsed object on each read would
  // look like a constant change and make it render without end. The null is needed because
  // JSON.stringify(undefined) returns undefined, which JSON.parse cannot read back.
  const stored = useSyncExternalStore(onConsentChanged, () => JSON.stringify(readConsentSelection() ?? null));
  // Turns null back into undefined for a missing selection. The parsed object is a new one on each
  // render, so it must not serve as a hook dependency; the text could.
  return (JSON.parse(stored) as ConsentSelection | null) ?? undefined;
}
