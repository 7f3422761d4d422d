/*
 * Puts the card with the invitation link above a line that names who invited the user. Without a
 * referrer, and also while that query loads or after it fails, the line is simply left out.
 */
import { useQuery } from '@tanstack/react-query';

import { accountQueries } from '@/lib/account/queries';

import { ProfileScreen } from './frame/ProfileScreen';
import { ReferralLinkCard } from './ReferralLinkCard';

export function ReferralPage() {
  const { data: referrer } = useQuery(accountQueries.ownReferrer());
  return (
    <ProfileScreen title="Freunde werben" width="medium">
      <ReferralLinkCard />
      {referrer && <p className="type-meta">{referrer.displayName} hat dich zu Veltrana eingeladen.</p>}
    </ProfileScreen>
  );
}
