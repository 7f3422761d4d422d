/*
 * Tells the user that a collection is gone and offers a button back to the root of the place where
 * it was looked for. Trail and button share one crumb, so both lead to the same target.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { FolderX } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { ROOT_CRUMBS } from '@/lib/personal-space/breadcrumbs';

import { PersonalSpacePageHeader } from '../kit/PersonalSpacePageHeader';

/** Where somebody looked for it: among the folders or in the trash. */
export function CollectionNotFound({ place }: { place: keyof typeof ROOT_CRUMBS }) {
  // Only 'collection' has its own button text; a further key in ROOT_CRUMBS would be labelled as
  // the trash.
  const crumb = ROOT_CRUMBS[place];
  return (
    <>
      <PersonalSpacePageHeader title="Collection nicht gefunden" trail={[crumb]} />
      <PageEmpty
        icon={<FolderX />}
        title="Collection nicht gefunden"
        actions={
          <Button asChild variant="secondary" size="sm">
            <Link {...crumb.link}>{place === 'collection' ? 'Zur Hauptcollection' : 'Zum Papierkorb'}</Link>
          </Button>
        }
      >
        Diese Collection gibt es nicht mehr. Vielleicht wurde sie gelöscht oder verschoben.
      </PageEmpty>
    </>
  );
}
