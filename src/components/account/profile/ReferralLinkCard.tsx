/*
 * Shows the user's invitation link, or a button that creates one while the query returns no code.
 * A click starts the creation mutation, and as soon as the query holds a code the card swaps the
 * button for ShareLink. The state of the mutation also tells ShareLink whether the link was made
 * just now, in which case its input takes the focus.
 */
import { useQuery } from '@tanstack/react-query';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import { Field, FieldLabel } from '@veltrana/design-system/field';
import { Input } from '@veltrana/design-system/input';
import { Copy } from 'lucide-react';

import { CardHeading } from '@/components/page/CardHeading';
import { Loaded } from '@/components/page/Loaded';
import { PageLoading } from '@/components/page/PageLoading';
import { copyInvitationLink, invitationLink } from '@/lib/account/invitationLink';
import { useCreateReferralCode } from '@/lib/account/mutations';
import { accountQueries } from '@/lib/account/queries';

export function ReferralLinkCard() {
  const query = useQuery(accountQueries.ownReferralCode());
  // Held here and not beside the button, because the button is gone once there is a code, while
  // isIdle is still read after that. A code that was there from the start leaves the mutation
  // idle, so the page does not pull the focus to the link on an ordinary visit.
  const creation = useCreateReferralCode();

  return (
    <Loaded
      query={query}
      loading={<PageLoading height="h-48" />}
      failure="Dein Einladungslink konnte nicht geladen werden"
    >
      {(code) => (
        <Card>
          <CardHeading title="Dein Einladungslink" />
          <CardContent>
            {code ? (
              <ShareLink link={invitationLink(code)} isNew={!creation.isIdle} />
            ) : (
              <div className="flex flex-wrap items-center justify-between gap-x-6 gap-y-3">
                <p>Du hast noch keinen Einladungslink.</p>
                <Button type="button" loading={creation.isPending} onClick={() => creation.mutate()}>
                  Link erstellen
                </Button>
              </div>
            )}
          </CardContent>
        </Card>
      )}
    </Loaded>
  );
}

/**
 * Any focus on the input selects the whole link, be it by click, by keyboard or by autoFocus, so
 * it is ready to be copied by hand. The id is fixed, which allows for one such field on a page.
 */
function ShareLink({ link, isNew }: { link: string; isNew: boolean }) {
  return (
    <Field>
      <FieldLabel htmlFor="referral-link">Link zum Teilen</FieldLabel>
      <div className="@page-sm/page:flex-row flex flex-col gap-2">
        <Input
          id="referral-link"
          readOnly
          autoFocus={isNew} // the button that made it is gone
          value={link}
          className="@page-sm/page:flex-1"
          onFocus={(event) => event.currentTarget.select()}
        />
        <Button type="button" variant="secondary" onClick={() => void copyInvitationLink(link)}>
          <Copy />
          Kopieren
        </Button>
      </div>
    </Field>
  );
}
