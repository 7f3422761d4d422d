/*
 * Puts the bookmarks and the user's own files under one heading, in two tabs. The chosen tab is
 * held here and not inside Tabs, because the link beside the heading follows it too: it leads to
 * all favorites or to the root of the personal space.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@veltrana/design-system/tabs';
import { Bookmark, FileText } from 'lucide-react';
import { useState } from 'react';

import { ContentSectionHeader } from '@/components/content/ContentSectionHeader';

import { DashboardFavoritesList } from './DashboardFavoritesList';
import { DashboardFilesList } from './DashboardFilesList';

/** What the user keeps: contents of the platform, and files of their own. */
export function DashboardPersonalSection() {
  // The values have to match those of the triggers and contents below. The heading's link tests
  // for 'gemerkt' alone, so a third tab would get the link to the personal space until that
  // condition is extended. The choice isn't stored, so each new mount begins with the bookmarks.
  const [tab, setTab] = useState('gemerkt');

  return (
    <section aria-labelledby="dashboard-persoenlich" className="flex min-w-0 flex-col gap-4">
      <ContentSectionHeader
        id="dashboard-persoenlich"
        title="Persönlicher Bereich"
        aside={
          <Button asChild variant="link" size="sm">
            {tab === 'gemerkt' ? (
              <Link to="/library/favorites">Alle ansehen</Link>
            ) : (
              <Link to="/personal-space" search={{ view: { type: 'root' } }}>
                Alle ansehen
              </Link>
            )}
          </Button>
        }
      />
      <Tabs value={tab} onValueChange={setTab} className="flex flex-col gap-4">
        <TabsList aria-label="Persönlicher Bereich" className="w-full">
          <TabsTrigger value="gemerkt">
            <Bookmark aria-hidden />
            Gemerkt
          </TabsTrigger>
          <TabsTrigger value="dateien">
            <FileText aria-hidden />
            Dateien & Docs
          </TabsTrigger>
        </TabsList>
        <TabsContent value="gemerkt">
          <DashboardFavoritesList />
        </TabsContent>
        <TabsContent value="dateien">
          <DashboardFilesList />
        </TabsContent>
      </Tabs>
    </section>
  );
}
