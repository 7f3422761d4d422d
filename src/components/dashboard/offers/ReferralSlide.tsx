/*
 * Invites the user to recruit friends and shows how many have been won so far. The user's code and
 * the counts are separate queries, so the slide appears at once and each part fills in by itself.
 * The code decides on the action: create a link, load it again after a failure, or copy the
 * finished one.
 */
import { useQuery } from '@tanstack/react-query';
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Input } from '@veltrana/design-system/input';
import { Copy, Euro, Sparkles, Ticket, Users } from 'lucide-react';
import type { ComponentProps } from 'react';

import { Loaded } from '@/components/page/Loaded';
import { copyInvitationLink, invitationLink } from '@/lib/account/invitationLink';
import { useCreateReferralCode } from '@/lib/account/mutations';
import { accountQueries } from '@/lib/account/queries';
import { dashboardQueries } from '@/lib/dashboard/queries';

import { OfferCard, OfferSlide } from './OfferSlide';

/**
 * Both the cap and the total in the progress line. The bonus line names the fifth friend as fixed
 * text and doesn't follow a change made here.
 */
const REFERRAL_GOAL_FRIENDS = 5;

export function ReferralSlide() {
  const code = useQuery(accountQueries.ownReferralCode());
  const { data: counts } = useQuery(dashboardQueries.referralCounts());
  const creation = useCreateReferralCode();
  // Capped so that the line can't exceed its goal: 2 paid friends read as 2 of 5, and 7 as 5 of 5.
  // Without counts, a dash takes the number's place, so a missing answer isn't taken for zero.
  const friendsCount = counts ? Math.min(counts.paidCount, REFERRAL_GOAL_FRIENDS) : '–';

  // The badge's amount is the sum of the benefits: 5 times 10 € plus 20 € and 30 € make 100 €.
  // While the code loads, the create button is shown without a handler; only the empty case, where
  // no code exists, gets one that creates it. That handler is wrapped so the click event isn't
  // passed to the mutation as its variables.
  return (
    <OfferSlide
      title="Freunde einladen"
      description="Empfiehl Veltrana weiter und sichere dir Gutscheine."
      testId="referral-slide"
    >
      <OfferCard
        badge={{ label: 'Bis zu 100 €', tone: 'mustard' }}
        title="Lade Freunde zu Veltrana ein"
        benefits={[
          { icon: Ticket, text: '10 € Gutschein pro geworbenem Freund' },
          { icon: Sparkles, text: '+ 20 € Bonus beim 3. und + 30 € beim 5. Freund' },
          { icon: Users, text: `${friendsCount} von ${REFERRAL_GOAL_FRIENDS} Freunden geworben` },
        ]}
        actions={
          <>
            <Loaded
              query={code}
              loading={<CreateLinkButton loading />}
              failure={({ onRetry, isRetrying }) => (
                <Button type="button" variant="secondary" loading={isRetrying} onClick={onRetry}>
                  Einladungslink laden
                </Button>
              )}
              empty={<CreateLinkButton loading={creation.isPending} onClick={() => creation.mutate()} />}
            >
              {(ownCode) => ownCode && <InvitationLink link={invitationLink(ownCode)} />}
            </Loaded>
            <Button asChild variant="ghost">
              <Link to="/profile/referral">Mehr erfahren</Link>
            </Button>
          </>
        }
        visual={{ icon: Users, corner: Euro, tone: 'mustard' }}
      />
    </OfferSlide>
  );
}

/**
 * Used for both the loading and the empty state, so the button keeps its look when one follows the
 * other. Callers can set only these two props.
 */
function CreateLinkButton(props: Pick<ComponentProps<typeof Button>, 'loading' | 'onClick'>) {
  return (
    <Button type="button" variant="secondary" {...props}>
      Einladungslink erstellen
    </Button>
  );
}

function InvitationLink({ link }: { link: string }) {
  // The field is read-only but can be focused, and focusing selects the whole link, so it can also
  // be copied by hand.
  return (
    <>
      <Input
        readOnly
        aria-label="Dein Einladungslink"
        value={link}
        className="w-full sm:w-80"
        onFocus={(event) => event.currentTarget.select()}
      />
      <Button type="button" variant="secondary" onClick={() => void copyInvitationLink(link)}>
        <Copy />
        Link kopieren
      </Button>
    </>
  );
}
