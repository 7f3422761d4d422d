/*
 * Shows an affiliate's balances, promotion code, payout card and two tables on one screen. One
 * dashboard query feeds the figures, the code and the payout card, and its loading and failure are
 * handled in one place. The tables get no props from it; their lists are requested separately as
 * soon as the page renders.
 */
import { usePrefetchInfiniteQuery, useQuery } from '@tanstack/react-query';
import { StatCard } from '@veltrana/design-system/stat-card';
import { formatCents } from '@veltrana/shared/account/affiliateFormats';
import { Banknote, Clock, PiggyBank, Wallet } from 'lucide-react';

import { Loaded } from '@/components/page/Loaded';
import { PageError } from '@/components/page/PageError';
import { accountQueries } from '@/lib/account/queries';

import { AffiliateCommissionsTable } from './affiliate/AffiliateCommissionsTable';
import { AffiliatePayoutCard } from './affiliate/AffiliatePayoutCard';
import { AffiliatePayoutsTable } from './affiliate/AffiliatePayoutsTable';
import { AffiliatePromotionCodeCard } from './affiliate/AffiliatePromotionCodeCard';
import { ProfileScreen } from './frame/ProfileScreen';

/**
 * Everything below the page title waits for the dashboard, the tables included, because they are
 * children of the same loaded content.
 */
export function AffiliatePage() {
  // The tables come with the figures, but need not wait for them.
  usePrefetchInfiniteQuery(accountQueries.commissions());
  // The prefetch hooks return nothing and don't suspend, so a slow or failed list holds up neither
  // the figures nor the page. Without them, a table's request could start only once the dashboard
  // had arrived and the table was mounted.
  usePrefetchInfiniteQuery(accountQueries.payoutRequests());
  // `balances.available` goes both to the `Verfügbar` card and to the payout card, so the two show
  // the same sum. Amounts stay in cents until they are formatted for display.
  const dashboard = useQuery(accountQueries.affiliateDashboard());

  return (
    <ProfileScreen
      title="Affiliate Dashboard"
      description="Deine Provisionen, dein Promotion-Code und deine Auszahlungen."
      width="medium"
    >
      <Loaded
        query={dashboard}
        failure={(retry) => (
          <PageError {...retry}>Das Affiliate Dashboard konnte nicht geladen werden.</PageError>
        )}
      >
        {({ balances, code }) => (
          <>
            <section
              aria-label="Guthaben"
              className="@page-lg/page:grid-cols-4 cramped:grid-cols-1 grid grid-cols-2 gap-4"
            >
              <StatCard
                size="sm"
                icon={PiggyBank}
                label="Gesamt verdient"
                value={<Amount cents={balances.totalEarned} />}
              />
              <StatCard
                size="sm"
                icon={Wallet}
                label="Verfügbar"
                value={<Amount cents={balances.available} />}
              />
              <StatCard size="sm" icon={Clock} label="Ausstehend" value={<Amount cents={balances.held} />} />
              <StatCard
                size="sm"
                icon={Banknote}
                label="Ausgezahlt"
                value={<Amount cents={balances.paidOut} />}
              />
            </section>
            <AffiliatePromotionCodeCard code={code} />
            <AffiliatePayoutCard availableCents={balances.available} />
            <AffiliateCommissionsTable />
            <AffiliatePayoutsTable />
          </>
        )}
      </Loaded>
    </ProfileScreen>
  );
}

/** Thousands have to fit into half of a phone. */
function Amount({ cents }: { cents: number }) {
  // The size follows the width of the page container, not of the window: small at first, larger
  // once the container is wide enough.
  return <span className="@page-sm/page:text-3xl text-xl">{formatCents(cents)}</span>;
}
