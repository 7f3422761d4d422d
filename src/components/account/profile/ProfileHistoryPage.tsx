/*
 * Shows what the user looked at recently by means of the shared history list. The page fetches
 * nothing itself and supplies only the frame and the content for an empty list, whose number of
 * days comes from the environment.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { History } from 'lucide-react';

import { ViewsHistoryList } from '@/components/content/ViewsHistoryList';
import { PageEmpty } from '@/components/page/PageEmpty';
import { environment } from '@/lib/environment';

import { ProfileScreen } from './frame/ProfileScreen';

/**
 * The explicit space before the number of days is needed, since JSX drops whitespace at a line
 * break.
 */
export function ProfileHistoryPage() {
  return (
    <ProfileScreen title="Verlauf" description="Die Inhalte, die du dir zuletzt angesehen hast.">
      <ViewsHistoryList
        empty={
          <PageEmpty
            icon={<History />}
            title="Noch nichts angesehen"
            actions={
              <Button asChild variant="secondary">
                <Link to="/library">Bibliothek entdecken</Link>
              </Button>
            }
          >
            Hier siehst du die Fälle, Artikel und Forumsfragen, die du in den letzten{' '}
            {environment.NEXT_PUBLIC_WEBAPP_CONTENT_ITEMS_VIEWS_HISTORY_DAYS_LIMIT} Tagen aufgerufen hast.
          </PageEmpty>
        }
      />
    </ProfileScreen>
  );
}
